import { describe, expect, it } from 'vitest';
import { Physics } from './physics';
import type { Body } from './physics/body';

const BOX = { box: [40, 40] } as const;

function run(physics: Physics, seconds: number): void {
  for (let step = 0; step < seconds * 60; step++) physics.step();
}

describe('bodies', () => {
  it('fall onto what stands still, with their views', () => {
    const physics = new Physics({ gravity: 2000 });
    const view = { x: 0, y: 0, angle: 0 };
    const plank = physics.add({ x: 100, y: 0, shape: BOX, view });
    physics.add({ x: 100, y: 300, shape: { box: [400, 20] }, moves: false });
    run(physics, 2);

    expect(plank.bounds().bottom).toBeCloseTo(290, -1);
    expect(view).toEqual({ x: plank.x, y: plank.y, angle: plank.angle });
  });

  it('stand still in a pause', () => {
    const physics = new Physics({ gravity: 2000 });
    const plank = physics.add({ x: 0, y: 0, shape: BOX });
    physics.paused = true;
    run(physics, 1);
    expect(plank.y).toBe(0);
  });

  it('are turned only by the game when they are upright', () => {
    const physics = new Physics({ gravity: 2000 });
    const [bee, plank] = [0, 500].map((x) => {
      physics.add({ x: x + 30, y: 100, shape: { circle: 20 }, moves: false });
      return physics.add({ x, y: 0, angle: 90, shape: BOX, upright: x === 0 });
    });
    run(physics, 0.5);
    expect(bee.angle).toBeCloseTo(90);
    expect(plank.angle).not.toBeCloseTo(90);

    bee.angle = 270;
    expect(bee.angle).toBeCloseTo(-90);
  });

  it('know their own axes', () => {
    const physics = new Physics();
    const plank = physics.add({ x: 100, y: 50, angle: 90, shape: { box: [80, 20] } });
    const local = plank.toLocal({ x: 100, y: 80 });
    expect([local.x, local.y].map(Math.round)).toEqual([30, 0]);
    expect(plank.contains({ x: 100, y: 80 })).toBe(true);
    expect(plank.contains({ x: 130, y: 50 })).toBe(false);
    expect(physics.at({ x: 100, y: 80 })).toEqual([plank]);
  });
});

describe('shapes', () => {
  it('keep the dents of a concave polygon', () => {
    const physics = new Physics();
    const bay = [0, 0, 200, 0, 200, 200, 150, 200, 150, 50, 50, 50, 50, 200, 0, 200];
    const harbour = physics.add({ x: 0, y: 0, shape: { polygon: bay }, moves: false });
    const boat = physics.add({ x: 100, y: 120, shape: BOX });
    expect(physics.touching(boat)).toEqual([]);
    boat.moveTo(60, 120);
    expect(physics.touching(boat)).toEqual([harbour]);
  });

  it('keep all corners of a round polygon', () => {
    const physics = new Physics();
    const round = Array.from({ length: 80 }, (_, i) => {
      const angle = Math.floor(i / 2) * (Math.PI / 20);
      return 100 * (i % 2 ? Math.sin(angle) : Math.cos(angle));
    });
    const disc = physics.add({ x: 0, y: 0, shape: { polygon: round } });
    for (const angle of [0, 1, 2, 3, 4, 5, 6]) {
      expect(disc.contains({ x: 97 * Math.cos(angle), y: 97 * Math.sin(angle) })).toBe(true);
      expect(disc.contains({ x: 103 * Math.cos(angle), y: 103 * Math.sin(angle) })).toBe(false);
    }
  });

  it.each([
    { name: 'two corners', shape: { polygon: [0, 0, 100, 0] } },
    { name: 'corners on a line', shape: { polygon: [0, 0, 50, 0, 100, 0, 0, 0] } },
    { name: 'a splinter', shape: { polygon: [0, 0, 100, 0, 100, 0.1] } },
    { name: 'a box without a height', shape: { box: [100, 0] as const } },
    { name: 'a circle without a radius', shape: { circle: 0 } },
  ])('touch nothing when they have no area: $name', ({ shape }) => {
    const physics = new Physics();
    const plank = physics.add({ x: 0, y: 0, shape: BOX });
    const nothing = physics.add({ x: 0, y: 0, shape });
    expect(physics.touching(plank)).toEqual([]);

    nothing.setShape(BOX);
    expect(physics.touching(plank)).toEqual([nothing]);
  });

  it('keep a fast bee on its side of a loop, from within and from without', () => {
    const physics = new Physics();
    const wall = { loop: [-100, -100, 100, -100, 100, 100, -100, 100] };
    physics.add({ x: 0, y: 0, shape: wall, moves: false });
    const [inner, outer] = [0, 300].map((x) =>
      physics.add({ x, y: 0, shape: { box: [36, 36] }, upright: true }),
    );
    const [out, into] = [inner, outer].map((bee) => physics.drag(bee));
    for (let step = 0; step < 120; step++) {
      out.moveTo(2000, step);
      into.moveTo(-2000, step);
      physics.step();
    }
    expect(inner.bounds().right).toBeCloseTo(100, -1);
    expect(outer.bounds().left).toBeCloseTo(100, -1);
  });
});

describe('joints', () => {
  it('let a pinned plank swing about its screw', () => {
    const physics = new Physics({ gravity: 2000, density: 5 });
    const screw = physics.add({ x: 0, y: 0, shape: { circle: 12 }, moves: false });
    const plank = physics.add({ x: 80, y: 0, shape: { box: [200, 20] } });
    const pin = physics.pin(screw, plank, screw);
    run(physics, 0.2);

    expect(plank.angle).toBeGreaterThan(5);
    expect(Math.hypot(plank.x, plank.y)).toBeCloseTo(80, 0);
    expect(pin.ends.flatMap(({ x, y }) => [x, y]).every((place) => Math.abs(place) < 1)).toBe(true);
  });

  it('keep a tied body at its distance until the rope goes', () => {
    const physics = new Physics({ gravity: 2000, density: 5 });
    const screw = physics.add({ x: 0, y: 0, shape: { circle: 12 }, moves: false });
    const bird = physics.add({ x: 120, y: 160, shape: BOX });
    const rope = physics.tie(bird, screw);
    run(physics, 1);
    expect(Math.hypot(bird.x, bird.y)).toBeCloseTo(200, 0);

    rope.remove();
    run(physics, 1);
    expect(bird.y).toBeGreaterThan(500);
  });

  it('go with either of their bodies', () => {
    const physics = new Physics();
    const [screw, plank, bird] = [0, 100, 200].map((x) => physics.add({ x, y: 0, shape: BOX }));
    physics.pin(screw, plank, screw);
    const rope = physics.tie(bird, screw);
    plank.remove();
    expect(screw.joints).toEqual([rope]);
    screw.remove();
    expect(bird.joints).toEqual([]);
    rope.remove();
    run(physics, 0.1);
  });

  it('pull a body to the pointer and leave it at rest', () => {
    const physics = new Physics();
    const bee = physics.add({ x: 0, y: 0, shape: BOX, upright: true });
    const drag = physics.drag(bee);
    drag.moveTo(300, -200);
    run(physics, 0.5);
    expect([bee.x, bee.y].map(Math.round)).toEqual([300, -200]);

    drag.moveTo(600, 0);
    physics.step();
    drag.remove();
    const { x } = bee;
    run(physics, 0.5);
    expect(bee.x).toBe(x);
  });
});

describe('contacts', () => {
  /** A bee that is about to fly over some balloons in a row. */
  function garden(count: number) {
    const physics = new Physics();
    const bee = physics.add({ x: 0, y: 0, shape: BOX });
    const balloons = Array.from({ length: count }, (_, i) =>
      physics.add({ x: 100 + i, y: 0, shape: BOX, moves: false, sensor: true, category: 2 }),
    );
    bee.velocity = { x: 600, y: 0 };
    return { physics, bee, balloons };
  }

  it('with a sensor are told at their begin and end, and slow nothing down', () => {
    const { physics, bee, balloons } = garden(1);
    const told: [Body, boolean][] = [];
    bee.on(2, (other, begins) => told.push([other, begins]));
    bee.on(3, () => expect.unreachable('3 and 2 share a bit, but are not equal'));
    run(physics, 1);
    expect(told).toEqual([
      [balloons[0], true],
      [balloons[0], false],
    ]);
    expect(bee.x).toBeCloseTo(600);
  });

  it('are told once for a body of several pieces', () => {
    const physics = new Physics({ gravity: 2000 });
    const comb = [0, 0, 300, 0, 300, 90, 200, 90, 200, 30, 100, 30, 100, 90, 0, 90];
    const floor = physics.add({ x: 0, y: 400, shape: { box: [900, 20] }, moves: false });
    physics.add({ x: 0, y: 0, shape: { polygon: comb } });
    const told: boolean[] = [];
    floor.on(1, (_, begins) => told.push(begins));
    run(physics, 2);
    expect(told.filter(Boolean).length - told.filter((begins) => !begins).length).toBe(1);
  });

  it('are not told of bodies that an earlier listener removed', () => {
    const { physics, bee, balloons } = garden(2);
    const popped: Body[] = [];
    bee.on(2, (balloon) => {
      popped.push(balloon);
      for (const each of balloons) each.remove();
    });
    run(physics, 1);
    expect(popped).toHaveLength(1);
    expect([...physics.bodies]).toEqual([bee]);
  });

  it('may clear the world and fill it again', () => {
    const { physics, bee } = garden(3);
    let next: Body | undefined;
    bee.on(2, () => {
      physics.clear();
      next = physics.add({ x: 0, y: 0, shape: BOX });
    });
    run(physics, 1);
    expect([...physics.bodies]).toEqual([next]);
  });
});
