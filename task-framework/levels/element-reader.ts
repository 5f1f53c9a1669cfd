/** A value of a level file; a child element that holds nothing has none. */
export type SettingsValue =
  number | boolean | string | undefined | SettingsRecord | SettingsValue[];

export interface SettingsRecord {
  [key: string]: SettingsValue;
}

/** In what the two generations of level files differ. */
export interface ReadingRules {
  parseValue(text: string): number | boolean | string;
  /** Whether a value that is there makes a list with the next of its name, or gives way to it. */
  joinsList(earlier: SettingsValue): boolean;
}

export function readAttributes(element: Element, rules: ReadingRules): SettingsRecord {
  const record: SettingsRecord = {};
  for (const { name, value } of element.attributes) record[name] = rules.parseValue(value);
  return record;
}

/** Adds the child elements of an element to the record, under their tag names. */
export function readChildren(
  element: Element,
  rules: ReadingRules,
  record: SettingsRecord = {},
): SettingsRecord {
  for (const child of element.children) {
    const name = child.tagName;
    const value = readChild(child, rules);
    const earlier = record[name];
    if (!Object.hasOwn(record, name) || !rules.joinsList(earlier)) record[name] = value;
    else if (Array.isArray(earlier)) earlier.push(value);
    else record[name] = [earlier, value];
  }
  return record;
}

function readChild(child: Element, rules: ReadingRules): SettingsValue {
  if (child.attributes.length > 0) return readAttributes(child, rules);
  return child.textContent ? rules.parseValue(child.textContent) : undefined;
}
