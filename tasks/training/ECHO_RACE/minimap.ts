import { createElement } from '#task-framework/widgets/elements';
import type { Game } from './game';
import { type Color, type Point, type Segment, placeOn } from './road';
import type { Vehicle } from './vehicle';

const SIDE = 400;
/** Share of the map that a road fills at most. */
const FILLED = 0.9;
const ROAD_WIDTH = 25;
/** Of a long road on the map, where it would be a hair otherwise. */
const LEAST_WIDTH = 13;
const EDGE = 10;
const ROAD_TONE = 'rgba(255, 253, 248, 0.9)';
const NO_TONE = 'rgba(255, 253, 248, 0)';
/** Only the shadow of what is drawn this far away shows. */
const FAR_AWAY = 9999;
const FLAG = { x: -16, y: -32, size: 1.5 };

/** Fits a road into the map: the start lies at its lower edge, and the road leads up. */
export function fitRoad(road: readonly Segment[]) {
  const ends = [road[0].points[0], ...road.map(({ points }) => points.at(-1)!)];
  const xs = ends.map(({ x }) => x);
  const ys = ends.map(({ y }) => y);
  const [least, most] = [Math.min(...ys), Math.max(...ys)];
  const [width, length] = [most - least, Math.max(...xs) - Math.min(...xs)];
  const scale = FILLED * Math.min(SIDE / Math.max(width, length), 1);
  // A road that leads to both sides keeps its start in the middle.
  const lean = Math.sign(most) + Math.sign(least);
  const middle = (SIDE - lean * scale * width) / 2;
  // One that leads much farther to one side would hang over the edge.
  const left = Math.min(Math.max(middle, EDGE - scale * least), SIDE - EDGE - scale * most);
  const bottom = (SIDE + scale * length) / 2;
  return {
    scale,
    place: ({ x, y }: Point): Point => ({ x: left + scale * y, y: bottom - scale * x }),
  };
}

/** The whole road, small, and where the vehicle is on it. */
export class Minimap {
  private readonly element: HTMLElement;
  private readonly canvas: HTMLCanvasElement;
  /** As large as the map: moving it by shares of itself costs the page no new layout. */
  private readonly place: HTMLElement;
  private readonly marker: HTMLImageElement;
  private readonly flag = new Image();
  private fit?: ReturnType<typeof fitRoad>;
  private color?: Color;
  private road: readonly Segment[] = [];

  constructor(
    private readonly task: Game,
    container: HTMLElement,
  ) {
    this.element = createElement('div', 'race-map hid', container);
    this.canvas = createElement('canvas', '', this.element);
    this.canvas.width = this.canvas.height = SIDE;
    this.place = createElement('div', '', this.element);
    this.marker = createElement('img', '', this.place);
    this.flag.addEventListener('load', () => this.draw());
    this.flag.src = task.urlOf('img/meta.png');
  }

  /** Takes a new road, which shows when the race begins. */
  show(road: readonly Segment[]): void {
    this.road = road;
    this.fit = fitRoad(road);
    this.hide();
    this.draw();
  }

  slideIn(): void {
    this.element.classList.remove('hid');
  }

  hide(): void {
    this.element.classList.add('hid');
  }

  update({ travelTime, color }: Vehicle): void {
    if (!this.fit) return;
    const segment = Math.floor(travelTime);
    const { x, y } = this.fit.place(
      placeOn(this.task.race.getCurve(segment), travelTime - segment),
    );
    this.place.style.transform = `translate(${(100 * x) / SIDE}%, ${(100 * y) / SIDE}%)`;
    if (color === this.color) return;
    this.color = color;
    this.marker.src = this.task.urlOf(`img/circulo-${color}.png`);
  }

  private draw(): void {
    const { canvas, road, fit, flag } = this;
    const pen = canvas.getContext('2d');
    if (!pen || !fit) return;
    canvas.width = SIDE; // Clears it, and all that the pen was set to.
    const origin = fit.place({ x: 0, y: 0 });
    pen.translate(origin.x, origin.y);
    pen.rotate(-Math.PI / 2);
    pen.scale(fit.scale, fit.scale);
    pen.lineWidth = Math.max(ROAD_WIDTH, LEAST_WIDTH / fit.scale);
    pen.lineJoin = 'round';

    pen.save();
    Object.assign(pen, { shadowColor: '#003536', shadowBlur: 10, shadowOffsetX: FAR_AWAY });
    pen.lineWidth *= 1.5;
    const shift = FAR_AWAY / fit.scale;
    // The map is turned: to its left is down along y.
    stroke(
      pen,
      road.flatMap(coarse).map(({ x, y }) => ({ x, y: y - shift })),
    );
    pen.restore();

    const [first, last] = [road[0], road.at(-1)!];
    pen.strokeStyle = fadeOut(pen, first.points.at(-1)!, first.points[0]);
    stroke(pen, first.points);
    pen.strokeStyle = ROAD_TONE;
    stroke(pen, road.slice(1, -1).flatMap(coarse));
    pen.strokeStyle = fadeOut(pen, last.points[0], last.points.at(-1)!);
    stroke(pen, last.points);

    const finish = road.find(({ isFinish }) => isFinish);
    if (!finish || !flag.complete || flag.naturalWidth === 0) return;
    const foot = fit.place(finish.points[0]);
    pen.resetTransform();
    pen.translate(foot.x, foot.y);
    pen.rotate((finish.l_angle * Math.PI) / 180);
    pen.scale(FLAG.size, FLAG.size);
    pen.drawImage(flag, FLAG.x, FLAG.y, 32, 32);
  }
}

/** Every third point is enough for a small map. */
const coarse = ({ points }: Segment): Point[] => points.filter((_, i) => i % 3 === 0 || i === 20);

function stroke(pen: CanvasRenderingContext2D, points: readonly Point[]): void {
  pen.beginPath();
  for (const { x, y } of points) pen.lineTo(x, y);
  pen.stroke();
}

function fadeOut(pen: CanvasRenderingContext2D, from: Point, to: Point): CanvasGradient {
  const gradient = pen.createLinearGradient(from.x, from.y, to.x, to.y);
  gradient.addColorStop(0, ROAD_TONE);
  gradient.addColorStop(0.8, NO_TONE);
  return gradient;
}
