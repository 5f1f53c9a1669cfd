import type { Files } from './files';

const BLOCK = 512;
const LONGEST_NAME = 100;
const LONGEST_PREFIX = 155;

/** A plain ustar archive. Each folder has an entry before the files in it: who unpacks makes no folders by itself. */
export function writeTar(files: Files, modifiedAt: Date): Buffer {
  const seconds = Math.floor(modifiedAt.getTime() / 1000);
  const blocks: Buffer[] = [];
  for (const folder of foldersOf(files)) blocks.push(header(`${folder}/`, 0, '5', seconds));
  for (const [path, content] of files) {
    const padding = -content.length & (BLOCK - 1);
    blocks.push(header(path, content.length, '0', seconds), Buffer.from(content));
    blocks.push(Buffer.alloc(padding));
  }
  return Buffer.concat([...blocks, Buffer.alloc(2 * BLOCK)]);
}

/** All folders, outer ones first. */
function foldersOf(files: Files): string[] {
  const folders = new Set<string>();
  for (const path of files.keys()) {
    for (let end = path.indexOf('/'); end >= 0; end = path.indexOf('/', end + 1)) {
      folders.add(path.slice(0, end));
    }
  }
  return [...folders].sort();
}

function header(path: string, size: number, type: '0' | '5', seconds: number): Buffer {
  const block = Buffer.alloc(BLOCK);
  const octal = (value: number, at: number, length: number) =>
    block.write(value.toString(8).padStart(length - 1, '0'), at);

  const { prefix, name } = splitPath(path);
  block.write(name, 0);
  octal(type === '5' ? 0o755 : 0o644, 100, 8);
  octal(0, 108, 8);
  octal(0, 116, 8);
  octal(size, 124, 12);
  octal(seconds, 136, 12);
  block.write(type, 156);
  block.write('ustar\0' + '00', 257);
  block.write(prefix, 345);

  // The checksum counts its own field as blanks.
  block.fill(' ', 148, 156);
  const sum = block.reduce((total, byte) => total + byte, 0);
  block.write(`${sum.toString(8).padStart(6, '0')}\0 `, 148);
  return block;
}

/** A long path is split at a "/" into two fields. */
function splitPath(path: string): { prefix: string; name: string } {
  if (Buffer.byteLength(path) <= LONGEST_NAME) return { prefix: '', name: path };
  for (let at = path.indexOf('/'); at > 0; at = path.indexOf('/', at + 1)) {
    const prefix = path.slice(0, at);
    const name = path.slice(at + 1);
    if (Buffer.byteLength(prefix) > LONGEST_PREFIX) break;
    if (name && Buffer.byteLength(name) <= LONGEST_NAME) return { prefix, name };
  }
  throw new Error(`The path ${path} is too long for a tar archive`);
}
