/*
 * Describes the free-play cards for the form, keeps their coin counts current and turns a chosen
 * card into trial settings. The texts and pictures are built from `FREE_CARDS`, while the coins
 * come from the factory, where the game adds them up after each free run.
 */
import { randomFraction } from '#task-framework/core/random';
import { getReplacedText } from '#task-framework/core/texts';
import type { Form } from '#task-framework/widgets/form';
import type { LevelCard, LevelSelection } from '#task-framework/widgets/form-options';
import { addStyleSheet } from '#task-framework/widgets/style-sheet';
import type { Factory } from './board';
import { FREE_CARDS, settingsOf } from './free-cards';
import { css } from './free-mode.css';
import type { Game } from './game';

addStyleSheet('TennisBombStyles', css);

/**
 * Seeds are whole numbers below this: a fraction of 0.5 gives 49999.
 */
const SEEDS = 99999;
const PICTURES = '/assets/img/kids/freemode';

/** The cards from which the player chooses a free game. */
export class FreeModeDifficulties {
  constructor(
    private readonly task: Game,
    private readonly factory: Factory,
  ) {}

  getSliderImage(): string {
    return '/assets/img/flechas.png';
  }

  /**
   * The coin text starts at 0 here; `contextScreen` later finds it by its class name and fills in
   * the real count.
   */
  getFormDifficulties(): LevelCard[] {
    return FREE_CARDS.map(({ throwers, speed }, i) => ({
      leftImage: `${PICTURES}/level-${i + 1}.png`,
      difficulties: [
        {
          img: `${PICTURES}/bonus.png`,
          text: this.count('BONUS', 0),
          className: 'difficulty--bonus',
        },
        { img: `${PICTURES}/Cesta_Icon.png`, text: this.count('BASKET', throwers) },
        { img: `${PICTURES}/Lanzador_Icon.png`, text: this.count('THROWERS', throwers) },
        { img: `${PICTURES}/Speed_0${i + 1}.png`, text: speed },
      ],
    }));
  }

  /** The player looks at a card: it shows the coins won with it. */
  contextScreen({ _current }: LevelSelection, cards: readonly HTMLElement[] = []): void {
    // `_current` counts from 0, unlike the card in `parse`. A missing card or text element is
    // passed over.
    const text = cards[_current]?.querySelector('.difficulty--bonus .ui--form--difficulty--text');
    if (text) text.textContent = this.count('BONUS', this.factory.freemode_bonus[_current]);
  }

  /** Cards count from 1. Each start has balls and colors of its own. */
  parse(card: number) {
    const seed = Math.floor(SEEDS * randomFraction());
    const { level, sublevel } = settingsOf(FREE_CARDS[card - 1], seed);
    // The list of colors leaves as one text, such as "magenta,red,yellow" for the first card.
    return { level, sublevel: { ...sublevel, colors: sublevel.colors.join() } };
  }

  /** Lets the built form fill the playing area. */
  dress(form: Form): void {
    const { cancelButton } = form;
    if (cancelButton) {
      cancelButton.style.backgroundImage = `url("${this.task.urlOf('img/back-arrow.svg')}")`;
    }
    form.setPosition(0, 0).setAnchor(0, 0).setSize('100%', '100%').recalc();
  }

  /**
   * Puts the number in place of `%n` in the text of the player's language.
   */
  private count(name: 'BONUS' | 'BASKET' | 'THROWERS', count: number): string {
    return getReplacedText(this.task.languageBundle, `FREE_MODE_${name}_N`, [['%n', count]]);
  }
}
