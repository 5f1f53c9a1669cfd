import type { Timed } from '#task-framework/core/engine-clock';
import { Emitter } from '#task-framework/core/emitter';
import { placeParts } from '#task-framework/game/phaser/fit';
import { type StillLayer, addStillLayer } from '#task-framework/game/phaser/still-layer';
import type { LevelConfig } from '#task-framework/levels/level-file';
import { Bed } from './bed';
import type { Game } from './game';
import { Grid } from './grid';
import type { Color, GridItem } from './items';
import { panelScaleOn, partsOn } from './layout';
import { TUTORIAL_GRID, TUTORIAL_GRID_MOBILE } from './layouts';
import { Panel } from './panel';
import { type Target, TargetList } from './targets';
import type { Tile } from './tile';
import {
  GRID_SIZE,
  GRID_SIZE_MOBILE,
  type Subject,
  type TrialOptions,
  chancesOf,
  newsAt,
  variantsOf,
} from './trial';

const FADE_MS = 300;
/** Where the panel is drawn, for one that begins at `left`. */
const PANEL = { left: 1455, x: 1465, y: 22 };

interface Items {
  items: readonly GridItem[];
}

/** What happens in play. Those of the factory lead the tutorial, too. */
interface GardenEvents {
  'factory:start': void;
  /** The player has made a line, and all that came of it is over. An aimless one had nothing of the target. */
  'factory:twist': { isAimless: boolean };
  'factory:chain': { number: number };
  /** A new hint. Without a tile there is no move left. */
  'factory:hint': { hint?: Tile };
  /** The target, or the help for it, was pressed. */
  'factory:click': { target: Target };
  /** Something lies there for the first time. */
  'factory:type': { type: Exclude<Subject, 'shades'> };
  'factory:color': { color: Color };
  'factory:explosion': Items & { isHyper?: boolean };
  'factory:completed': { isCorrect: boolean };
  'trial:implosion': Items;
  /** They have become something else. */
  'trial:created': Items;
}

/** The flower bed with its panel. It starts the sublevels, and all events of play go through it. */
export class Factory extends Emitter<GardenEvents> {
  /** While set, the board takes no taps. */
  uiBlocked = true;
  readonly target = new TargetList();
  readonly grid: Grid;
  /** The wood of the bed and of the panel. */
  readonly ground: StillLayer;
  /** Everything beside the bed. */
  readonly panelGroup: Phaser.GameObjects.Container;
  readonly panelSprite: Phaser.GameObjects.Image;
  readonly hintButton: Phaser.GameObjects.Image;
  readonly bed: Bed;
  readonly panel: Panel;
  /** Whether the last start was one of the tutorial; absent before the first. */
  private wasTutorial?: boolean;
  private hintFade?: Timed;
  private readonly explained = new Set<Subject>();

  constructor(readonly task: Game) {
    super();
    const { scene, game } = task;
    this.grid = new Grid(game!.useDesktopRules ? GRID_SIZE : GRID_SIZE_MOBILE, this.target);
    this.ground = addStillLayer(scene);
    this.panelSprite = scene.add.image(PANEL.x, PANEL.y, 'atlas_ui', 'panel').setOrigin(0);
    this.ground.add(this.panelSprite);
    this.hintButton = scene.add
      .image(1685, 985, 'atlas_ui', 'hint')
      .setAlpha(0)
      .setInteractive({
        cursor: 'pointer',
        // Higher than the picture, for fingers.
        hitArea: new Phaser.Geom.Rectangle(0, -15, 300, 145),
        hitAreaCallback: Phaser.Geom.Rectangle.Contains,
      });
    this.hintButton.on('pointerdown', () => {
      if (!this.isBlocked && !task.isTutorial()) this.bed.hints.showHint();
    });
    this.panelGroup = scene.add.container(0, 0, this.hintButton);
    this.panel = new Panel(this);
    this.bed = new Bed(this);
  }

  get isBlocked(): boolean {
    return this.uiBlocked || this.bed.isMoving;
  }

  /** `resetLevel` asks for other tiles and the same targets. */
  startTrial(options: TrialOptions, resetLevel: boolean): void {
    this.uiBlocked = true;
    this.panel.countdown.reset();
    // What a chain still removes counts for the sublevel before.
    this.bed.whenAtRest(() => this.begin(options, resetLevel));
  }

  layOut(): void {
    const { world } = this.task.game!;
    const { board, panel } = placeParts(world, partsOn(world));
    const scale = panelScaleOn(world);
    this.bed.moveTo(board);
    const left = panel.x - scale * PANEL.left;
    this.panelGroup.setScale(scale).setPosition(left, panel.y);
    this.panelSprite.setScale(scale);
    this.panelSprite.setPosition(left + scale * PANEL.x, panel.y + scale * PANEL.y);
    this.ground.redraw();
  }

  animateHintButton(): void {
    this.fadeHintButton(1);
  }

  /** No hints are left. */
  dimHintButton(): void {
    this.fadeHintButton(0.5, 500);
  }

  /** Explains what lies on the board for the first time. */
  announceNews(): void {
    const { task, grid } = this;
    if (task.isTutorial()) return;
    const news = newsAt(task.levels.settings as LevelConfig, task.levels);
    for (const subject of news) {
      const color = grid.checkForVariants();
      const isThere = subject === 'shades' ? color : grid.checkForType(subject);
      if (!isThere || this.explained.has(subject)) continue;
      this.explained.add(subject);
      if (subject === 'shades') this.emit('factory:color', { color });
      else this.emit('factory:type', { type: subject });
    }
  }

  private begin(options: TrialOptions, resetLevel: boolean): void {
    const { task, bed, panel, grid, target } = this;
    const isTutorial = task.isTutorial();
    const isFirst = this.wasTutorial === undefined;
    const needsNewBoard = resetLevel || this.wasTutorial !== isTutorial;
    this.wasTutorial = isTutorial;

    grid.setData(chancesOf(options), variantsOf(options));
    const { useDesktopRules } = task.game!;
    const tutorialGrid = useDesktopRules ? TUTORIAL_GRID : TUTORIAL_GRID_MOBILE;
    grid.layout = isTutorial ? tutorialGrid : undefined;
    bed.setData(options.hints);
    panel.setData(options.duration);
    if (!resetLevel) target.init(options.targets);
    // Phones keep what has been reached.
    else if (useDesktopRules) target.reset();
    if (!isTutorial && !resetLevel) this.showSublevel();

    const onLoaded = () => this.emit('factory:start');
    if (isFirst) {
      panel.setTarget(target.currentTarget);
      bed.init(onLoaded);
    } else {
      panel.change();
      if (needsNewBoard) bed.reset(onLoaded);
      else bed.change(onLoaded);
    }
  }

  private showSublevel(): void {
    const { currentSettings, soundLevelUp, soundSublevelUp } = this.task;
    const { level, sublevel } = currentSettings;
    this.panel.showSublevelText(`${level.id}.${sublevel.id}`);
    if (this.bed.verdict) (sublevel.id === 0 ? soundLevelUp : soundSublevelUp).play();
  }

  private fadeHintButton(alpha: number, delay = 0): void {
    const { hintButton, bed } = this;
    const isOn = alpha === 1;
    if (isOn) hintButton.setInteractive();
    // The next sublevel may begin before the button has faded.
    bed.clock.remove(this.hintFade);
    this.hintFade = bed.clock.tween(hintButton, { alpha }, FADE_MS, {
      delay,
      onEnd: () => void (isOn || hintButton.disableInteractive()),
    });
  }
}
