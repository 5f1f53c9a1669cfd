import { GAME_EVENTS } from '#task-framework/core/constants';
import { Emitter } from '#task-framework/core/emitter';
import { fadeOut, showMark } from '#task-framework/game/marks';
import { isUpright } from '#task-framework/game/phaser/fit';
import { type StillLayer, addStillLayer } from '#task-framework/game/phaser/still-layer';
import { showPoints } from '#task-framework/game/show-points';
import { CounterBar } from '#task-framework/widgets/counter-bar';
import type { Game } from './game';
import {
  type MahjongTrialOptions,
  type Round,
  type Token,
  judgeBoard,
  newRound,
  shuffle,
  takeHint,
  tapToken,
} from './rules';
import { TokenPicture, measure } from './token';

/** The board leaves room for the counter bar. */
const RAISED_BY = 55;
/** On a page held upright small boards are enlarged, up to so much. The tutorial needs room beside its board. */
const LARGEST = { inPlay: 1.6, inTutorial: 1.32 };
const MARGIN = 30;
/** Above the board, and between it and the counter bar. */
const GAP = 10;
const MARK_MS = 500;
const FADE_MS = 100;
const VERDICT_MS = 700;

/** Those of the trial are for the game, those of the factory lead the tutorial. */
interface MahjongEvents {
  'factory:start': void;
  /** A pair that brings points, and one that doesn't. */
  'factory:trialOk': void;
  'factory:pairOk': void;
  'factory:trialFailed': void;
  'factory:trialReset': void;
  /** A mismatch, or a hint. */
  'trial:ko': void;
  'trial:extraTime': void;
  'trial:completed': void;
  'trial:fail': void;
  /** The board is blocked, and is dealt anew. */
  'trial:reset': void;
  [GAME_EVENTS]: { key: 'success' | 'failure' | 'hint' };
}

/** The table with its tokens. */
export class Factory extends Emitter<MahjongEvents> {
  readonly scoreboard: CounterBar<'hintCount' | 'tilesLeft' | 'freePairs' | 'freeTiles'>;
  round!: Round;
  private options!: MahjongTrialOptions;
  private readonly tokenGroup: StillLayer;
  /** Tokens on their way off the board. */
  private readonly animationGroup: Phaser.GameObjects.Container;
  private readonly pictures = new Map<Token, TokenPicture>();
  /** Of all tokens that were laid out: those left don't move when the page's size changes. */
  private area?: ReturnType<typeof measure>;
  /** Where the player did something last. */
  private lastPlace = { x: 0, y: 0 };

  constructor(private readonly task: Game) {
    super();
    this.scoreboard = new CounterBar(task, {
      side: 'bottom',
      counters: {
        hintCount: 'HINT_COUNT',
        tilesLeft: 'TILES_LEFT',
        freePairs: 'FREE_PAIRS',
        freeTiles: 'FREE_TILES',
      },
      button: { text: 'HINT', onPress: () => this.onPressHint() },
      className: task.skin,
    });
    this.tokenGroup = addStillLayer(task.scene);
    this.animationGroup = task.scene.add.container();
  }

  startTrial(options: MahjongTrialOptions): void {
    const isTutorial = this.task.isTutorial();
    this.options = options;
    this.round = newRound(options, isTutorial);
    this.layOut();
    // The tutorial holds the game at once, and points at tokens.
    if (!isTutorial) for (const picture of this.pictures.values()) picture.land();
    this.emit('factory:start');
  }

  pictureOf(token: Token): Phaser.GameObjects.Image {
    return this.pictures.get(token)!.picture;
  }

  /** Points rise or sink where they were made. */
  showGain(points: number): void {
    showPoints(this.task, points, this.lastPlace.x, this.lastPlace.y);
  }

  private layOut(): void {
    const { tokens, freePairs } = this.round;
    for (const picture of this.pictures.values()) picture.destroy();
    this.pictures.clear();
    const { redraw } = this.tokenGroup;
    for (const token of tokens) {
      const onPressed = () => this.onInputDownToken(token);
      const picture = new TokenPicture(this.task, token, onPressed, redraw);
      this.pictures.set(token, picture);
    }
    const highest = tokens.at(-1)?.layer ?? 0;
    for (let layer = 0; layer <= highest; layer++) {
      const onLayer = [...this.pictures.values()].filter(({ token }) => token.layer === layer);
      // Shadows fall on what lies below.
      this.tokenGroup.add(onLayer.map(({ shadow }) => shadow));
      this.tokenGroup.add(onLayer.map(({ picture }) => picture));
    }
    this.area = measure(tokens);
    this.centre();
    this.update();
    if (freePairs.length === 0) this.endTrial('trial:fail');
  }

  /** Lays the board into the middle of the table, which may have another size now. */
  centre(): void {
    const { area } = this;
    if (!area) return;
    const { width, height } = this.task.game!.world;
    const enlarged = this.task.isTutorial() ? LARGEST.inTutorial : LARGEST.inPlay;
    const largest = isUpright({ width, height }) ? enlarged : 1;
    const free = height - Math.max(2 * RAISED_BY, this.barHeight);
    const across = (width - 2 * MARGIN) / area.width;
    const down = (free - 2 * GAP) / area.height;
    const scale = Math.min(largest, across, down);
    for (const group of [this.tokenGroup, this.animationGroup]) {
      group.setScale(scale).setPosition(width / 2 - scale * area.x, free / 2 - scale * area.y);
    }
    this.tokenGroup.redraw();
  }

  /** What the counter bar takes of the table's lower edge. Its letters don't shrink with the table. */
  private get barHeight(): number {
    const { task, scoreboard } = this;
    const { top } = scoreboard.button!.closest('ul')!.getBoundingClientRect();
    return (task.getCanvas()!.getBoundingClientRect().bottom - top) * task.view!.pixels.y;
  }

  /** Shows the round as it is now. */
  private update(): void {
    const { tokens, tokenSelected, freePairs, hintCount } = this.round;
    for (const [token, picture] of this.pictures) picture.update(token === tokenSelected);
    this.tokenGroup.redraw();
    this.scoreboard.show({
      hintCount,
      tilesLeft: tokens.length,
      freePairs: freePairs.length,
      freeTiles: tokens.filter(({ isFree }) => isFree).length,
    });
    const isHinting = [...this.pictures.values()].some(({ isHinted }) => isHinted);
    this.scoreboard.button!.disabled = isHinting || hintCount === 0 || this.task.isTutorial();
  }

  private onInputDownToken(token: Token): void {
    const { task, round } = this;
    const { tokenSelected } = round;
    const tap = tapToken(round, token);
    if (tap === 'ignored') return;
    this.lastPlace = this.placeOf(token);
    (tap === 'unselected' ? task.soundUnselect : task.soundSelect).play();
    if (tap === 'matched') this.removeTokens([token, tokenSelected!]);
    this.update();
    if (tap === 'matched') this.onPairRemoved();
    if (tap === 'mismatched') {
      task.soundError.play();
      this.emit('trial:ko');
      this.emit(GAME_EVENTS, { key: 'failure' });
    }
  }

  private removeTokens(pair: readonly Token[]): void {
    for (const token of pair) {
      this.pictures.get(token)?.leave(this.animationGroup);
      this.pictures.delete(token);
    }
  }

  private onPairRemoved(): void {
    const { task, round, options } = this;
    const { correctsCount } = round;
    task.soundCorrect.play();
    this.emit(GAME_EVENTS, { key: 'success' });
    const isPaid = correctsCount % options.pairsPerPoints === 0;
    this.emit(isPaid ? 'factory:trialOk' : 'factory:pairOk');
    if (correctsCount % options.extraTimeChain === 0) this.emit('trial:extraTime');

    const verdict = judgeBoard(round, options);
    if (verdict === 'cleared') this.endTrial('trial:completed');
    if (verdict === 'abandoned') this.endTrial('trial:fail');
    if (verdict === 'blocked') {
      this.emit('trial:reset');
      this.shuffle();
    }
  }

  /** Each token comes from where one with its face was. */
  private shuffle(): void {
    const { tokenGroup } = this;
    const places = [...this.pictures.values()].map(({ token, picture }) => ({
      face: token.face,
      x: tokenGroup.x + tokenGroup.scale * picture.x,
      y: tokenGroup.y + tokenGroup.scale * picture.y,
    }));
    shuffle(this.round);
    this.layOut();
    for (const [{ face }, picture] of this.pictures) {
      const from = places.find((place) => place.face === face)!;
      places.splice(places.indexOf(from), 1);
      const { x, y, scale } = tokenGroup;
      picture.glideFrom((from.x - x) / scale, (from.y - y) / scale);
    }
  }

  private onPressHint(): void {
    // The button lies in the page, and doesn't stand still with the game.
    if (this.task.stage?.isPaused) return;
    const pair = takeHint(this.round);
    if (!pair) return;
    this.task.soundHint.play();
    for (const token of pair) this.pictures.get(token)!.hint(() => this.update());
    this.lastPlace = this.placeOf(pair[0]);
    this.update();
    this.emit('trial:ko');
    this.emit(GAME_EVENTS, { key: 'hint' });
  }

  private endTrial(name: 'trial:completed' | 'trial:fail'): void {
    this.showVerdict(name === 'trial:completed');
    this.task.trial.after(VERDICT_MS, () => this.emit(name));
  }

  private showVerdict(isRight: boolean): void {
    const { scene, engineClock, game } = this.task;
    const { width, height } = game!.world;
    const mark = scene.add.image(width / 2, height / 2, 'atlas');
    showMark(engineClock, mark, isRight);
    fadeOut(engineClock, mark, FADE_MS, MARK_MS);
  }

  private placeOf(token: Token) {
    const { centerX: x, centerY: y } = this.pictureOf(token).getBounds();
    return { x, y };
  }
}
