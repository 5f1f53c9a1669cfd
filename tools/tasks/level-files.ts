import {
  LEVEL_FIELDS,
  SUBLEVEL_FIELDS,
  type Fields,
  type LevelFile,
  type SettingsFile,
} from '#task-framework/task-folder/levels';
import { faultOf } from './level-rules';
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

    const children = levels.map(({ sublevels, ...row }, i): XmlElement => {
      const where = `level ${i + 1}`;
      if (sublevels.length === 0) this.faults.push(`${where} has no sublevel`);
      const element = withId(i + 1, this.row('level', row, levelFields, where));
      const parts = sublevels.map((part, k) =>
        withId(k, targetFirst(this.row('sublevel', part, sublevelFields, `${where}.${k}`))),
      );
      return { ...element, children: [...element.children, ...parts] };
    });
    const others = Object.entries(elements).flatMap(([name, value]) => elementsOf(name, value));
    return { name: 'config', children: [{ name: 'levels', children }, ...others] };
  }

  settings({ fields, settings }: SettingsFile): XmlElement {
    if (settings.length === 0) this.faults.push('there are no settings');
    const children = settings.map((row, i): XmlElement => {
      const { attributes, children } = this.row('level', row, fields, `setting ${i + 1}`);
      const plain = Object.entries(attributes).map(([name, text]) => ({ name, text }));
      return { name: 'level', children: [...plain, ...children] };
    });
    return { name: 'levels', children };
  }

  /** Plain values become attributes, records child elements. */
  private row(name: string, row: object, fields: Fields, where: string) {
    const attributes: Record<string, string> = {};
    const children: XmlElement[] = [];
    for (const [key, rule] of Object.entries(fields)) {
      if (!rule.isOptional && !(key in row)) this.faults.push(`${where} lacks ${key}`);
    }
    for (const [key, value] of Object.entries(row) as [string, unknown][]) {
      const rule = fields[key] ?? fields[key.replace(/_mobile$/, '')];
      const place = `${key} of ${where}`;
      if (!rule) {
        this.faults.push(`${place} has no rule`);
      } else if (rule.fields) {
        for (const part of [value].flat() as object[]) {
          children.push(this.row(key, part, rule.fields, place));
        }
      } else {
        const fault = faultOf(value, rule);
        if (fault) this.faults.push(`${place} is ${JSON.stringify(value)}, must be ${fault}`);
        else attributes[key] = ([value].flat() as string[]).map(plainText).join(',');
      }
    }
    return { name, attributes, children };
  }
}

type Row = ReturnType<TableWriter['row']>;

const withId = (id: number, row: Row): Row => ({
  ...row,
  attributes: { id: String(id), ...row.attributes },
});

/** The app finds the target score only as an element, before any other that holds text. */
function targetFirst({ attributes, ...row }: Row): Row {
  const { targetScore: text, ...others } = attributes;
  const children = text ? [{ name: 'targetScore', text }, ...row.children] : row.children;
  return { ...row, attributes: others, children };
}
