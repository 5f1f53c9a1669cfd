import type { Timed } from '#task-framework/core/engine-clock';
import { Emitter } from '#task-framework/core/emitter';
import type { LevelConfig } from '#task-framework/levels/level-file';
import { Board } from './board';
import type { Game } from './game';
import { Grid } from './grid';
import { TUTORIAL_GRID, TUTORIAL_GRID_MOBILE } from './layouts';
import { Panel } from './panel';
import { TargetList } from './targets';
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

/**
 * The flower bed with its panel. It starts the sublevels, and all events of play go through it: "factory:<event>" for
 * the tutorial and the game, "trial:<event>" for the game alone.
 */
export class Factory extends Emitter {
  /** While set, the board takes no taps. */
  uiBlocked = true;
  readonly target = new TargetList();
  readonly grid: Grid;
  readonly boardSprite: Phaser.GameObjects.Image;
  /** Everything beside the bed. */
  readonly panelGroup: Phaser.GameObjects.Container;
  readonly panelSprite: Phaser.GameObjects.Image;
  readonly hintButton: Phaser.GameObjects.Image;
  readonly board: Board;
  readonly panel: Panel;
  /** Whether the last start was one of the tutorial; absent before the first. */
  private wasTutorial?: boolean;
  private hintFade?: Timed;
  private readonly explained = new Set<Subject>();

  constructor(readonly task: Game) {
    super();
    const { scene, game } = task;
    this.grid = new Grid(game!.useDesktopRules ? GRID_SIZE : GRID_SIZE_MOBILE, this.target);
    this.boardSprite = scene.add.image(15, 22, 'atlas_ui', 'board').setOrigin(0);
    this.panelSprite = scene.add.image(1465, 22, 'atlas_ui', 'panel').setOrigin(0);
    this.hintButton = scene.add
      .image(1685, 985, 'atlas_ui', 'hint')
      .setAlpha(0)
      .setInteractive({ cursor: 'pointer' });
    this.hintButton.on('pointerdown', () => {
      if (!this.isBlocked && !task.isTutorial()) this.board.hints.showHint();
    });
    this.panelGroup = scene.add.container(0, 0, [this.panelSprite, this.hintButton]);
    this.panel = new Panel(this);
    this.board = new Board(this);
  }

  get isBlocked(): boolean {
    return this.uiBlocked || this.board.isMoving;
  }

  /** `resetLevel` asks for other tiles and the same targets. */
  startTrial(options: TrialOptions, resetLevel: boolean): void {
    this.uiBlocked = true;
    this.panel.countdown.reset();
    // What a chain still removes counts for the sublevel before.
    this.board.whenAtRest(() => this.begin(options, resetLevel));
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
      if (subject === 'shades') this.send('color', { color });
      else this.send('type', { type: subject });
    }
  }

  private begin(options: TrialOptions, resetLevel: boolean): void {
    const { task, board, panel, grid, target } = this;
    const isTutorial = task.isTutorial();
    const isFirst = this.wasTutorial === undefined;
    const needsNewBoard = resetLevel || this.wasTutorial !== isTutorial;
    this.wasTutorial = isTutorial;

    grid.setData(chancesOf(options), variantsOf(options));
    const { useDesktopRules } = task.game!;
    const tutorialGrid = useDesktopRules ? TUTORIAL_GRID : TUTORIAL_GRID_MOBILE;
    grid.layout = isTutorial ? tutorialGrid : undefined;
    board.setData(options.hints);
    panel.setData(options.duration);
    if (!resetLevel) target.init(options.targets);
    // Phones keep what has been reached.
    else if (useDesktopRules) target.reset();
    if (!isTutorial && !resetLevel) this.showSublevel();

    const onLoaded = () => this.send('start');
    if (isFirst) {
      panel.setTarget(target.currentTarget);
      board.init(onLoaded);
    } else {
      panel.change();
      if (needsNewBoard) board.reset(onLoaded);
      else board.change(onLoaded);
    }
  }

  private showSublevel(): void {
    const { currentSettings, soundLevelUp, soundSublevelUp } = this.task;
    const { level, sublevel } = currentSettings;
    this.panel.showSublevelText(`${level.id}.${sublevel.id}`);
    if (this.board.verdict) (sublevel.id === 0 ? soundLevelUp : soundSublevelUp).play();
  }

  private fadeHintButton(alpha: number, delay = 0): void {
    const { hintButton, board } = this;
    const isOn = alpha === 1;
    if (isOn) hintButton.setInteractive();
    // The next sublevel may begin before the button has faded.
    board.clock.remove(this.hintFade);
    this.hintFade = board.clock.tween(hintButton, { alpha }, FADE_MS, {
      delay,
      onEnd: () => void (isOn || hintButton.disableInteractive()),
    });
  }

  private send(name: string, detail?: object): void {
    this.dispatchEvent(new CustomEvent(`factory:${name}`, { detail }));
  }
}
