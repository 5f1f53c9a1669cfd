/** A file that comes with the app. On an iPhone no server sends it, so it has no status but 0. */
export async function fetchOwnFile(address: string, signal?: AbortSignal): Promise<Response> {
  const answer = await fetch(address, { signal });
  if (!answer.ok && answer.status !== 0) throw new Error(`${address}: status ${answer.status}`);
  return answer;
}
