import { addSun } from '#task-framework/scene3d/light';
import { MeshParts, repaint } from '#task-framework/scene3d/mesh-parts';
import type { Scene3DTask } from '#task-framework/scene3d/scene-3d-task';
import type { Solids } from '#task-framework/scene3d/solids';
import type { CubeColor } from './colors';
import {
  AXES,
  type Axis,
  type Place,
  SIDES,
  START,
  beside,
  eachAxis,
  isSame,
  onPlane,
  sizeAlong,
} from './places';
import { type Structure, shadowOf, tileColor } from './rules';
import { signMaterial } from './signs';

/** The figure itself stands in a second room, so far behind the first. Neither camera sees the other's room. */
const SECOND_ROOM_Z = 50;
export const FARTHEST_SEEN = 40;

const NEUTRAL = '#F7EFE0';
const BOARD = '#D9CDB2';
const AMBER = '#FFBB01';

const TILE = 0.95;
const THICKNESS = 0.06;
/** How far the boards and what lies on them are from the middle of the last cell. */
const TO_TILE = 0.53;
const TO_BOARD = 0.6;
const TO_SIGN = 0.475;
const MIDDLE: Place = [3.5, 1.5, -2.5];
/** A flat thing that lies on the floor, turned so that it stands upright on each of the boards. */
const TURNS: readonly Place[] = [
  [0, -90, 90],
  [0, -135, 0],
  [90, 180, 0],
];

interface Tile {
  readonly place: Place;
  readonly axis: Axis;
  color?: CubeColor;
}

interface Lamp {
  readonly group: pc.Entity;
  readonly plate: pc.Entity;
}

/** The room with its floor and two walls, on which the hidden figure throws its shadows. */
export class Room {
  /** Where the player builds. */
  readonly front: pc.Entity;
  /** Where the figure stands. */
  readonly back: pc.Entity;
  private readonly solids: Solids;
  private readonly tiles: readonly Tile[];
  /** The three boards, then their tiles: drawn one by one they would take most of a frame's time. */
  private readonly boards: pc.Mesh;
  /** One for each board: it lights up the tile to which the active cube points. */
  private readonly lamps: readonly Lamp[];
  private readonly signs: pc.Entity;
  private readonly materials: Map<string, pc.StandardMaterial>;

  constructor(private readonly task: Scene3DTask) {
    const { app, scene, camera, solids } = task;
    this.solids = solids;
    this.materials = new Map();
    camera.setPosition(-7.5, 8.5, -13);
    camera.lookAt(3.6, 1, -2.4);
    camera.camera!.farClip = FARTHEST_SEEN;
    addSun(app, [-0.45, 1, -0.9]);

    this.front = solids.group(scene);
    this.back = solids.group(scene, { at: [0, 0, SECOND_ROOM_Z] });
    this.tiles = AXES.flatMap((axis) => placesOn(axis).map((place) => ({ place, axis })));
    const boards = new pc.Entity('Boards', app);
    for (const axis of AXES) {
      const at = beside(shadowOf(MIDDLE, axis), axis, TO_BOARD);
      solids.solid(boards, 'box', BOARD, { at, size: sizeAlong(axis, 0.12, 4.2) });
    }
    for (const { place, axis } of this.tiles) {
      const at = beside(place, axis, TO_TILE);
      solids.solid(boards, 'box', NEUTRAL, { at, size: sizeAlong(axis, THICKNESS, TILE) });
    }
    this.boards = new MeshParts().addThing(boards).toMesh(app.graphicsDevice);
    const material = this.flatMaterial('#FFFFFF').clone();
    material.diffuseVertexColor = material.emissiveVertexColor = true;
    material.update();
    for (const room of [this.front, this.back]) {
      const meshInstances = [new pc.MeshInstance(this.boards, material)];
      solids.group(room).addComponent('render', { meshInstances });
    }
    this.lamps = AXES.map((axis) => {
      const group = solids.group(this.front);
      solids.solid(group, 'box', AMBER, { size: sizeAlong(axis, 0.08, 0.97) });
      const plate = solids.solid(group, 'box', NEUTRAL, { size: sizeAlong(axis, 0.1, 0.79) });
      return { group, plate };
    });
    this.signs = solids.group(this.front);
    this.signs.enabled = false;
  }

  /** Paints the shadows of a figure. */
  paint(structure: Structure): void {
    for (const sign of [...this.signs.children]) (sign as pc.Entity).destroy();
    for (const tile of this.tiles) {
      tile.color = tileColor(structure, tile.place, tile.axis);
      if (tile.color) this.addSign(tile, tile.color);
    }
    const tones = [
      ...AXES.map(() => BOARD),
      ...this.tiles.map(({ color }) => color?.tone ?? NEUTRAL),
    ];
    repaint(
      this.boards,
      tones.map((tone) => new pc.Color().fromString(tone)),
    );
  }

  /** Lights up the three tiles to which a cell points. */
  light(cell: Place): void {
    AXES.forEach((axis) => {
      const { group, plate } = this.lamps[axis];
      const shadow = shadowOf(cell, axis);
      const color = this.tiles.find(
        (tile) => tile.axis === axis && isSame(tile.place, shadow),
      )?.color;
      paintWith(plate, this.flatMaterial(color ? lighter(color.tone) : '#FFFDF8'));
      group.setLocalPosition(...beside(shadow, axis, TO_TILE));
      group.enabled = true;
    });
  }

  darken(): void {
    for (const { group } of this.lamps) group.enabled = false;
  }

  /** Says the colours of the tiles by shapes, too. */
  toggleSigns(): boolean {
    this.signs.enabled = !this.signs.enabled;
    return this.signs.enabled;
  }

  /** A tile is told by its colour, so it has less shade than the cubes. */
  private flatMaterial(tone: string): pc.StandardMaterial {
    let material = this.materials.get(tone);
    if (!material) {
      material = this.solids.material(tone).clone();
      material.emissive = new pc.Color().fromString(tone);
      material.emissiveIntensity = 0.2;
      material.update();
      this.materials.set(tone, material);
    }
    return material;
  }

  private addSign({ place, axis }: Tile, color: CubeColor): void {
    const sign = this.solids.group(this.signs, {
      at: beside(place, axis, TO_SIGN),
      turn: TURNS[axis],
    });
    sign.setLocalScale(0.62, 1, 0.62);
    const mesh = this.solids.mesh('sheet');
    const material = signMaterial(this.task.app, color);
    sign.addComponent('render', { meshInstances: [new pc.MeshInstance(mesh, material)] });
  }
}

/** Gives a thing another look; it keeps its shape. */
export function paintWith(thing: pc.Entity, material: pc.Material): void {
  thing.render!.meshInstances[0].material = material;
}

/** All cells at a board. */
function placesOn(axis: Axis): Place[] {
  const steps = [0, 1, 2, 3];
  const places = steps.flatMap((a) => steps.map((b) => onPlane(axis, a, b)));
  return places.map((place) => eachAxis((i) => START[i] - SIDES[i] * place[i]));
}

/** 30 % of the way to white. */
const lighter = (tone: string): string =>
  tone.replace(/[\dA-F]{2}/g, (part) =>
    Math.round(0.7 * parseInt(part, 16) + 0.3 * 255)
      .toString(16)
      .padStart(2, '0'),
  );
