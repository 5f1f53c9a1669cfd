/*
 * Loads scripts through elements in the head and gives them time to settle before their globals
 * are used.
 */
import { readGlobal } from './host';

/** Tasks and engines finish setting themselves up after their script has run. */
const SETTLING_MS = 1500;

export const settled = () => new Promise((resolve) => setTimeout(resolve, SETTLING_MS));

export function appendScript(address: string): Promise<void> {
  return new Promise((resolve, reject) => {
    const script = document.createElement('script');
    script.src = address;
    script.onload = () => resolve();
    script.onerror = () => reject(new Error(`The script ${address} could not be loaded`));
    document.head.append(script);
  });
}

/**
 * Resolves to the global `Phaser`, or undefined if the script sets none; a failed load rejects
 * without the wait.
 */
export async function loadScriptWithPath(path: string): Promise<unknown> {
  await appendScript(path);
  await settled();
  return readGlobal('Phaser');
}
