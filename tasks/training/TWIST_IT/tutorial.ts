/*
 * Runs the guided introduction of the game and, once that is over, explains new things as they
 * turn up. The create method queues an opening message, tooltips on the panel and two guided
 * moves, then adds listeners for factory events that answer with popups and tooltips. The guided
 * moves hide the tiles that play no part in them, and onEnd shows all tiles again. Most listeners
 * stay quiet while task.isTutorial() holds; the one for a click on a target answers at any time.
 */
import { findText, getText } from '#task-framework/core/texts';
import { TIMER_REASONS } from '#task-framework/core/constants';
import type { Side } from '#task-framework/tutorials/placing';
import { byShape } from '#task-framework/tutorials/popup-options';
import { QuorvTutorial } from '#task-framework/tutorials/tutorial';
import { addStyleSheet } from '#task-framework/widgets/style-sheet';
import { type Move, findMove } from './demonstration';
import type { Game } from './game';
import { css } from './how-to.css';
import {
  type BaseColor,
  type Color,
  type GridItem,
  ITEM_TYPES,
  type ItemType,
  getVariant,
} from './items';
import type { Target } from './targets';
import type { Tile } from './tile';

addStyleSheet('how-to', css);

const TUTORIAL_TOGGLE_TILE_TIME = 500;
/** Over the panel: the tiles that it speaks of may lie anywhere on the bed. */
const BESIDE_THE_BED = {
  position: { x: byShape('100% - 10px', '50% + 6.5em'), y: byShape('10px', '60%') },
  anchor: { x: 1, y: 0 },
  style: { maxWidth: '13em' },
};

/**
 * The title completes the text key of the heading, and each number in body completes a
 * TEXT_MINI_TUTORIAL_ key that becomes one paragraph.
 */
interface HowTo {
  title: string;
  body: number[];
  video: string;
}
/**
 * Kept outside HOW_TO because colour is no item type. It also serves as the fallback for a type
 * without an entry.
 */
const HOW_TO_COLOR: HowTo = { title: 'COLOR', body: [4], video: 'level4' };
const HOW_TO: Partial<Record<ItemType, HowTo>> = {
  [ITEM_TYPES.NORMAL]: { title: 'NORMAL', body: [1, 2, 3], video: 'level1_a' },
  [ITEM_TYPES.ICE]: { title: 'ICE', body: [5], video: 'level2' },
  [ITEM_TYPES.METAL]: { title: 'METAL', body: [6], video: 'level3' },
  [ITEM_TYPES.DIAMOND]: { title: 'DIAMOND', body: [7, 8], video: 'level8_a' },
};

/**
 * The listener for 'type' destructures its entry without a check, so a type that this event
 * reports must have one here.
 */
const NOTICES: Partial<Record<ItemType, { text: string; name: string }>> = {
  [ITEM_TYPES.ICE]: { text: 'TEXT_DURINGTHEGAME_1', name: 'TEXT_TOOLTIP_ICE' },
  [ITEM_TYPES.METAL]: { text: 'TEXT_DURINGTHEGAME_2', name: 'TEXT_TOOLTIP_METAL' },
  [ITEM_TYPES.DIAMOND]: { text: 'TEXT_DURINGTHEGAME_3', name: 'TEXT_TOOLTIP_DIAMOND' },
};

/** The tooltip may not cover the tile that belongs into the gap. */
function sideAwayFrom({ gap, swap }: Move): Side {
  if (swap.y === gap.y) return swap.x > gap.x ? 'right' : 'left';
  return swap.y > gap.y ? 'bottom' : 'top';
}

/** Two guided moves, and later a word on whatever is new. */
export class Tutorial extends QuorvTutorial<Game> {
  override create(): void {
    const { factory } = this;
    const { panel } = factory;
    this.addSteps([
      {
        on: 'start',
        delayMs: 600,
        explain: 'TEXT_INTERACTIVE_TUTORIAL_1',
      },
      {
        show: [
          {
            // A function, so the clock is looked up when the step asks for it and not while create
            // is still running.
            at: () => panel.countdown.clock,
            key: 'TEXT_TOOLTIP_TIMER',
            side: 'right',
            className: 'hid bounce',
          },
          {
            at: () => panel.targetItem,
            key: 'TEXT_TARGET',
            side: 'right',
            className: 'hid bounce',
          },
        ],
        forMs: 3000,
      },
    ]);
    // Two separate steps, one for a move of length 3 and then one of length 4. Each closure keeps
    // its own length.
    for (const length of [3, 4]) {
      this.addStep({
        restriction: { factoryEvent: 'twist', condition: () => true },
        delay: { wrong: TUTORIAL_TOGGLE_TILE_TIME, callback: 300 },
        // The condition above accepts each twist, so it is playTiles, by leaving the tiles of one
        // move on show, that narrows the choice.
        wrong: () => this.playTiles(length),
        callback: () => this.next(),
      });
    }
    // The player does what the messages ask for. In play there is only the reminder of the target then.
    factory.on('trial:implosion', () => this.clear());
    factory.on('factory:explosion', () => this.clear());
    this.addNotices();
  }

  override onEnd(): void {
    for (const tile of this.tiles) tile.tutorialShow();
  }

  private addNotices(): void {
    const { factory, task } = this;
    // Wraps addStep so that a listener gets the typed detail and not the whole event. By default
    // it fires repeatedly and only outside the tutorial. Passing a `when` replaces that default
    // entirely, so a listener that must stay quiet in the tutorial has to repeat the check.
    const on = <Detail>(
      factoryEvent: 'click' | 'twist' | 'type' | 'hint' | 'color',
      callback: (detail: Detail) => void,
      { once = false, when = (_detail: Detail) => !task.isTutorial() } = {},
    ) =>
      this.addStep({
        restriction: {
          factoryEvent,
          middle: true,
          once,
          condition: ({ detail }: CustomEvent<Detail>) => when(detail),
        },
        callback: (event) => callback((event as CustomEvent<Detail>).detail),
      });

    on<{ target: Target }>('click', ({ target }) => this.showHowTo(target), { when: () => true });
    on<{ isAimless: boolean }>('twist', () => this.remindOfTarget(), {
      once: true,
      // Repeats the tutorial check because this condition takes the place of the default one.
      when: ({ isAimless }) => !task.isTutorial() && isAimless,
    });
    on<{ type: ItemType }>('type', ({ type }) => {
      const { text, name } = NOTICES[type]!;
      this.pointAt(factory.grid.getRandomItemFromType(type), name, 'hid bounce');
      this.popup(text, 'continueButton', BESIDE_THE_BED);
    });
    // A hint event that carries a tile is filtered out by `when`; the popup is for a hint that
    // found none.
    on<{ hint?: Tile }>(
      'hint',
      () =>
        this.popup('TEXT_RELOAD_LEVEL', 'continueButton', {
          onButtonPressed: () => task.setupLevel(true),
        }),
      { when: ({ hint }) => !task.isTutorial() && !hint },
    );
    // Cuts the shade off the colour: a name of the form base_2 becomes base, from which showShades
    // builds all three shades again.
    on<{ color: Color }>('color', ({ color }) => this.showShades(color.split('_')[0] as BaseColor));
  }

  /**
   * Built anew from grid.items on each access, so it follows the items that the grid holds at that
   * moment.
   */
  private get tiles(): Tile[] {
    const { bed, grid } = this.factory;
    return grid.items.map((item) => bed.tileOf(item));
  }

  /** Leaves the player the tiles of one move, and points at it. */
  private playTiles(length: number): void {
    const { factory } = this;
    // With no move of this length the tiles stay as they are, but the selection is dropped and
    // uiBlocked is cleared first, so the flag is not left set.
    const move = findMove(factory.grid, length);
    factory.bed.twister.unselect();
    factory.uiBlocked = false;
    if (!move) return;
    for (const tile of this.tiles) {
      // The tiles of the move are shown explicitly because the move before may have hidden them.
      if ([...move.line, move.swap].includes(tile.item)) tile.tutorialShow();
      else tile.tutorialHide();
    }
    this.tooltip(
      factory.bed.tileOf(move.gap).sprite,
      'TEXT_INTERACTIVE_TUTORIAL_2',
      sideAwayFrom(move),
      { className: 'hid', style: { maxWidth: '14em' } },
    );
  }

  private showHowTo({ type, color, qty }: Target): void {
    const { task } = this;
    const text = (key: string) => getText(task.languageBundle, key);
    // A colour outranks the type: an ICE target without a colour gets the ICE text and video,
    // while one with a colour gets those of HOW_TO_COLOR.
    const { title, body, video } = (!color && HOW_TO[type]) || HOW_TO_COLOR;
    const key = `TEXT_HOWTO_ELIMINATE_${title}`;
    // A quantity of 1 prefers the _SINGLE text. If there is none, or for a quantity such as 3, the
    // general text is used with the number put in for [NUMBER].
    const single = qty === 1 ? findText(task.languageBundle, `${key}_SINGLE`) : undefined;
    const heading = single ?? text(key).replace('[NUMBER]', String(qty));
    const lines = body.map((number) => `<p>${text(`TEXT_MINI_TUTORIAL_${number}`)}</p>`);
    this.popup('', 'TEXT_HINT_CLOSE', {
      text: `<h2>${heading}</h2>${lines.join('')}`,
      className: 'hid how-to',
      media_src: task.urlOf(`video/over_65/${video}.mp4`),
    });
  }

  /** The run's clock stands meanwhile. The player may go on, and the next twist takes it away. */
  private remindOfTarget(): void {
    const { task, factory } = this;
    task.pause(TIMER_REASONS.NOTIFICATION);
    this.tooltip(factory.panel.targetItem, 'TEXT_DURINGTHEGAME_5', 'horizontal', {
      className: 'hid',
      keys_buttons: ['continueButton'],
      // Ends the reminder through the same clear call that the explosion listener in create uses.
      onButtonPressed: () => this.clear(),
    });
  }

  private showShades(base: BaseColor): void {
    const { grid } = this.factory;
    const rows: number[] = [];
    for (const shade of [1, 2, 3]) {
      // Rows already pointed at go along with each search. With shade 1 on row 2 and shade 2 on
      // row 5, the third call gets 2 and 5 as extra arguments. A shade that is not on the grid
      // adds no row.
      const item = grid.getRandomItemFromVariant(getVariant(base, shade), ...rows);
      this.pointAt(item, `TEXT_TOOLTIP_VARIANT_${shade}`);
      if (item) rows.push(item.y);
    }
    this.popup('TEXT_DURINGTHEGAME_4', 'continueButton', BESIDE_THE_BED);
  }

  /**
   * Accepts undefined, so callers can hand over the result of a grid search unchecked; there is
   * then no tooltip.
   */
  private pointAt(item: GridItem | undefined, key: string, className = 'hid'): void {
    if (!item) return;
    this.tooltip(this.factory.bed.tileOf(item).sprite, key, 'horizontal', { className });
  }
}
