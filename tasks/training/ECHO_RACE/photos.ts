/*
 * Describes one picture for each vehicle type: its function builds the vehicle in the scene it is
 * handed, paints the body and returns the entity.
 */
import { ModelStore } from '#task-framework/scene3d/model-store';
import type { Photo, Photos } from '#task-framework/scene3d/photos';
import type { Color } from './road';
import { TONES } from './tones';
import { VehicleType } from './vehicle';
import { addVehicle } from './vehicle-models';

const photo = (type: VehicleType, color: Color): Photo => ({
  width: 800,
  height: 600,
  from: [-0.8, 0.45, -1],
  thing({ app, scene, solids }) {
    const { entity, body } = addVehicle(scene, new ModelStore(app, solids), type);
    body.diffuse.fromString(TONES[color]);
    body.update();
    return entity;
  },
});

/**
 * By the order of COLORS the van is yellow, the car red and the motorbike green.
 */
export default {
  'img/kids/van.png': photo(VehicleType.VAN, 'a'),
  'img/kids/car.png': photo(VehicleType.CAR, 'r'),
  'img/kids/motocycle.png': photo(VehicleType.MOTORBIKE, 'v'),
} satisfies Photos;
