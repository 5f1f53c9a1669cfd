const ivLength = 16;

/**
 * What the scoring server knows a user by: session id and time, encrypted so that no two tokens are
 * alike. `key` and token are Base64; the token begins with the initial vector.
 */
export async function makeSessionIdToken(
  sessionId: string,
  date: Date,
  key: string,
): Promise<string> {
  const iv = crypto.getRandomValues(new Uint8Array(ivLength));
  const text = new TextEncoder().encode(`${sessionId}|${date.getTime()}`);
  const cipherText = await encrypt(fromBase64(key), iv, text);
  return toBase64([...iv, ...cipherText]);
}

type Bytes = Uint8Array<ArrayBuffer>;

async function encrypt(key: Bytes, iv: Bytes, data: Bytes): Promise<Uint8Array> {
  // Browsers offer theirs only on pages that they take for secure.
  if (!globalThis.crypto.subtle) {
    const { cbc } = await import('@noble/ciphers/aes.js');
    return cbc(key, iv).encrypt(data);
  }
  const aesKey = await crypto.subtle.importKey('raw', key, 'AES-CBC', false, ['encrypt']);
  return new Uint8Array(await crypto.subtle.encrypt({ name: 'AES-CBC', iv }, aesKey, data));
}

function fromBase64(text: string): Bytes {
  return Uint8Array.from(atob(text), (character) => character.charCodeAt(0));
}

function toBase64(bytes: number[]): string {
  return btoa(String.fromCharCode(...bytes));
}
