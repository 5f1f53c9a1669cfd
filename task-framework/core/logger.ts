import { DeviceDetector } from './device-detector';

const marks = {
  error: '🔴',
  warn: '🟡',
  info: '🔵',
  debug: '⚪',
} as const;

/** From most to least severe; "western_spy" marks traces that no environment prints. */
export type LogLevel = keyof typeof marks | 'western_spy';

/** The shape of every `log` operation of the framework. */
export type Log = (message: string, mode?: LogLevel, sender?: string) => void;

/**
 * The one console logger of a task. Every level goes to the plain channel, which the frame's page
 * forwards to the host.
 */
export const Logger = {
  log(message: string, mode: LogLevel = 'debug', sender = 'UNKNOWN'): void {
    const line = `[${sender}] ${message}`;
    if (mode === 'western_spy') return;
    if (!Object.hasOwn(marks, mode)) {
      Logger.log(`Unknown mode (${mode}) for message: ${line}`, 'warn');
      return;
    }
    if (mode === 'debug' && !DeviceDetector.isDevelopment()) return;
    Logger.print(`${marks[mode]} ${line}`);
  },

  print(message: string): void {
    console.log(message);
  },
};
