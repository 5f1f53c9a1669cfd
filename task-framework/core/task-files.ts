/** Fields by asset id that take the place of the asset's own, and the path of a level file. */
export interface SkinConfig {
  levelsConfig?: { path?: string };
  [assetId: string]: object | undefined;
}

/** Reads a text at once: the engine must exist when the host's call returns. */
export function readTextNow(url: string): string | undefined {
  const request = new XMLHttpRequest();
  request.open('GET', url, false);
  try {
    request.send();
  } catch {
    return undefined;
  }
  return isReadable(request) ? request.responseText : undefined;
}

/** Fails when the file can't be read or is no XML. */
export function loadXml(url: string): Promise<Document> {
  return new Promise((resolve, reject) => {
    const request = new XMLHttpRequest();
    const fail = () => reject(new Error(`${url} can't be read (status ${request.status})`));
    request.open('GET', url);
    request.responseType = 'document';
    request.overrideMimeType('text/xml');
    request.onerror = fail;
    request.onload = () => {
      if (isReadable(request) && request.responseXML) resolve(request.responseXML);
      else fail();
    };
    request.send();
  });
}

/** The device's own files come with the status 0. */
const isReadable = ({ status }: XMLHttpRequest) => status === 200 || status === 0;
