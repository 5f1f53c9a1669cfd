/*
 * Runs one maze at a time: it builds the map and the penguin, passes on directions from keys and
 * swipes, fits camera and widgets to the page, and starts over when time or moves run out. create
 * has to run before startTrial, since reset uses the widgets made there, and levelOptions must be
 * set by then too. startTrial settles the points and calls reset, which tears down the old maze
 * and builds the next. Between mazes moveLevel covers the change with snow.
 */
import { TIMER_REASONS } from '#task-framework/core/constants';
import { AbstractFactory } from '#task-framework/game/board';
import type { TrialBoard } from '#task-framework/game/trial-board';
import { Button } from '#task-framework/widgets/button';
import { addStyleSheet } from '#task-framework/widgets/style-sheet';
import { Transition } from '#task-framework/widgets/transition';
import { Countdown } from './countdown';
import { css } from './custom.css';
import type { Game } from './game';
import type { Direction } from './grid';
import type { MazeOptions } from './maze';
import { Penguin } from './penguin';
import { PenguinMap, TILE_SIZE } from './penguin-map';

addStyleSheet('custom', css);

export interface TrialOptions extends MazeOptions {
  readonly numbermovements: boolean;
  readonly time: boolean;
}

const TRANSITION_MS = 2500;
/**
 * levels.test.ts has its own copy of this number and checks the mazes against it, so both must
 * change together.
 */
const MS_PER_CELL = 750;
const SHORTEST_SWIPE = 75;
const FULL_WIDTH = 1100;
/** On a phone held upright a finger still meets a widget of this scale. */
const LEAST_SCALE = 0.7;

/**
 * When several keys are held, updateTrial takes the first in this order: up, left, down, right.
 */
const ARROW_KEYS: readonly (Direction & { code: number })[] = [
  { code: 38, x: 0, y: -1 },
  { code: 37, x: -1, y: 0 },
  { code: 40, x: 0, y: 1 },
  { code: 39, x: 1, y: 0 },
];

/** Turns keys and swipes into slides, and leads from maze to maze. It tells of what happens as "factory:<event>". */
export class Factory extends AbstractFactory implements TrialBoard {
  levelOptions!: TrialOptions;
  player!: Penguin;
  current_map?: PenguinMap;
  reload_button!: Button;
  timer!: Countdown;
  /** The snow between two mazes is falling: nobody can move. */
  is_transition = false;
  private transition!: Transition;

  constructor(private readonly task: Game) {
    super(task.game);
    let from = { x: 0, y: 0 };
    task.scene.input.on('pointerdown', ({ x, y }: Phaser.Input.Pointer) => (from = { x, y }));
    task.scene.input.on('pointerup', ({ x, y }: Phaser.Input.Pointer) =>
      this.swipe(x - from.x, y - from.y),
    );
  }

  create(): void {
    const { task } = this;
    this.transition = new Transition(task, {
      id: 'transition',
      parent: document.body,
      resizable: false,
      size: { width: '100%', height: '100%' },
      num_particles: 35,
      particle: {
        width: 512,
        height: 512,
        src: task.urlOf('img/gameImages/snowflake.png'),
        scale: 1.5,
        scale_bias: 0.1,
        delay: 1500,
        speed: { x: 0, y: 0.8 },
      },
      onStart: () => {
        task.snowflakes.play({ loop: true });
        this.timer.stop();
        this.is_transition = true;
      },
      onFinish: () => {
        task.snowflakes.stop();
        this.is_transition = false;
        this.player.disable(false);
      },
    });
    this.reload_button = new Button(task, {
      theme: 'white',
      id: 'reload-level',
      className: 'hid',
      position: { x: '25px', y: '25px' },
      anchor: { x: 0, y: 0 },
      size: { width: '70px', height: '70px' },
      icon: { default: 'reload', basePath: task.urlOf('img') },
      onMouseDown: () => {
        if (!task.isTutorial()) this.reload();
      },
    });
    this.timer = new Countdown(task, () => this.reload());
  }

  startTrial(): void {
    const { task } = this;
    if (task.tutorial.tutorialEnded) {
      task.tutorial.tutorialEnded = false;
      // This has to come before points_accumulated is cleared below. The score doesn't fall below
      // 0: a score of 5 less 8 points becomes 0.
      task.levels.setScore(Math.max(0, task.levels.getScore() - task.points_accumulated));
    }
    if (!task.isTutorial()) task.points_accumulated = 0;
    this.reset();
  }

  /** Builds the maze anew. The same options give the same one. */
  reset(): void {
    const { task, levelOptions, reload_button, timer } = this;
    // Goes first, because it empties task.trial, where the coins of the new map start their
    // tweens.
    this.destroy();
    const map = (this.current_map = new PenguinMap(this, task, levelOptions));
    this.player = new Penguin(this, task, map);
    this.player.disable(false);
    const announce = (name: string, element?: object) => {
      if (element) this.send(name, { element });
    };
    announce('directioner', map.directioners[0]);
    announce('teleport', map.teleports[0]);
    announce('coin', map.coins[0]?.picture);

    this.player.max_movements(levelOptions.numbermovements ? map.maze.maximum_movements : -1);
    if (levelOptions.numbermovements) announce('maxmovements', this.player.group);
    reload_button.show();
    if (levelOptions.time) {
      timer.show();
      // 40 cells to clean give 40 × 750 = 30000 ms. The count is read while the maze is still
      // untouched.
      timer.start(MS_PER_CELL * map.maze.uncleaned);
      this.send('timer');
    } else {
      timer.hide();
    }
    this.resize();
  }

  destroy(): void {
    this.task.trial.removeAll();
    this.current_map?.destroy();
    this.player?.destroy();
    // Until reset sets a new map, this makes move_penguin, reload and zoom return at once, so keys
    // and swipes don't reach the destroyed penguin.
    this.current_map = undefined;
  }

  /** Gives the player the same maze again, and takes back its points. */
  reload(): void {
    const { task, current_map } = this;
    if (task.moving_level || this.is_transition || !current_map) return;
    const { all_2_clean, uncleaned } = current_map.maze;
    // A finished maze isn't given again, even if the time runs out just then.
    if (uncleaned === 0) return;
    // Goes out before startTrial clears points_accumulated, so a listener can still take the
    // points back.
    this.send('reload', { cleaned: all_2_clean - uncleaned });
    task.pause(TIMER_REASONS.GAME, false, true);
    this.moveLevel(() => {
      task.resume(TIMER_REASONS.GAME);
      this.startTrial();
    });
  }

  /** Lets snow fall over the maze, and calls back when nothing of it can be seen any more. */
  moveLevel(callback: () => void): void {
    this.transition.shoot();
    this.reload_button.hide();
    this.timer.hide();
    this.player.disable(true);
    this.task.trial.after(TRANSITION_MS, callback);
  }

  /** Who has no moves left begins anew, but keeps the points. */
  onMovesUsedUp(): void {
    // During the snow a restart would empty task.trial, and with it the callback that moveLevel
    // has waiting there.
    if (this.current_map!.maze.uncleaned > 0 && !this.is_transition) this.startTrial();
  }

  updateTrial(dt: number): void {
    const { keys } = this.task;
    const held = ARROW_KEYS.find(({ code }) => keys.isHeld(code));
    if (held) this.move_penguin(held);
    this.transition.update(dt);
  }

  resize(): void {
    const { task } = this;
    if (!task.has_init_game) return;
    this.zoom();
    const scale = widgetScale(task);
    this.reload_button.setPosition('25px', `${task.paddings.top}px + 15px`);
    this.reload_button.resize(scale).recalc();
    this.timer.resize(scale);
    if (task.isTutorial()) task.tutorial.resizeKeys();
  }

  send(name: string, detail?: object): void {
    this.dispatchEvent(new CustomEvent(`factory:${name}`, { detail }));
  }

  private move_penguin(direction: Direction): void {
    const { player, current_map } = this;
    if (!current_map || player.isDisabled()) return;
    player.move(current_map.maze.slide_2_wall(direction, player.cell).path);
  }

  private swipe(dx: number, dy: number): void {
    if (Math.hypot(dx, dy) < SHORTEST_SWIPE) return;
    // Moves of 60 across and -50 down make 78.1, enough for a swipe, and send the penguin right.
    // Equal parts count as up or down.
    const isAcross = Math.abs(dx) > Math.abs(dy);
    this.move_penguin(isAcross ? { x: Math.sign(dx), y: 0 } : { x: 0, y: Math.sign(dy) });
  }

  /** Shows the whole maze in the middle of what the host leaves free. */
  private zoom(): void {
    const { task, current_map } = this;
    const camera = task.getCamera();
    if (!current_map || !camera || !task.view) return;
    const { left, top, width, height } = current_map.maze.extent;
    const { pixels } = task.view;
    const mapWidth = TILE_SIZE * width;
    const mapHeight = TILE_SIZE * height;
    // Leaves a margin: a tenth where the maze has to shrink, a fifth otherwise. From a size of
    // 1.25 on, the cap of 1 holds.
    const fit = (size: number) => (size < 1 ? 0.9 * size : 0.8 * size);
    const zoom = Math.min(
      1,
      fit((camera.width - task.paddings.right * pixels.x) / (mapWidth + TILE_SIZE)),
      fit((camera.height - task.paddings.top * pixels.y) / (mapHeight + TILE_SIZE)),
    );
    // Half a tile takes whole pixels: otherwise its neighbours shine through at its edges.
    const half = TILE_SIZE / 2;
    // Rounded down, so the maze still fits. If half a tile were 64 units, a zoom of 0.7 would
    // become 44 / 64 = 0.6875.
    camera.setZoom(Math.floor(half * zoom) / half);
    const insets = task._getWorldPaddings()!;
    // Column 1 begins at world x 0, hence the - 1. Half the right inset moves the view right and
    // half the top inset moves it up, so the maze sits to the left of and below what is covered.
    camera.centerOn(
      (left - 1) * TILE_SIZE + (mapWidth + insets.right) / 2,
      (top - 1) * TILE_SIZE + (mapHeight - insets.top) / 2,
    );
  }
}

/** How large the widgets over the pond are. */
export function widgetScale(task: Game): number {
  // 550px gives 0.5, raised to 0.7; 880px gives 0.8; from 1100px on it stays 1.
  const share = task.getHTMLContainer()!.clientWidth / FULL_WIDTH;
  return Math.min(Math.max(share, LEAST_SCALE), 1);
}
