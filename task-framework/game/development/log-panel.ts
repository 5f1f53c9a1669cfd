/*
 * Mirrors the console and the page's script errors in a panel inside the game. It puts wrappers in
 * place of three console methods, each of which still calls the output it replaced and then adds a
 * line. The chosen filter lives on the global object and applies to old and new lines alike. When
 * the game's end signal aborts, the console gets its former outputs back and the error listener
 * goes.
 */
import { createElement } from '../../widgets/elements';
import type { Form } from '../../widgets/form';
import type { QuorvGame } from '../quorv-game';
import { addPanel } from './panel';

export interface ErrorRecord {
  errorMsg: string;
  url: string;
  lineNumber: number;
}

const OUTPUTS = ['log', 'error', 'warn'] as const;
type LineKind = (typeof OUTPUTS)[number];

/** Values for developers: the console's own outputs, and the kind of lines that alone is shown. */
const page = globalThis as {
  [output: `_gameslib_CONSOLE_${string}`]: unknown;
  __LOG_FILTER__?: LineKind;
};

/** Shows what is written on the console, and the page's script errors, newest first. */
export function addLogPanel(game: QuorvGame): Form {
  const panel = addPanel(game, 'log_panel', {
    title: 'LOG',
    size: { width: '90%', height: 'min(300px, 80%)' },
    position: { x: '50%', y: '100%' },
    anchor: { x: 0.5, y: 1 },
    form: [
      {
        type: 'group',
        styleName: 'log_panel_buttons',
        inputs: [
          { type: 'button', title: 'Clear', onClick: () => (filter(), lines.replaceChildren()) },
          { type: 'button', title: 'All', styleName: 'orange', onClick: () => filter() },
          { type: 'button', title: 'Errors', styleName: 'red', onClick: () => filter('error') },
        ],
      },
      { type: 'text', name: 'options', styleName: 'log_panel__content' },
    ],
  });
  const lines = panel.element().querySelector('.log_panel__content')!;

  const hideFiltered = ({ classList }: Element) => {
    const { __LOG_FILTER__: kind } = page;
    // With the filter at 'error', lines of the kinds 'log' and 'warn' are hidden; with none set,
    // every line shows. Hidden lines stay in the panel, so 'All' brings them back.
    classList.toggle('hidden', kind !== undefined && !classList.contains(`log_panel__${kind}`));
  };
  const filter = (kind?: LineKind) => {
    page.__LOG_FILTER__ = kind;
    [...lines.children].forEach(hideFiltered);
  };
  const addLine = (kind: LineKind, ...content: (string | Node)[]) => {
    const line = createElement('div', `log_panel__${kind}`);
    // `append` turns strings into text nodes, so markup in a message is shown as written and not
    // parsed.
    line.append(...content);
    hideFiltered(line);
    lines.prepend(line);
  };

  // One array serves the panel and the game, newest error first. 'Clear' removes lines but leaves
  // these records, and so the number on the badge.
  const errors: ErrorRecord[] = (game._errorLogs = []);
  const onScriptError = ({ message, filename, lineno }: ErrorEvent) => {
    errors.unshift({ errorMsg: message, url: filename, lineNumber: lineno });
    // An input can't hold the badge with the number: it hangs on the panel.
    for (const element of [panel.cancelButton!, panel.element()]) {
      element.dataset['errors'] = String(errors.length);
    }
    const place = createElement('span', 'log_panel__error_line');
    place.textContent = String(lineno);
    addLine('error', place, `: ${message}`);
  };
  window.addEventListener('error', onScriptError, { signal: game.endSignal });

  for (const kind of OUTPUTS) {
    const output = console[kind];
    // Keeps the replaced output within reach, for example as `_gameslib_CONSOLE_LOG`, for writing
    // without adding a line here.
    page[`_gameslib_CONSOLE_${kind.toUpperCase()}`] = output;
    console[kind] = (...values: unknown[]) => {
      output.apply(console, values);
      addLine(kind, values.map(textOf).join(' '));
    };
    game.endSignal.addEventListener('abort', () => {
      console[kind] = output;
      delete page[`_gameslib_CONSOLE_${kind.toUpperCase()}`];
    });
  }
  return panel;
}

function textOf(value: unknown): string {
  if (value === undefined || value === null) return '';
  // An error has no members that would show in JSON.
  if (typeof value !== 'object' || value instanceof Error) return String(value);
  // `JSON.stringify` throws on an object that contains itself. Such a value is shown by its tag,
  // such as `[object Object]`, so that logging it doesn't break the caller.
  try {
    return JSON.stringify(value);
  } catch {
    return Object.prototype.toString.call(value);
  }
}
