import type { GameState } from '#host-contract/task-actions';
import type { TaskTexts } from '#host-contract/task-entry';
import type { SkinnedAssets } from './asset-url';
import { readTextNow } from './task-files';

/** What a bundle says of its task. All but the files serves runs without a host. */
export interface TaskConfig {
  readonly ASSETS: SkinnedAssets;
  readonly PATH: string;
  readonly SKILLS: readonly string[];
  readonly LANGUAGE_BUNDLE: TaskTexts;
  readonly GAME_STATE: GameState;
  readonly DEBUG_MODE?: boolean;
}

const HOUR_S = 3600;

/**
 * The configuration of a task that its own page runs, in the task's folder of the site. The page's
 * address may name `level` and `sublevel`, and the `language`: any for which the task has texts.
 * With `mode=free` the player chooses what to play.
 */
export class StandaloneRun implements TaskConfig {
  readonly PATH = '.';
  readonly SKILLS = [];

  constructor(
    private readonly key: string,
    readonly ASSETS: SkinnedAssets,
  ) {}

  get LANGUAGE_BUNDLE(): TaskTexts {
    const language = addressValue('language') ?? 'en';
    const kind = new URL('.', window.location.href).pathname.split('/').at(-3);
    const texts = readTextNow(`../../../i18n/${language}/${kind}/${this.key}.json`) ?? '{}';
    return {
      ...(JSON.parse(texts) as TaskTexts),
      languageKey: languageKeyOf(language),
    };
  }

  get GAME_STATE(): GameState {
    return {
      key: this.key,
      level: addressValue('level') ?? '1',
      sublevel: addressValue('sublevel') ?? '0',
      timerMode: addressValue('mode') === 'free' ? 'TIMER_MODE_FREE_PLAY' : undefined,
      score: 0,
      gameTime: HOUR_S,
      development: true,
      tutorialPreference: true,
    };
  }
}

/** "en_US" for "en". A second table of a language, such as "en2", has the same key. */
function languageKeyOf(table: string): string {
  const { language, region } = new Intl.Locale(table.replace(/\d+$/, '')).maximize();
  return `${language}_${region}`;
}

export const addressValue = (name: string): string | undefined =>
  new URLSearchParams(globalThis.location?.search).get(name) ?? undefined;
