/*
 * Draws the racket from the state that `Racket` holds, and sends out bursts of color when it meets
 * something. All three stages of damage are built at the start, and `update` shows one of them, so
 * no model is made during play. The net is painted on a canvas, the frame is made of solids.
 */
import { burst } from '#task-framework/scene3d/burst';
import type { Solids } from '#task-framework/scene3d/solids';
import type { Game } from './game';
import { MIDDLE, type Racket } from './racket';
import type { Props } from './props';
import type { Drawing } from './signs';
import { AMBER, CORAL, CREAM, GREY, HEART, INK, RED, SHADOW } from './tones';

const WIDTH = 4.4;
/** Degrees by which its head leans away from the player. */
const LEAN = -50;
const CROSS_HEIGHT = 6.2;

/** The racket, whole, cracked or torn, with the mark of a miss above it. */
export class RacketFigure {
  private readonly entity: pc.Entity;
  private readonly swing: pc.Entity;
  private readonly cross: pc.Entity;
  /** By damage. */
  private readonly models: readonly pc.Entity[];

  constructor(
    private readonly task: Game,
    props: Props,
    private readonly racket: Racket,
  ) {
    const { solids, scene } = task;
    this.entity = solids.group(scene, { name: 'Racket' });
    solids.solid(this.entity, 'rod', SHADOW, {
      at: [0.2, 0.03, 0.4],
      size: [4.6, 0.02, 2.4],
      alpha: 0.22,
    });
    // Roll and pitch turn this inner group only, so the shadow and the cross stay level while the
    // racket swings.
    this.swing = solids.group(this.entity);
    this.models = [0, 1, 2].map((damage) => addRacket(this.swing, solids, props, damage));
    this.cross = props.models.add(this.entity, 'Cross', addCross, {
      at: [0, CROSS_HEIGHT, 0],
      turn: [-23, 0, 0],
    });
  }

  /**
   * Copies the racket's state and keeps none itself, so it has to run after the rules have moved
   * the racket.
   */
  update(): void {
    const { position, roll, pitch, damage, isDisabled, isCrossed } = this.racket;
    this.entity.setPosition(position.x, position.y, position.z);
    this.swing.setLocalEulerAngles(pitch, 0, roll);
    // Without lives it meets nothing, and looks so.
    const look = isDisabled ? 2 : damage;
    // One model is on at a time. The index must stay within 0 to 2, or no racket would be seen.
    this.models.forEach((model, i) => (model.enabled = i === look));
    this.cross.enabled = isCrossed;
  }

  explode(): void {
    this.burst([CORAL, AMBER, INK], { size: 1.1, reach: 6 });
  }

  sparkle(): void {
    this.burst([AMBER, CREAM], { size: 0.6, reach: 4 });
  }

  heal(): void {
    this.burst([HEART, CREAM], { size: 0.7, reach: 4 });
  }

  /**
   * Inside, `burst` is the imported function and not this method. The pieces start at `MIDDLE`,
   * the height at which the racket hangs.
   */
  private burst(tones: readonly string[], look: { size: number; reach: number }): void {
    const { x, z } = this.racket.position;
    burst(this.task, new pc.Vec3(x, MIDDLE, z), tones, 14, look);
  }
}

function addRacket(
  parent: pc.Entity,
  { group }: Solids,
  { models, pictures }: Props,
  damage: number,
): pc.Entity {
  const racket = group(parent, { at: [0, MIDDLE, 0], turn: [LEAN, 0, 0] });
  const tone = damage < 2 ? RED : GREY;
  // The name carries the tone because the frame depends on it: damage 0 and 1 share the red one,
  // damage 2 has the grey.
  models.add(racket, `frame ${tone}`, addFrame(tone));
  // The net differs at each stage, so the damage is part of its name.
  const strings = pictures.picture(`strings ${damage}`, [256, 256], drawStrings(damage));
  pictures.add(racket, strings, { size: WIDTH * 0.92, turn: [90, 0, 0] });
  return racket;
}

const addFrame =
  (tone: string) =>
  (frame: pc.Entity, { solid }: Solids): void => {
    solid(frame, 'hoop', tone, { size: [WIDTH, WIDTH * 1.3, WIDTH], turn: [90, 0, 0] });
    solid(frame, 'rod', tone, { at: [0, -2.5, 0], size: [0.5, 0.8, 0.5] });
    solid(frame, 'rod', INK, { at: [0, -3.5, 0], size: [0.66, 1.5, 0.66] });
  };

function addCross(cross: pc.Entity, { solid }: Solids): void {
  for (const turn of [-45, 45]) {
    solid(cross, 'box', CREAM, { size: [3.3, 1.1, 0.4], turn: [0, 0, turn] });
    // Smaller by 0.4 and set forward by 0.2, which leaves a cream rim of 0.2 around the red bar.
    solid(cross, 'box', RED, { at: [0, 0, 0.2], size: [2.9, 0.7, 0.4], turn: [0, 0, turn] });
  }
}

/** A round net; with damage it has cracks, then holes. */
const drawStrings =
  (damage: number): Drawing =>
  (pen) => {
    const { width } = pen.canvas;
    const middle = width / 2;
    pen.arc(middle, middle, middle - 2, 0, 2 * Math.PI);
    // Cuts all later drawing to the circle, so the strings can simply run from edge to edge.
    pen.clip();
    pen.fillStyle = 'rgb(255 253 248 / 0.16)';
    pen.fillRect(0, 0, width, width);
    pen.strokeStyle = damage === 2 ? GREY : CREAM;
    pen.lineWidth = 5;
    // Drops the circle from the path; otherwise the stroke would outline it, too.
    pen.beginPath();
    for (let at = 16; at < width; at += 28) {
      // On a canvas 256 wide this holds for the five lines from 72 to 184.
      const isTorn = damage === 2 && Math.abs(at - middle) < 70;
      // Pairs of start and end. A torn line runs from 0 to 70 and from 190 to 256, which leaves a
      // hole between them.
      const ends = isTorn ? [0, middle - 58, middle + 62, width] : [0, width];
      // Each pair is drawn once down and once across, so the net is the same both ways.
      for (let i = 0; i < ends.length; i += 2) {
        pen.moveTo(at, ends[i]);
        pen.lineTo(at, ends[i + 1]);
        pen.moveTo(ends[i], at);
        pen.lineTo(ends[i + 1], at);
      }
    }
    pen.stroke();
    // Cracks belong to damage 1 alone and go on top of the finished strings.
    if (damage !== 1) return;
    pen.strokeStyle = INK;
    pen.lineWidth = 7;
    pen.stroke(new Path2D('M20 90L90 110L110 160L170 150L200 210M110 160L80 220M90 110L130 40'));
  };
