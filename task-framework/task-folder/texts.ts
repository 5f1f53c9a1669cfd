/** Texts of one language by their keys. */
export type TextTable = Readonly<Record<string, string>>;

/** The default export of a task's `texts/index.ts`: texts made from a table, by language. They join `texts/*.json`. */
export type Texts = Readonly<Record<string, TextTable>>;
