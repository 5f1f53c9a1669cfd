import {
  LEVEL_FIELDS,
  SUBLEVEL_FIELDS,
  type Fields,
  type LevelFile,
  type SettingsFile,
} from '#task-framework/task-folder/levels';
import { type Place, faultOf, lossOf } from './level-rules';
import { type XmlElement, elementsOf, plainText, writeXml } from './xml';

/** Writes the file of a table. All values that break a rule are named in one error. */
export function writeLevelFile(table: LevelFile | SettingsFile): string {
  const writer = new TableWriter();
  const root = table.kind === 'levels' ? writer.levels(table) : writer.settings(table);
  if (writer.faults.length > 0) throw new Error(writer.faults.join('\n'));
  return `<?xml version="1.0" encoding="UTF-8"?>\n${writeXml(root)}`;
}

class TableWriter {
  readonly faults: string[] = [];

  levels({ level, sublevel, levels, elements = {} }: LevelFile): XmlElement {
    const levelFields = { ...LEVEL_FIELDS, ...level };
    const sublevelFields = { ...SUBLEVEL_FIELDS, ...sublevel };
    if (levels.length === 0) this.faults.push('there is no level');
    // Not every game has targets, but one that is missing among others was forgotten.
    const hasTargets = levels.some(({ sublevels }) =>
      sublevels.some((row) => 'targetScore' in row),
    );

    const children = levels.map(({ sublevels, ...row }, i): XmlElement => {
      const where = `level ${i + 1}`;
      if (sublevels.length === 0) this.faults.push(`${where} has no sublevel`);
      const { attributes } = this.row('level', row, levelFields, where);
      const parts = sublevels.map((part, k): XmlElement => {
        const place = `${where}.${k}`;
        if (hasTargets && !('targetScore' in part)) this.faults.push(`${place} lacks targetScore`);
        const { attributes, children } = this.row('sublevel', part, sublevelFields, place);
        return targetFirst({
          name: 'sublevel',
          attributes: { id: String(k), ...attributes },
          children,
        });
      });
      return { name: 'level', attributes: { id: String(i + 1), ...attributes }, children: parts };
    });
    const others = Object.entries(elements).flatMap(([name, value]) => elementsOf(name, value));
    return { name: 'config', children: [{ name: 'levels', children }, ...others] };
  }

  settings({ fields, settings }: SettingsFile): XmlElement {
    if (settings.length === 0) this.faults.push('there are no settings');
    const children = settings.map((row, i): XmlElement => {
      const { attributes, children } = this.row('setting', row, fields, `setting ${i + 1}`);
      const plain = Object.entries(attributes).map(([name, text]) => ({ name, text }));
      return { name: 'level', children: [...plain, ...children] };
    });
    return { name: 'levels', children };
  }

  /** Plain values become attributes, records child elements. */
  private row(place: Place, row: object, fields: Fields, where: string) {
    const attributes: Record<string, string> = {};
    const children: XmlElement[] = [];
    for (const [key, rule] of Object.entries(fields)) {
      if (!rule.isOptional && !(key in row)) this.faults.push(`${where} lacks ${key}`);
    }
    for (const [key, value] of Object.entries(row) as [string, unknown][]) {
      const what = `${key} of ${where}`;
      const rule = fields[key] ?? fields[key.replace(/_mobile$/, '')];
      const loss = rule && lossOf(value, rule, { place, key, isForPhones: !(key in fields) });
      const fault = rule && !rule.fields && faultOf(value, rule);

      if (!rule) this.faults.push(`${what} has no rule`);
      else if (loss) this.faults.push(`${what} would never reach the game: ${loss}`);
      else if (fault) this.faults.push(`${what} is ${JSON.stringify(value)}, must be ${fault}`);
      else if (rule.fields) {
        for (const part of [value].flat() as object[]) {
          const { attributes } = this.row('child', part, rule.fields, what);
          children.push({ name: key, attributes });
        }
      } else attributes[key] = ([value].flat() as string[]).map(plainText).join(',');
    }
    return { attributes, children };
  }
}

/** The app finds the target score only as an element, before any other that holds text. */
function targetFirst({ attributes = {}, children = [], ...element }: XmlElement): XmlElement {
  const { targetScore: text, ...others } = attributes;
  const target = text ? [{ name: 'targetScore', text }] : [];
  return { ...element, attributes: others, children: [...target, ...children] };
}
