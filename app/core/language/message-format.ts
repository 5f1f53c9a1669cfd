import { IntlMessageFormat } from 'intl-messageformat';

export type MessageValues = Record<string, unknown>;

/** Turns a text with placeholders into a function of their values. It throws when a value is missing. */
export function compileMessage(text: string, language: string): (values?: MessageValues) => string {
  if (!text.includes('{')) return () => text;

  let message: IntlMessageFormat | undefined;
  return (values) => {
    // Read at the first use: most texts of the app are not on the first screen.
    // Apostrophes and tags are plain characters here, to the library they are syntax.
    message ??= new IntlMessageFormat(text.replaceAll("'", "''"), language, undefined, {
      ignoreTag: true,
    });
    return String(message.format(values as Record<string, string | number>));
  };
}

/** For values that are filled into a text with markup. Numbers stay numbers, since plurals need them. */
export function escapeMarkup(values: MessageValues): MessageValues {
  return Object.fromEntries(
    Object.entries(values).map(([name, value]) => [
      name,
      typeof value === 'number' ? value : String(value).replace(/[&<>"']/g, codeOf),
    ]),
  );
}

const codeOf = (character: string) => `&#${character.charCodeAt(0)};`;
