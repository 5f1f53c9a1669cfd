import type { LevelConfig, LevelSettings } from './level-file';
import type { SavedGameChoice } from './level-loading';
import type { State } from './level-state';

/** The screen's form as it is used here, and by the hooks that dress it. */
export interface FreeScreenForm {
  readonly cancelButton?: { remove(): void };
  show(): void;
  hide(): void;
  setSize(width: string): void;
  recalc(): void;
}

/** Options of a form: the two screens are described, not built, here. */
export interface FreeScreenOptions {
  id: string;
  title: string;
  theme: string;
  className: string;
  size: { width: string };
  levelSelector?: number;
  form: object[];
  onShow(): void;
  onSubmit(choice: unknown): void;
  onCancel(): void;
}

/** What the start screen uses of its game: above all the hooks with which a game fills it. */
export interface FreeScreenTask {
  readonly options: { readonly freeScreen?: 'slider' | 'carousel' | 'inputs' };
  /** Gone once the task has ended. */
  readonly levels?: State;
  readonly has_init_game?: boolean;
  readonly _freemode_level?: number;
  readonly saveData?: { settings?: Partial<LevelSettings>; save?: object | null };
  free_mode?: FreeScreenForm;

  freeModeFormDifficulties?(): object[];
  parseFreeModeLevel(level: unknown): unknown;
  freeModeForm(): object[];
  parseFreeModeForm(values: unknown): unknown;
  _overrideFreemodeOptions(): Partial<FreeScreenOptions>;
  _overrideInitialFreemodeOptions(): Partial<FreeScreenOptions>;
  freeModeFormContext(initial: FreeScreenForm, menu: FreeScreenForm): void;
  contextScreen(form: unknown, selection: unknown, cards: unknown): void;
  onFreemodeSubmit?(): void;

  setFreeModeScoreBar(): void;
  setFreeModeFormScoreBarGameSaved(): void;
  fetchFont(name: string, path: string): Promise<unknown>;
  onRestartFreeGame(): void;
  onCreated(): void;
}

/**
 * Shows the start screen of free play and settles with the player's first choice. The level menu
 * stays with the task as `free_mode`, and a choice made there later starts the next game in place.
 */
export async function openFreeScreen(
  task: FreeScreenTask,
  createForm: (options: FreeScreenOptions) => FreeScreenForm,
): Promise<unknown> {
  const isSlider = task.options.freeScreen === 'slider';
  const hasSave = hasSavedGame(task, isSlider);
  let settle!: (choice: unknown) => void;
  const firstChoice = new Promise<unknown>((resolve) => (settle = resolve));

  const play = (choice: unknown) => {
    menu.cancelButton?.remove();
    const parsed = isSlider ? task.parseFreeModeLevel(choice) : task.parseFreeModeForm(choice);
    const levels = [levelOf(parsed as LevelSettings)];
    menu.hide();
    if (task.has_init_game) {
      if (task.levels) task.levels.settings = levels;
      task.onCreated();
    } else {
      settle(isSlider ? task._freemode_level : levels);
    }
    task.onFreemodeSubmit?.();
  };

  const goOn = () => {
    initial.hide();
    menu.cancelButton?.remove();
    const choice: SavedGameChoice = {
      0: levelOf(task.saveData?.settings ?? {}),
      saveData: task.saveData,
    };
    settle(choice);
  };

  const menu = createForm({
    ...look,
    ...menuOptions(task, hasSave),
    onSubmit: play,
    onCancel: () => {
      initial.show();
      menu.hide();
    },
    ...task._overrideFreemodeOptions(),
  });
  const initial = createForm({
    ...look,
    id: 'initial_mode',
    title: 'KEY_FREE_TITLE',
    form: [
      {
        type: 'group',
        name: 'options',
        title: '',
        inputs: [
          button('submit', 'continue-playing', 'blue', 'KEY_FREE_SAVED_GAME'),
          { type: 'cancel', styleName: 'red', title: 'KEY_FREE_NEW_GAME' },
        ],
      },
    ],
    onShow: () => {
      task.setFreeModeFormScoreBarGameSaved();
      // The height follows from the content, which can be measured only now.
      initial.setSize(look.size.width);
      initial.recalc();
    },
    onSubmit: goOn,
    onCancel: () => {
      initial.hide();
      menu.show();
    },
    ...task._overrideInitialFreemodeOptions(),
  });

  menu.hide();
  initial.hide();
  task.freeModeFormContext(initial, menu);
  task.free_mode = menu;

  if (task.options.freeScreen === 'inputs') {
    await task.fetchFont('Vezivozi', '/assets/fonts/Roboto-Regular.ttf');
    if (!task.levels) return firstChoice;
  }
  if (hasSave) initial.show();
  else task.onRestartFreeGame();
  return firstChoice;
}

// Phones held upright are narrower.
const look = { theme: 'white', className: 'hid', size: { width: 'min(400px, 100% - 32px)' } };

type MenuOptions = Pick<FreeScreenOptions, 'id' | 'title' | 'levelSelector' | 'form' | 'onShow'>;

function menuOptions(task: FreeScreenTask, hasSave: boolean): MenuOptions {
  const buttons = {
    type: 'group',
    inputs: [
      button('submit', 'new-game', 'blue', 'KEY_FREE_PLAY_GAME'),
      ...(hasSave ? [{ type: 'cancel', title: 'TEXT_CANCEL' }] : []),
    ],
  };
  const onShow = () => task.setFreeModeScoreBar();

  if (task.options.freeScreen === 'slider') {
    const values = task.freeModeFormDifficulties?.() ?? [];
    return {
      id: 'free_mode_menu',
      title: 'NAME',
      levelSelector: values.length,
      form: [{ type: 'levelsSelector', name: 'levels', values }, buttons],
      onShow,
    };
  }

  const entries = task.freeModeForm();
  const isCarousel = task.options.freeScreen === 'carousel';
  return {
    id: 'free_mode',
    title: 'KEY_FREE_TITLE_NEW_GAME',
    form: [...(isCarousel ? [carousel(task, entries)] : entries), buttons],
    onShow,
  };
}

function carousel(task: FreeScreenTask, values: object[]): object {
  const select = (form: unknown, selection: unknown, cards: unknown) =>
    task.contextScreen(form, selection, cards);
  return {
    type: 'levels',
    name: 'levels',
    title: '',
    arrow_left: 'arrow-left.png',
    arrow_right: 'arrow-right.png',
    values,
    onShow: select,
    onLevelSelect: select,
  };
}

function button(type: string, name: string, styleName: string, title: string): object {
  return { type, name, styleName, title };
}

/** A game with difficulties always has something to save once it has begun; others may not. */
function hasSavedGame({ saveData }: FreeScreenTask, isSlider: boolean): boolean {
  if (!isSlider) return Boolean(saveData);
  return Object.keys(saveData?.save ?? {}).length > 0;
}

function levelOf({ level, sublevel }: Partial<LevelSettings>): LevelConfig[number] {
  return { attributes: level ?? {}, sublevels: [sublevel ?? {}] };
}
