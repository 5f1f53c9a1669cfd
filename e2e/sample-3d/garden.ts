import type { Scene3DTask } from '#task-framework/scene3d/scene-3d-task';
import { addSun } from '#task-framework/scene3d/light';
import type { Solids } from '#task-framework/scene3d/solids';
import type { Cell } from './rules';

const SOIL = '#c9966b';
const GRASS = ['#8fcf9f', '#a9dcb3'];
const INK = '#173e41';
const CORAL = '#e0655a';
const LEAF = '#2f8f57';
export const BLOSSOM_HEIGHT = 0.74;
export const PETALS = ['#f090b8', '#fbe56a'];

/** What the game moves of its scene. */
export interface Garden {
  tiles: pc.Entity;
  beetle: pc.Entity;
  flower: pc.Entity;
}

export function buildGarden({ app, scene, camera, solids }: Scene3DTask): Garden {
  camera.setPosition(0, 8.5, 8);
  camera.lookAt(0, 0, 0.3);
  camera.camera!.fov = 40;
  addSun(app, [-0.5, 1, 0.5], { shadows: 30 });
  return {
    tiles: solids.group(scene),
    beetle: addBeetle(scene, solids),
    flower: addFlower(scene, solids),
  };
}

export function addBeetle(scene: pc.Entity, { group, solid }: Solids): pc.Entity {
  const beetle = group(scene, { name: 'Beetle' });
  solid(beetle, 'ball', CORAL, { at: [0, 0.28, 0.05], size: [0.68, 0.56, 0.74] });
  solid(beetle, 'ball', INK, { at: [0, 0.26, -0.32], size: 0.36 });
  solid(beetle, 'ball', INK, { at: [0, 0.285, 0.05], size: [0.06, 0.575, 0.77] });
  for (const x of [-1, 1]) {
    solid(beetle, 'ball', INK, { at: [x * 0.17, 0.46, 0], size: [0.16, 0.1, 0.16] });
    solid(beetle, 'ball', INK, { at: [x * 0.2, 0.4, 0.24], size: [0.14, 0.1, 0.14] });
    solid(beetle, 'ball', '#fffdf8', { at: [x * 0.09, 0.36, -0.45], size: 0.1 });
  }
  return beetle;
}

function addFlower(scene: pc.Entity, { group, solid }: Solids): pc.Entity {
  const flower = group(scene, { name: 'Flower' });
  solid(flower, 'rod', LEAF, { at: [0, 0.35, 0], size: [0.07, 0.7, 0.07] });
  solid(flower, 'ball', PETALS[1], { at: [0, 0.78, 0], size: [0.28, 0.2, 0.28] });
  for (let petal = 0; petal < 6; petal++) {
    const arm = group(flower, { at: [0, BLOSSOM_HEIGHT, 0], turn: [0, petal * 60, 0] });
    solid(arm, 'ball', PETALS[0], { at: [0.23, 0, 0], size: [0.32, 0.12, 0.24] });
  }
  return flower;
}

/** Lays the bed's ground anew. */
export function layTiles({ tiles }: Garden, { group, solid }: Solids, size: number): void {
  for (const old of [...tiles.children]) (old as pc.Entity).destroy();
  const ground = group(tiles);
  solid(ground, 'box', SOIL, { at: [0, -0.32, 0], size: [size + 0.3, 0.5, size + 0.3] });
  for (let x = 0; x < size; x++) {
    for (let z = 0; z < size; z++) {
      const at = placeOf({ x, z }, size);
      solid(ground, 'box', GRASS[(x + z) % 2], {
        at: [at.x, -0.06, at.z],
        size: [0.96, 0.12, 0.96],
      });
    }
  }
}

/** The middle of a cell's upper side. */
export const placeOf = ({ x, z }: Cell, size: number) =>
  new pc.Vec3(x - (size - 1) / 2, 0, z - (size - 1) / 2);
