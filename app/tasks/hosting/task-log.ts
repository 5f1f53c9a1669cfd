import { CloudLogService } from '../../core/cloud-log.service';
import { FrameHooks } from './frame-hooks';

/** Sends what a task writes to its console to the cloud log. */
export function taskLog(
  cloudLog: CloudLogService,
): Pick<FrameHooks, 'error' | 'log' | 'warn' | 'info'> {
  return {
    error: (text) => cloudLog.logError(line('task-error', text)),
    log: (text) => cloudLog.logMessage(line('task-log', text)),
    warn: (text) => cloudLog.logWarning(line('task-warn', text)),
    info: () => undefined,
  };
}

function line(mark: string, text: unknown): string {
  try {
    return `[${mark}]: ${JSON.stringify(text)}`;
  } catch {
    return `[${mark}] (cyclic object): ${text}`;
  }
}
