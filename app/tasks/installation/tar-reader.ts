/** The ustar type field, as a character code. */
export enum TarEntryType {
  file = 48,
  hardLink = 49,
  symbolicLink = 50,
  characterSpecial = 51,
  blockSpecial = 52,
  directory = 53,
  fifo = 54,
  contiguousFile = 55,
  gnuExtendedLinkName = 75,
  gnuExtendedName = 76,
  globalExtendedHeader = 103,
  extendedHeader = 120,
}

export interface TarEntry {
  name: string;
  /** The folders that a long path has in a field of their own. */
  namePrefix: string;
  type: TarEntryType;
  linkname: string;
  content: Uint8Array<ArrayBuffer>;
}

const blockSize = 512;

/** The entries of a plain archive, in their order. One that is damaged, empty or cut short is refused whole. */
export function readTar(archive: ArrayBuffer): TarEntry[] {
  const bytes = new Uint8Array(archive);
  const entries: TarEntry[] = [];
  for (let at = 0; ;) {
    const header = bytes.subarray(at, at + blockSize);
    if (header.length < blockSize) throw new Error('The archive ends too early');
    if (header.every((byte) => byte === 0)) break;
    if (checksumOf(header) !== octalIn(header, 148, 8)) {
      throw new Error(`This is no archive, or a damaged one: see byte ${at}`);
    }

    const size = octalIn(header, 124, 12);
    if (!(size >= 0)) throw new Error(`An entry has an impossible size: see byte ${at}`);
    const start = at + blockSize;
    const content = bytes.subarray(start, start + size);
    if (content.length < size) throw new Error('The archive ends too early');
    entries.push({
      name: textIn(header, 0, 100),
      // The older form keeps times in this place.
      namePrefix: textIn(header, 257, 6) === 'ustar' ? textIn(header, 345, 155) : '',
      type: header[156],
      linkname: textIn(header, 157, 100),
      content,
    });
    at = start + Math.ceil(size / blockSize) * blockSize;
  }
  if (entries.length === 0) throw new Error('The archive is empty');
  return entries;
}

/** Counts its own field as blanks. */
function checksumOf(header: Uint8Array): number {
  return header.reduce((sum, byte, i) => sum + (i >= 148 && i < 156 ? 32 : byte), 0);
}

function textIn(header: Uint8Array, start: number, length: number): string {
  const field = header.subarray(start, start + length);
  const end = field.indexOf(0);
  return new TextDecoder().decode(end < 0 ? field : field.subarray(0, end));
}

function octalIn(header: Uint8Array, start: number, length: number): number {
  return parseInt(textIn(header, start, length), 8);
}
