/*
 * Hands a help text to the host's alert and, when that closes, resumes the game before telling the
 * caller.
 */
import type { Connection } from './connection';

/** Shows a help text in the host's alert. */
export class UIHelp {
  show(
    text: string,
    title: string,
    button: string,
    alertFunction: Connection['alertFunction'],
    closeFunction: (() => void) | undefined,
    resumeFunction: () => void,
  ): void {
    // Empty strings get the fixed words, too.
    alertFunction({ title: title || 'INFO', text, confirmButtonText: button || 'OK' }, () => {
      resumeFunction();
      closeFunction?.();
    });
  }
}
