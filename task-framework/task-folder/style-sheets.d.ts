/**
 * A style sheet with its pictures inlined. `css` goes to `addStyles`; the default of a `*.module.css` holds its
 * class names, which then meet those of no other sheet.
 */
declare module '*.css' {
  export const css: string;
  const classNames: Readonly<Record<string, string>>;
  export default classNames;
}
