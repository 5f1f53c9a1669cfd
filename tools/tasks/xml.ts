import type { ElementRecord, ElementValue } from '#task-framework/task-folder/levels';

export interface XmlElement {
  name: string;
  attributes?: Record<string, string>;
  children?: XmlElement[];
  text?: string;
}

/** Line breaks, too: in an attribute they would be read as blanks. */
const escaped = (text: string) =>
  text.replace(/[&<>"\t\n\r]/g, (sign) => `&#${sign.charCodeAt(0)};`);

/** Lays an element out with a line for each child. Elements with text get no white space: it would count as text. */
export function writeXml({ name, attributes = {}, children = [], text }: XmlElement, indent = '') {
  const values = Object.entries(attributes).map(([key, value]) => ` ${key}="${escaped(value)}"`);
  const start = `${indent}<${name}${values.join('')}`;
  if (text !== undefined) return `${start}>${escaped(text)}</${name}>\n`;
  if (children.length === 0) return `${start}/>\n`;
  const inner: string = children.map((child) => writeXml(child, `${indent}  `)).join('');
  return `${start}>\n${inner}${indent}</${name}>\n`;
}

/** Numbers as plain decimals: an exponent would be read as text. */
export function plainText(value: string | number | boolean): string {
  if (typeof value !== 'number') return String(value);
  const text = String(value);
  if (/^-?\d+(\.\d+)?$/.test(text)) return text;
  throw new Error(`${text} can't be written as a plain decimal number`);
}

/** A record becomes an element: plain values are attributes, records and lists of records are children. */
export function elementsOf(name: string, value: ElementValue): XmlElement[] {
  if (Array.isArray(value)) return value.flatMap((entry) => elementsOf(name, entry));
  if (typeof value !== 'object') return [{ name, text: plainText(value) }];

  const element: XmlElement = { name, attributes: {}, children: [] };
  for (const [key, part] of Object.entries(value as ElementRecord)) {
    if (typeof part === 'object') element.children!.push(...elementsOf(key, part));
    else if (key === '$text') element.text = plainText(part);
    else element.attributes![key] = plainText(part);
  }
  return [element];
}
