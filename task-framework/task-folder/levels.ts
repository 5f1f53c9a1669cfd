/**
 * Level tables: the build checks their values and writes them to `assets/xml/<name of the export>.xml`.
 * A task's code imports only the types, so no table goes into its bundle.
 */

type PlainKind = 'whole' | 'decimal' | 'flag' | 'text' | 'list';
type Kind = PlainKind | 'child' | 'children';

export interface Rule<
  Value = unknown,
  IsOptional extends boolean = boolean,
  K extends Kind = Kind,
> {
  readonly kind: K;
  readonly isOptional: IsOptional;
  readonly least?: number;
  readonly most?: number;
  readonly choices?: readonly string[];
  /** The rule for each entry of a list. */
  readonly entry?: Rule;
  /** The attributes of a child element. */
  readonly fields?: PlainFields;
  /** Only for the types: what the table holds and what the game reads. */
  readonly types?: Value;
}

export type Fields = Readonly<Record<string, Rule>>;
/** Fields whose values are attributes. A game reads no child elements of a level, nor of another child element. */
export type PlainFields = Readonly<Record<string, Rule<unknown, boolean, PlainKind>>>;

interface Written<Table, Read = Table> {
  table: Table;
  read: Read;
}

type Plain<Table, Read = Table> = Rule<Written<Table, Read>, false, PlainKind>;

export const whole = (least = -Infinity, most = Infinity): Plain<number> => ({
  kind: 'whole',
  isOptional: false,
  least,
  most,
});

export const decimal = (least = -Infinity, most = Infinity): Plain<number> => ({
  kind: 'decimal',
  isOptional: false,
  least,
  most,
});

export const flag = (): Plain<boolean> => ({ kind: 'flag', isOptional: false });

export const text = <const Choice extends string = string>(
  ...choices: Choice[]
): Plain<Choice> => ({
  kind: 'text',
  isOptional: false,
  choices: choices.length > 0 ? choices : undefined,
});

/** Written with commas, as "13,9": the game reads one text. */
export const list = <Entry>(entry: Plain<Entry>): Plain<readonly Entry[], string> => ({
  kind: 'list',
  isOptional: false,
  entry,
});

/** A child element with attributes. */
export const child = <const F extends PlainFields>(
  fields: F,
): Rule<Written<PlainRow<F>, ReadRow<F>>, false, 'child'> => ({
  kind: 'child',
  isOptional: false,
  fields,
});

/** A row of child elements. The game reads a single one as a record, several as a list. */
export const children = <const F extends PlainFields>(
  fields: F,
): Rule<Written<readonly PlainRow<F>[], ReadRow<F> | ReadRow<F>[]>, false, 'children'> => ({
  kind: 'children',
  isOptional: false,
  fields,
});

export const optional = <Value, K extends Kind>(
  rule: Rule<Value, false, K>,
): Rule<Value, true, K> => ({
  ...rule,
  isOptional: true,
});

type TableValue<R> = R extends Rule<Written<infer Table, unknown>> ? Table : never;
type ReadValue<R> = R extends Rule<Written<unknown, infer Read>> ? Read : never;
type OptionalKeys<F extends Fields> = {
  [Key in keyof F]: F[Key] extends Rule<unknown, true> ? Key : never;
}[keyof F];
type Flat<T> = { [Key in keyof T]: T[Key] };

/** A row as the table holds it. */
export type PlainRow<F extends Fields> = Flat<
  { [Key in Exclude<keyof F, OptionalKeys<F>>]: TableValue<F[Key]> } & {
    [Key in OptionalKeys<F>]?: TableValue<F[Key]>;
  }
>;

/** Any attribute of a level or sublevel may have a second value for phones, named with "_mobile" at the end. */
export type TableRow<F extends Fields> = Flat<
  PlainRow<F> & { [Key in keyof F as PhoneKey<Key, F[Key]>]?: TableValue<F[Key]> }
>;
type PhoneKey<Key, R> = Key extends 'targetScore'
  ? never
  : R extends Rule<unknown, boolean, PlainKind>
    ? `${Key & string}_mobile`
    : never;

/** A row as the game reads it. */
export type ReadRow<F extends Fields> = Flat<
  { [Key in Exclude<keyof F, OptionalKeys<F>>]: ReadValue<F[Key]> } & {
    [Key in OptionalKeys<F>]?: ReadValue<F[Key]>;
  }
>;

/** What the framework itself reads of every level and sublevel. */
export const LEVEL_FIELDS = {
  videoTutorial: optional(flag()),
  /** Of the last level: when it has been passed, it begins anew, unless this is false. Then the game is over. */
  repeats: optional(flag()),
};
export const SUBLEVEL_FIELDS = {
  /** All sublevels of a table have one, or none. */
  targetScore: optional(whole(1)),
  extraTimeLevel: optional(decimal(0)),
};

type LevelRow<L extends PlainFields, S extends Fields> = TableRow<L & typeof LEVEL_FIELDS> & {
  sublevels: readonly TableRow<S & typeof SUBLEVEL_FIELDS>[];
};

/** Plain values become attributes, records and lists of records become child elements, `$text` is the content. */
export type ElementValue = string | number | boolean | ElementRecord | readonly ElementRecord[];
export interface ElementRecord {
  readonly [name: string]: ElementValue;
}

/** A table of levels, whatever its fields are. */
export interface LevelFile {
  readonly kind: 'levels';
  readonly level: PlainFields;
  readonly sublevel: Fields;
  readonly levels: readonly { readonly sublevels: readonly object[] }[];
  /** Elements beside `levels`, such as `events`. */
  readonly elements?: ElementRecord;
  /** The file below `assets/`, when it isn't `xml/<name of the export>.xml`. */
  readonly file?: string;
}

export interface LevelTable<L extends PlainFields, S extends Fields> extends LevelFile {
  readonly level: L;
  readonly sublevel: S;
  readonly levels: readonly LevelRow<L, S>[];
}

/**
 * The levels of a training run. Their ids are counted: levels from 1, sublevels from 0. The last one repeats, so that
 * the best players can go on.
 */
export const defineLevels = <const L extends PlainFields, const S extends Fields>(
  table: Omit<LevelTable<L, S>, 'kind'>,
): LevelTable<L, S> => ({
  kind: 'levels',
  ...table,
  levels: table.levels.map((row, i, { length }) =>
    i === length - 1 ? { repeats: true, ...row } : row,
  ),
});

/** The settings of a level as the game reads them, as in `LevelSettings<typeof levelsConfig>`. */
export type LevelSettings<Table> =
  Table extends LevelTable<infer L, infer S>
    ? {
        level: { id: number } & ReadRow<L & typeof LEVEL_FIELDS>;
        sublevel: { id: number } & ReadRow<S & typeof SUBLEVEL_FIELDS>;
      }
    : never;

/** A table of settings, whatever its fields are. */
export interface SettingsFile {
  readonly kind: 'settings';
  readonly fields: Fields;
  readonly settings: readonly object[];
  readonly file?: string;
}

export interface SettingsTable<F extends Fields> extends SettingsFile {
  readonly fields: F;
  readonly settings: readonly PlainRow<F>[];
}

/** Free-play settings, one for each difficulty, or the single one of a teaser: all values are child elements. */
export const defineSettings = <const F extends Fields>(
  table: Omit<SettingsTable<F>, 'kind'>,
): SettingsTable<F> => ({ kind: 'settings', ...table });
