import { TIMER_REASONS } from '../../core/constants';
import type { SettingsRecord, SettingsValue } from '../../levels/element-reader';
import { XMLUtils } from '../../levels/level-file';
import type { Form } from '../../widgets/form';
import type { FieldInput, GroupInput } from '../../widgets/form-options';
import type { QuorvGame } from '../quorv-game';
import { addPanel } from './panel';

/** Lets a developer change the settings of the present level and play it again with them. */
export function addLevelPanel(game: QuorvGame, levelFile: Document): Form {
  const width = 'min(400px, 100% - 10px)';
  const panel = addPanel(game, 'debug_level_panel', {
    title: 'DEBUG LEVEL',
    size: { width },
    position: { x: `100% - 5px - ${game.paddings.left}px` },
    anchor: { x: 1 },
    form: [
      fieldGroup('Level Properties', attributesOfLevels(levelFile)),
      fieldGroup('Sublevel Properties', childrenOfSublevels(levelFile)),
      { type: 'submit', name: 'debugPlay', styleName: 'blue', title: 'PLAY CUSTOM' },
    ],
    onShow() {
      for (const { section, key, field } of settingsIn(game, fields)) {
        field.value = String(section[key] ?? '');
        // As the field shows it: one for numbers stays empty for anything else.
        field.defaultValue = field.value;
      }
    },
    onSubmit() {
      if (!game.has_init_game || game.is_freemode_screen) return;
      this.hide();
      for (const { section, key, field } of settingsIn(game, fields)) {
        if (field.value !== field.defaultValue) section[key] = typedValue(field);
      }
      game.forcedLevelSettings = game.currentSettings;
      console.log('FORCED LEVEL SETTINGS: ', JSON.stringify(game.forcedLevelSettings));
      game.resume(TIMER_REASONS.DEBUG, true);
      game.setupLevel();
    },
  });
  const fields = [...panel.element().querySelectorAll<HTMLInputElement>('.ui--form--label-input')];
  // Otherwise a fraction in one field would keep the form from being submitted.
  for (const field of fields) field.step = 'any';

  // The height of all its content, however low the screen is just now.
  const { scrollHeight } = panel.element().firstElementChild!;
  return panel.setSize(width, `min(${scrollHeight}px, 80%)`).recalc();
}

/** The settings of the present level that have a field. The first field of a name serves all sections. */
function settingsIn(game: QuorvGame, fields: readonly HTMLInputElement[]) {
  const sections = Object.values<SettingsValue>({ ...game.currentSettings }).filter(isRecord);
  return sections.flatMap((section) =>
    Object.keys(section).flatMap((key) => {
      const field = fields.find(({ name }) => name === key);
      return field ? [{ section, key, field }] : [];
    }),
  );
}

const isRecord = (value: SettingsValue): value is SettingsRecord =>
  typeof value === 'object' && !Array.isArray(value);

const typedValue = ({ type, value, valueAsNumber }: HTMLInputElement) =>
  type === 'number' && value ? valueAsNumber : XMLUtils.parseValue(value);

type Setting = readonly [name: string, text: string];

function attributesOfLevels(levelFile: Document): Setting[] {
  return [...levelFile.getElementsByTagName('level')].flatMap(({ attributes }) =>
    [...attributes].map(({ name, value }) => [name, value] as const),
  );
}

function childrenOfSublevels(levelFile: Document): Setting[] {
  return [...levelFile.getElementsByTagName('sublevel')].flatMap(({ children }) => [
    // Of several with one name the last one counts.
    ...new Map([...children].map(({ tagName, innerHTML }) => [tagName, innerHTML])),
  ]);
}

/** One field for each name. It takes numbers if that name holds a number, or nothing, in every place. */
function fieldGroup(title: string, settings: readonly Setting[]): GroupInput {
  const kinds = new Map<string, 'number' | 'text'>();
  for (const [name, text] of settings) {
    if (name === 'id') continue;
    const isText = kinds.get(name) === 'text' || Number.isNaN(Number(text));
    kinds.set(name, isText ? 'text' : 'number');
  }
  const inputs = Array.from(kinds, ([name, typeInput]): FieldInput => {
    return { type: 'input', title: name, name, typeInput };
  });
  return { type: 'group', name: 'options', title, inputs };
}
