/** Why a download failed. Screens look for these texts. */
export type DownloadErrorCode = '_NO_SPACE_FAIL' | '_DOWNLOAD_FAIL_' | '_UNKNOWN_';

const fullDisk = /no_space_fail|no space|quota_exceeded|invalid_modification/i;

export function downloadErrorCode(error: unknown): DownloadErrorCode {
  if (fullDisk.test(errorText(error))) return '_NO_SPACE_FAIL';
  const isDownload = typeof error === 'string' && /cancelled|download_fail/i.test(error);
  return isDownload ? '_DOWNLOAD_FAIL_' : '_UNKNOWN_';
}

export function errorText(error: unknown): string {
  if (typeof error === 'string') return error;
  // As JSON an error would be an empty record.
  return error instanceof Error ? String(error) : JSON.stringify(error);
}

/** What to tell the user. */
export function causeOfFailure(text: string): 'network' | 'disk' | 'other' {
  if (/download_fail/i.test(text)) return 'network';
  return fullDisk.test(text) ? 'disk' : 'other';
}
