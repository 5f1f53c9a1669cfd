/*
 * Puts functions on the frame's window with which the host loads, adjusts and ends a task.
 * `setupFrame` starts the observers and listeners, waits for the font and then hands the window to
 * the host. `loadTaskWithPath` sets `taskKey`, through which `entry` finds the task's global for
 * the padding, the key forwarding and the release. What must be undone gathers in `endings` until
 * `releaseMemory` runs it.
 */
import type { PlayingAreaBox } from '#host-contract/task-actions';
import type { TaskEntry } from '#host-contract/task-entry';
import { handOverBackground, reportStyles, setStyleOverrides } from './appearance';
import { forwardConsole } from './console';
import {
  PADDING_GLOBAL,
  callHost,
  copyPlaceFacts,
  readGlobal,
  removeGlobal,
  setGlobal,
} from './host';
import { forwardKeys, hearEscape } from './keys';
import { appendScript, loadScriptWithPath, settled } from './scripts';
import { letGoOfFingersAtEnd } from './touches';

const LONGEST_WAIT_FOR_FONT_MS = 3000;

const container = document.getElementById('taskContainer')!;
let taskKey: string | undefined;
/** What has to be ended with the page's task. */
let endings: (() => void)[] = [];

/**
 * Looked up at each call, because the global appears only once the task's script has run.
 */
const entry = () => (taskKey ? (readGlobal(taskKey) as TaskEntry | undefined) : undefined);

async function setupFrame() {
  copyPlaceFacts();
  setGlobal('globalSettings', { mobileVersion: callHost('isPhone') });

  const onBlur = () => callHost('windowLostFocus');
  window.addEventListener('blur', onBlur);
  endings = [
    forwardConsole(),
    handOverBackground(container),
    reportStyles(),
    hearEscape(),
    () => window.removeEventListener('blur', onBlur),
  ];

  // Text in a canvas is drawn once: the font must be there before. Without it the task starts all the same.
  await Promise.race([
    Promise.all([400, 700, 900].map((weight) => document.fonts.load(`${weight} 17px Lato`))),
    new Promise((resolve) => setTimeout(resolve, LONGEST_WAIT_FOR_FONT_MS)),
  ]).catch(() => undefined);
  // Reached after about 3 s at the latest; a font that fails to load ends the wait early.
  callHost('finishedFrameSetup', window);
}

async function loadTaskWithPath(path: string, key: string, padding: PlayingAreaBox) {
  taskKey = key;
  // Games find their container by this class.
  container.classList.add(key === 'MANDALA' ? 'mandalaContainer' : 'regularContainer');
  await appendScript(`${path}.js`);
  const task = entry();
  if (!task) throw new Error(`${key} is not defined`);

  const scripts = readGlobal(`${key}_SCRIPTS`);
  // Before the wait, so that a task still setting itself up finds its insets in place.
  notifyTaskOfPaddingChange(padding, false);
  await settled();
  return { task, scripts };
}

function notifyTaskOfPaddingChange(padding: PlayingAreaBox, shouldDispatchEvent = true) {
  // Such a task gets insets of 0, but the global and the event still carry the real padding: with
  // a top of 20 the style says 0px and the global 20.
  const toEdges = entry()?.extendPlayingAreaBoxToDeviceEdges === true;
  for (const side of ['top', 'left', 'right', 'bottom'] as const) {
    const inset = toEdges ? 0 : padding[side];
    container.style.setProperty(side, `${inset}px`, side === 'bottom' ? 'important' : '');
  }
  setGlobal(PADDING_GLOBAL, { ...padding });
  if (!shouldDispatchEvent) return;
  const event = new CustomEvent('onPlayingAreaBoxChange', { detail: padding });
  document.querySelector('canvas')?.dispatchEvent(event);
}

let hasKeyListener = false;

/** Called after the task has loaded, so that the engine's own key listener is the older one. */
function addOnKeyDownFunctions() {
  if (hasKeyListener) return;
  hasKeyListener = true;
  endings.push(forwardKeys(() => ({ key: taskKey, entry: entry() })));
}

function releaseMemory() {
  // `splice` empties the list first, so a second call ends nothing twice.
  for (const end of endings.splice(0)) end();
  if (!taskKey) return;
  removeGlobal(taskKey);
  removeGlobal(`${taskKey}_SCRIPTS`);
  taskKey = undefined;
}

Object.assign(window, {
  loadScriptWithPath,
  loadTaskWithPath,
  notifyTaskOfPaddingChange,
  addOnKeyDownFunctions,
  setStyleOverrides,
  releaseMemory,
});
letGoOfFingersAtEnd();
// Comes after the functions are on the window, as it calls the host right away.
void setupFrame();
