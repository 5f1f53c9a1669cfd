/*
 * Reads a fetched file piece by piece, reports the progress after each piece and hands the
 * finished Blob to TrialFiles.fill, behind the callback interface of Download. One AbortController
 * serves the whole object and ties stop to the running request.
 */
import { Download, NativeFile } from './native-bridge';
import { TrialFiles } from './trial-files';

type OnProgress = Parameters<Download['start']>[2];

/** A download that fails with the texts of a phone's downloader. */
export function createTrialDownload(files: TrialFiles, url: string, file: NativeFile): Download {
  // A signal stays aborted, so once stop was called, a further start of the same object fails with
  // "Download cancelled" too.
  const stopper = new AbortController();
  const download = async (onProgress: OnProgress) =>
    files.fill(file, await fetchWithProgress(url, stopper.signal, onProgress));
  return {
    start: (success, failure, onProgress) =>
      void download(onProgress).then(success, (error: unknown) =>
        failure(stopper.signal.aborted ? 'Download cancelled' : `download_fail: ${error}`),
      ),
    stop: () => stopper.abort(),
  };
}

async function fetchWithProgress(
  url: string,
  signal: AbortSignal,
  onProgress: OnProgress,
): Promise<Blob> {
  const answer = await fetch(url, { signal });
  if (!answer.ok || !answer.body) throw new Error(`status ${answer.status}`);
  // Without the header this is Number(null), so the progress callback gets a total of 0.
  const totalBytesToReceive = Number(answer.headers.get('Content-Length'));
  const pieces: Uint8Array<ArrayBuffer>[] = [];
  let bytesReceived = 0;
  const reader = answer.body.getReader();
  for (let next = await reader.read(); !next.done; next = await reader.read()) {
    pieces.push(next.value);
    bytesReceived += next.value.length;
    onProgress({ bytesReceived, totalBytesToReceive });
  }
  return new Blob(pieces);
}
