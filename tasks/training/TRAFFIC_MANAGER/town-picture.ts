/*
 * Paints the scenery, roads, rails, crossings and light housings of a town on a canvas that lies
 * behind the engine's. `draw` does it all in one go, and what is painted later covers what came
 * before. Every picture is cut from the engine's atlas by `put`, so the atlas must be loaded
 * first. Nothing is painted again by itself: after a change of the town's shift or of the view,
 * `draw` has to be called once more.
 */
import { AssetNames } from './asset-names';
import type { Game } from './game';
import { positionArrow } from './lights';
import { DESIGN, type Town } from './town';
import type { TownView } from './town-view';

const SCALE = 0.8;
const ROAD_SCALE = 0.801;
const BUILDING_SCALE = 0.81;
const TREE_SCALE = 0.6;
/** Between two tiles of a road or rail. */
const PITCH = 44;

interface Look {
  scaleX?: number;
  scaleY?: number;
  /** By a quarter turn. */
  isTurned?: boolean;
}

/**
 * All of a town that stands still, drawn once on a canvas of its own behind that of the engine: there it would be
 * painted anew in every frame.
 */
export class TownPicture {
  private readonly canvas = document.createElement('canvas');
  private readonly context = this.canvas.getContext('2d')!;

  constructor(private readonly task: Game) {
    this.canvas.style.position = 'absolute';
    const frame = document.createElement('div');
    // Whoever looks for the task's canvas must find only the engine's.
    frame.attachShadow({ mode: 'closed' }).append(this.canvas);
    // The engine's canvas has to be in the page already, since the frame is put right before it.
    const front = task.getCanvas()!;
    front.before(frame);
    // Both canvases are positioned now, so the later one in the page is painted on top. Without
    // this the picture would cover the engine's.
    front.style.position = 'relative';
  }

  draw(town: Town, view: TownView): void {
    const { canvas, context, task } = this;
    // The canvas is cleared by its new size. The page stretches it, so that tiles keep whole pixels.
    if (view.isTurned) {
      Object.assign(canvas, { width: DESIGN.height, height: DESIGN.width });
      // Maps x, y to y, 1920 - x: the town's left end comes to the bottom. It has to follow the
      // new size, which resets the transform; for a town that isn't turned, that reset is all it
      // takes.
      context.setTransform(0, -1, 1, 0, 0, DESIGN.width);
    } else {
      Object.assign(canvas, task.designSize);
    }
    this.drawBackground(town, view);
    this.drawWays(town, view);
    // Painted over the plain tiles of the roads and rails that meet there.
    this.drawCrossings(town);
    this.drawLights(town, view);
    // Takes over the place and size that the engine's canvas has at this moment, so that both lie
    // exactly on each other.
    const { width, height, marginLeft, marginTop } = task.getCanvas()!.style;
    Object.assign(canvas.style, { width, height, marginLeft, marginTop });
  }

  private drawBackground({ layout, shift }: Town, { ratio }: TownView): void {
    const { trees, buildings } = layout.background;
    for (const { x, y, scale } of trees) {
      // Only the width is narrowed by `ratio`, because the page stretches the town along x.
      const scaleY = TREE_SCALE * scale;
      const look = { scaleX: scaleY * ratio, scaleY };
      this.put(AssetNames.getTreeName(), x + shift.x, y + shift.y, look);
    }
    for (const { type, x, y } of buildings) {
      const look = { scaleX: BUILDING_SCALE * ratio, scaleY: BUILDING_SCALE };
      this.put(AssetNames.getBuildingName(type), x + shift.x, y + shift.y, look);
    }
  }

  private drawWays({ layout, shift, world }: Town, { roadStep }: TownView): void {
    const { width, height } = world;
    const drawWay = (name: string, isVertical: boolean, position: number, scale: number) => {
      // The shift moves a way sideways only. Along it the tiles still start at the very edge, so
      // no gap opens there.
      const across = position + shift[isVertical ? 'x' : 'y'];
      // With the three road steps this gives 44, 33 or 22, always whole pixels.
      const pitch = PITCH * roadStep;
      // `scaleX` works along the way in both directions, as `put` turns the picture before scaling
      // it.
      const look = { scaleX: scale * roadStep, scaleY: scale, isTurned: isVertical };
      // Goes on while a tile's near edge is still inside. For a width of 1920 and a pitch of 44
      // these are 44 tiles, the last centred at 1914 and reaching over the edge.
      for (
        let along = pitch / 2;
        along - pitch / 2 < (isVertical ? height : width);
        along += pitch
      ) {
        this.put(name, isVertical ? across : along, isVertical ? along : across, look);
      }
    };
    for (const { orientation, position, lanes } of layout.roads) {
      const name = AssetNames.getRoadName(lanes.length);
      drawWay(name, orientation === 'vertical', position, ROAD_SCALE);
    }
    for (const { orientation, position } of layout.rails) {
      drawWay(AssetNames.getRailName(), orientation === 'vertical', position, SCALE);
    }
  }

  private drawCrossings({ layout, shift }: Town): void {
    const { roads, rails } = layout;
    const verticals = roads.filter(({ orientation }) => orientation === 'vertical');
    const horizontals = roads.filter(({ orientation }) => orientation === 'horizontal');
    for (const { position: x, lanes: down } of verticals) {
      // Roads run through the whole town, so each vertical one meets each horizontal one.
      for (const { position: y, lanes: across } of horizontals) {
        const name = AssetNames.getCrossroadName(down.length, across.length);
        // With 1 lane down and 2 across the picture is turned; with 2 down and 1 across, or equal
        // numbers, it is not.
        this.put(name, x + shift.x, y + shift.y, { isTurned: down.length < across.length });
      }
    }
    for (const { orientation, position } of rails) {
      const isVertical = orientation === 'vertical';
      // A rail is crossed only by roads of the other orientation.
      for (const road of isVertical ? horizontals : verticals) {
        const [x, y] = isVertical ? [position, road.position] : [road.position, position];
        const name = AssetNames.getCrossrailName(road.lanes.length);
        this.put(name, x + shift.x, y + shift.y, { isTurned: !isVertical });
      }
    }
  }

  /** The housings with their arrows; the lamps change in play. */
  private drawLights({ trafficLights }: Town, { ratio }: TownView): void {
    const { context } = this;
    const look = { scaleX: SCALE * ratio, scaleY: SCALE * ratio };
    // No shift is added here: `placeTown` has already worked it into `x` and `y` of the lights.
    for (const { x, y, config } of trafficLights) {
      const arrow = positionArrow(config);
      const name = AssetNames.getTrafficLightArrowName();
      context.save();
      // The arrow's offset shrinks with the housing, else it would drift away from it. The housing
      // is painted afterwards and covers what overlaps.
      context.translate(x + arrow.x * look.scaleX, y + arrow.y * look.scaleY);
      context.rotate((arrow.angle * Math.PI) / 180);
      // It turns about a point near its tip.
      this.put(name, 0, -0.4 * this.frame(name).realHeight * look.scaleY, look);
      context.restore();
      this.put(AssetNames.getTrafficLightName(config.orientation), x, y, look);
    }
  }

  private frame(name: string): Phaser.Textures.Frame {
    return this.task.scene.textures.getFrame('atlas', name);
  }

  private put(
    name: string,
    x: number,
    y: number,
    { scaleX = SCALE, scaleY = SCALE, isTurned = false }: Look = {},
  ): void {
    const { context } = this;
    const frame = this.frame(name);
    const { cutX, cutY, cutWidth, cutHeight } = frame;
    // Saving and restoring keeps the transform of the whole canvas, which a turned town depends
    // on, for the next picture.
    context.save();
    context.translate(x, y);
    if (isTurned) context.rotate(Math.PI / 2);
    context.scale(scaleX, scaleY);
    // The atlas holds frames without their empty borders. `frame.x` and `frame.y` give back what
    // was trimmed, so the full picture is centred: at a real width of 100 with 10 trimmed on the
    // left, painting starts at -40.
    context.drawImage(
      frame.source.image as CanvasImageSource,
      cutX,
      cutY,
      cutWidth,
      cutHeight,
      frame.x - frame.realWidth / 2,
      frame.y - frame.realHeight / 2,
      cutWidth,
      cutHeight,
    );
    context.restore();
  }
}
