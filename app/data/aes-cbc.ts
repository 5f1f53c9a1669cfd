/** AES in CBC mode with PKCS#7 padding, encryption only, for pages that the browser gives no `crypto.subtle`. */

const blockSize = 16;

export function encryptAesCbc(key: Uint8Array, iv: Uint8Array, data: Uint8Array): Uint8Array {
  const roundKeys = expandKey(key);
  const padding = blockSize - (data.length % blockSize);
  const output = new Uint8Array(data.length + padding).fill(padding);
  output.set(data);

  let previous = iv;
  for (let start = 0; start < output.length; start += blockSize) {
    const block = output.subarray(start, start + blockSize);
    addInto(block, previous);
    encryptBlock(block, roundKeys);
    previous = block;
  }
  return output;
}

function encryptBlock(block: Uint8Array, roundKeys: Uint8Array[]): void {
  addInto(block, roundKeys[0]);
  for (let round = 1; round < roundKeys.length; round++) {
    // Substitution and row shift in one: the row is the position modulo four.
    const old = block.map((byte) => sBox[byte]);
    for (let i = 0; i < blockSize; i++) block[i] = old[(i + 4 * (i % 4)) % blockSize];
    if (round < roundKeys.length - 1) mixColumns(block);
    addInto(block, roundKeys[round]);
  }
}

function mixColumns(block: Uint8Array): void {
  for (let start = 0; start < blockSize; start += 4) {
    const column = block.slice(start, start + 4);
    const sum = column[0] ^ column[1] ^ column[2] ^ column[3];
    for (let i = 0; i < 4; i++) {
      block[start + i] ^= sum ^ double(column[i] ^ column[(i + 1) % 4]);
    }
  }
}

function expandKey(key: Uint8Array): Uint8Array[] {
  const keyWords = key.length / 4;
  const rounds = keyWords + 6;
  const words = Array.from({ length: keyWords }, (_, i) => key.slice(4 * i, 4 * i + 4));
  let roundConstant = 1;
  for (let i = keyWords; i < 4 * (rounds + 1); i++) {
    let word = words[i - 1].slice();
    if (i % keyWords === 0) {
      word = Uint8Array.of(word[1], word[2], word[3], word[0]).map((byte) => sBox[byte]);
      word[0] ^= roundConstant;
      roundConstant = double(roundConstant);
    } else if (keyWords > 6 && i % keyWords === 4) {
      word = word.map((byte) => sBox[byte]);
    }
    addInto(word, words[i - keyWords]);
    words.push(word);
  }
  return Array.from({ length: rounds + 1 }, (_, round) =>
    Uint8Array.from(words.slice(4 * round, 4 * round + 4).flatMap((word) => [...word])),
  );
}

function addInto(target: Uint8Array, other: Uint8Array): void {
  for (let i = 0; i < target.length; i++) target[i] ^= other[i];
}

/** Doubles in the field of 256 elements that AES counts in. */
function double(byte: number): number {
  return ((byte << 1) ^ (byte & 0x80 ? 0x11b : 0)) & 0xff;
}

const sBox = makeSBox();

/** The inverse of each element, followed by fixed rotations of its bits. */
function makeSBox(): Uint8Array {
  const powers = new Uint8Array(255); // Of 3, which generates all elements but 0.
  const exponents = new Uint8Array(256);
  for (let i = 0, power = 1; i < 255; i++, power ^= double(power)) {
    powers[i] = power;
    exponents[power] = i;
  }
  return new Uint8Array(256).map((_, byte) => {
    const inverse = byte === 0 ? 0 : powers[(255 - exponents[byte]) % 255];
    const bits = inverse * 0x101; // Twice in a row, so that shifts rotate.
    return (inverse ^ (bits >> 4) ^ (bits >> 5) ^ (bits >> 6) ^ (bits >> 7) ^ 0x63) & 0xff;
  });
}
