/** Why a download failed. Screens look for these texts. */
export type DownloadErrorCode = '_NO_SPACE_FAIL' | '_DOWNLOAD_FAIL_' | '_UNKNOWN_';

export function downloadErrorCode(error: unknown): DownloadErrorCode {
  const text = typeof error === 'string' ? error.toLowerCase() : '';
  if (text.includes('no space')) return '_NO_SPACE_FAIL';
  return /cancelled|download_fail/.test(text) ? '_DOWNLOAD_FAIL_' : '_UNKNOWN_';
}

export function errorText(error: unknown): string {
  if (typeof error === 'string') return error;
  // As JSON an error would be an empty record.
  return error instanceof Error ? String(error) : JSON.stringify(error);
}
