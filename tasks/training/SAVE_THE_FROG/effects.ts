/*
 * Adds short-lived pictures to the scene: dust, flying shards, a rising coin with rings, and
 * petals. The first three run on the engine clock, and the end of a tween destroys the shards and
 * the coin. The petals come from a particle emitter instead, which stays until the caller ends it.
 */
import { cubic, expo } from '#task-framework/core/easings';
import { DeviceDetector } from '#task-framework/core/device-detector';
import { randomFraction } from '#task-framework/core/random';
import { fadeOut } from '#task-framework/game/marks';
import { MIDDLE } from './constants';
import { PETALS, SHARDS } from './assets';
import type { Game } from './game';
import type { Obstacle } from './obstacles';

const PUFF_MS = 500;
const BURST_MS = 900;
const SHARD_SPEED = 1;
/** What their weight adds to their way. */
const SHARD_FALL = 80;
const REWARD_MS = 800;
const RING_MS = 250;
const GROWING_MS = 400;

/** Dust where something has hit the frog. */
export function puff({ scene, engineClock }: Game, x: number, y: number): void {
  const puffs = [
    scene.add.sprite(x, y, 'nube1').play('clouds'),
    scene.add.sprite(x + 8, y - 10, 'nube1').play('clouds2'),
    scene.add.sprite(x - 4, y + 4, 'nube1').play('clouds3'),
  ];
  for (const cloud of puffs) {
    fadeOut(engineClock, cloud.setDepth(999).setScale(0.8), PUFF_MS);
  }
}

/** A rock bursts. Phones show a third of its pieces. */
export function burst({ scene, engineClock }: Game, { x, y }: Obstacle): void {
  const step = DeviceDetector.isMobile() ? 3 : 1;
  for (const shard of SHARDS.filter((_, i) => i % step === 0)) {
    const image = scene.add.image(x, y, `part_${shard}`).setDepth(4).setScale(0.8);
    const direction = 2 * Math.PI * randomFraction();
    // Speed is in pixels per millisecond, so a shard goes 1 × 900 = 900 pixels. With direction 0
    // it ends at x + 900 and y + 80.
    const way = SHARD_SPEED * BURST_MS;
    const ends = {
      x: x + way * Math.cos(direction),
      y: y + way * Math.sin(direction) + SHARD_FALL,
    };
    engineClock.tween(image, ends, BURST_MS);
    // Fading has its own easing, so it needs a tween apart from the flight. Both last equally
    // long, so the image is destroyed only when it has arrived.
    engineClock.tween(image, { alpha: 0 }, BURST_MS, {
      ease: expo.inOut,
      onEnd: () => image.destroy(),
    });
  }
}

/** A coin with points rises from the frog, and rings run out over the piece. */
export function reward(task: Game, piece: Obstacle, y: number, points: number): void {
  const { scene, engineClock } = task;
  const coin = scene.add.sprite(0, 0, 'moneda').play('monedaAnim');
  const text = scene.add
    .text(74, 0, `+${points}`, {
      fontFamily: 'Lato',
      fontStyle: '900',
      fontSize: 72,
      color: '#FFFDF8',
      stroke: '#00615C',
      strokeThickness: 12,
    })
    .setOrigin(0, 0.5);
  const group = scene.add
    .container(MIDDLE - 30, y - 110, [coin, text])
    .setDepth(1000)
    .setScale(0.6);
  engineClock.tween(group, { y: group.y - 150 }, REWARD_MS, { ease: cubic.out });
  // Destroying the container takes the coin and the text with it.
  engineClock.tween(group, { alpha: 0 }, REWARD_MS, {
    ease: expo.inOut,
    onEnd: () => group.destroy(),
  });

  const { type } = piece;
  const ring = type.key === 'madera' ? 'maderaPerfect' : 'piedraPerfect';
  for (let i = 0; i < 3; i++) {
    // The offsets are negative, so the ring lies above piece.y: for a trunk 2/3 × -45 = -30
    // pixels.
    const image = scene.add.image(piece.x, piece.y + (2 / 3) * type.effectOffset, ring);
    image.setDepth(4).setScale(0.01).setAlpha(0.8);
    // The rings start after 0, 250 and 500 ms. Each grows for 400 ms and fades only then, so two
    // can be seen growing at once.
    const delay = RING_MS * i;
    engineClock.tween(image, { scale: type.scale }, GROWING_MS, { delay });
    fadeOut(engineClock, image, 100, delay + GROWING_MS);
  }
}

/** Petals rain from the frog that has reached the flies. Answers what ends it. */
export function petals({ scene }: Game, x: number, y: number): () => void {
  const emitter = scene.add.particles(x, y, 'particles', {
    frame: PETALS,
    quantity: 15,
    frequency: 0,
    duration: 300,
    lifespan: 4000,
    angle: { min: 70, max: 110 },
    speed: 460,
    gravityY: 300,
    scaleX: { min: 0.1, max: 0.5 },
    scaleY: { min: 0.1, max: 0.5 },
    rotate: { min: 0, max: 360 },
    alpha: { min: 0, max: 1 },
  });
  emitter.setDepth(4);
  // Petals come for 300 ms but live for 4000, so ending it sooner than about 4.3 seconds cuts off
  // some still in the air.
  return () => emitter.destroy();
}
