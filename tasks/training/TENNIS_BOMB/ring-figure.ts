/*
 * Draws one ring of the court: a hoop with its net and stand, and a panel whose front carries a
 * color and a sign. The figure changes nothing in the Ring. Each update compares color and isShown
 * with what it shows, swaps two materials where the color differs and turns the panel a step on.
 * Net and signs come from the shared Pictures, so several figures use one drawing of each.
 */
import { burst } from '#task-framework/scene3d/burst';
import type { Solids } from '#task-framework/scene3d/solids';
import type { Game } from './game';
import { HOOP, type Ring } from './ring';
import type { Props } from './props';
import { type Drawing, SIGNS } from './signs';
import { AMBER, CORAL, CREAM, TEAL, TONES } from './tones';

const WIDTH = 5;
/** The panel stands behind the hoop, and above it. */
const PANEL = { y: 1.4, z: -2.6, width: 4.6, height: 3 };
const PLATE = [PANEL.width - 0.5, PANEL.height - 0.5, 0.3] as const;
/** Degrees a second: half a turn takes 0.3 s. */
const TURN_SPEED = 600;
const NET = { height: 3, top: 0.92, bottom: 0.6 };

/** A hoop on its stand. Its panel turns round to hide the color. */
export class RingFigure {
  /** What the tutorial points at. */
  readonly panel: pc.Entity;
  private readonly entity: pc.Entity;
  private readonly face: pc.Entity;
  private readonly sign: pc.Entity;
  /**
   * Degrees about the upright axis: 0 shows the color, 180 the plain back.
   */
  private angle = 0;
  private shownColor?: Ring['color'];

  constructor(
    private readonly task: Game,
    private readonly props: Props,
    readonly ring: Ring,
  ) {
    const { models, pictures } = props;
    const at = [ring.x, HOOP.y, HOOP.z] as const;
    this.entity = models.add(task.scene, 'RingPivot', addStand, { at });
    // Sheets lie flat, so 90 degrees stand it up; half its height down puts its top edge level
    // with the hoop.
    pictures.add(this.entity, pictures.picture('basket', [256, 160], drawNet), {
      at: [0, -NET.height / 2, 0.4],
      size: [WIDTH * NET.top, 1, NET.height],
      turn: [90, 0, 0],
    });
    this.panel = models.add(this.entity, 'Panel', addPanel, { at: [0, PANEL.y, PANEL.z] });
    this.face = task.solids.solid(this.panel, 'box', CREAM, { at: [0, 0, 0.12], size: PLATE });
    // The plate ends at z 0.12 + 0.15 = 0.27, so 0.3 keeps the sign just in front of it.
    this.sign = pictures.add(this.panel, pictures.sign(SIGNS.red), {
      at: [0, 0, 0.3],
      size: 2.2,
      turn: [90, 0, 0],
    });
  }

  update(seconds: number): void {
    const { color, isShown } = this.ring;
    if (color !== this.shownColor) this.show(color!);
    const end = isShown ? 0 : 180;
    if (this.angle === end) return;
    const step = TURN_SPEED * seconds;
    // The step is cut to what is left, so that the angle lands on its end and the test above can
    // stop. At 175 with a step of 10 it adds 5.
    this.angle += Math.max(-step, Math.min(end - this.angle, step));
    this.panel.setLocalEulerAngles(0, this.angle, 0);
  }

  celebrate(): void {
    burst(this.task, this.entity.getPosition(), [AMBER, CREAM, TONES[this.ring.color!]], 18, {
      size: 0.9,
      reach: 6,
    });
  }

  destroy(): void {
    this.entity.destroy();
  }

  /** The panel turns to its new color. */
  private show(color: NonNullable<Ring['color']>): void {
    // A new trial shows its colors at once.
    if (this.shownColor) this.angle = 180;
    // The same update then turns it on from 180, so the color changes while the back is in front.
    this.shownColor = color;
    this.face.render!.meshInstances[0].material = this.task.solids.material(TONES[color]);
    this.sign.render!.meshInstances[0].material = this.props.pictures.sign(SIGNS[color]);
  }
}

function addStand(parent: pc.Entity, { solid }: Solids): void {
  solid(parent, 'hoop', CORAL, { size: [WIDTH, WIDTH * 1.4, WIDTH] });
  for (const side of [-1, 1]) {
    // From the ground to the panel's middle: 1.4 + 9.5 = 10.9 high, and centered 4.05 below the
    // hoop, at 5.45.
    solid(parent, 'rod', TEAL, {
      at: [side * 1.6, (PANEL.y - HOOP.y) / 2, PANEL.z - 0.4],
      size: [0.4, PANEL.y + HOOP.y, 0.4],
    });
  }
}

function addPanel(panel: pc.Entity, { solid }: Solids): void {
  solid(panel, 'box', CREAM, { size: [PANEL.width, PANEL.height, 0.4] });
  solid(panel, 'box', TEAL, { at: [0, 0, -0.12], size: PLATE });
}

/** A net that hangs from the hoop and grows narrower. */
const drawNet: Drawing = (pen) => {
  const { width, height } = pen.canvas;
  const cords = 9;
  const edge = (part: number, y: number) => {
    const share = 1 - (1 - NET.bottom) * (y / height) ** 0.7;
    return width / 2 + (part - 0.5) * (width - 8) * share;
  };
  pen.strokeStyle = CREAM;
  pen.lineWidth = 5;
  pen.lineJoin = 'round';
  pen.beginPath();
  for (const side of [0, 1]) {
    for (let cord = 0; cord <= cords; cord++) {
      for (let row = 0; row <= 5; row++) {
        const y = (row * (height - 6)) / 5;
        // The shift swaps between 0 and 1 from row to row, which makes a zigzag; the two sides
        // start opposite, so their cords cross into meshes.
        const shift = (row + side + cord) % 2;
        const part = Math.min(Math.max((cord + shift - 0.5) / cords, 0), 1);
        if (row === 0) pen.moveTo(edge(part, y), y);
        else pen.lineTo(edge(part, y), y);
      }
    }
  }
  pen.stroke();
};
