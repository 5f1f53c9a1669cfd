import fastifyStatic from '@fastify/static';
import type { FastifyInstance } from 'fastify';
import { lstatSync, mkdirSync } from 'node:fs';
import * as fs from 'node:fs/promises';
import { dirname, join, resolve, sep } from 'node:path';
import { TarEntryType, readTar } from '../app/tasks/installation/tar-reader';
import { isOnPhones } from '../tools/site/phone-package';
import { type Context, Refusal } from './context';

const largestFileBytes = 1024 ** 3;
const freeBytes = 2_000_000_000;
const ownDirectories = ['data', 'cache', 'externalCache', 'temporary'];

interface Values {
  directory: string;
  path: string;
  toDirectory: string;
  toPath: string;
  replace: string;
}

/**
 * The file system of a phone, for the app on trial in a browser ("?device=ios"). Each browser has a
 * phone of its own, a folder below `DATA_DIR/devices`; files have addresses, as in a phone's web view.
 */
export async function device(server: FastifyInstance, { options }: Context) {
  const devices = join(options.dataDir, 'devices');
  await server.register(fastifyStatic, {
    root: devices,
    prefix: '/_app_file_/',
    allowedPath: (path) => isInside(devices, join(devices, path)),
    decorateReply: false,
    index: false,
    cacheControl: false,
  });

  server.addContentTypeParser(
    'application/octet-stream',
    { parseAs: 'buffer', bodyLimit: largestFileBytes },
    (_request, body, done) => done(null, body),
  );
  server.post<{ Params: { device: string; operation: string }; Querystring: Partial<Values> }>(
    '/trial-device/:device/:operation',
    { bodyLimit: largestFileBytes },
    async ({ headers, params, query, body }) => {
      // What is stored here is served as the app's own: no other site may store it.
      if ((headers['sec-fetch-site'] ?? 'same-origin') !== 'same-origin') {
        throw new Refusal(403, { error: 'Only for the app on this address' });
      }
      const files = new DeviceFiles(devices, params.device, options.siteDir);
      return files.run(params.operation, query, (body as Uint8Array | null) ?? new Uint8Array());
    },
  );
}

class DeviceFiles {
  private readonly root: string;

  constructor(
    devices: string,
    private readonly device: string,
    private readonly siteDir: string,
  ) {
    if (!/^\w+$/.test(device)) throw new Refusal(404, { error: 'No such device' });
    this.root = join(devices, device);
  }

  async run(operation: string, values: Partial<Values>, body: Uint8Array): Promise<unknown> {
    const { directory = '', path = '', toDirectory = '', toPath = '', replace } = values;
    const place = () => this.placeOf(directory, path);
    const target = () => this.placeOf(toDirectory, toPath);
    // The installed app can only be read.
    const source = () => (directory === 'application' ? this.shippedPlaceOf(path) : place());
    const operations: Record<string, () => Promise<unknown>> = {
      exists: () => fs.stat(source()).then(() => true),
      read: () => fs.readFile(source()),
      write: () => fs.writeFile(place(), body, { flag: replace === 'true' ? 'w' : 'wx' }),
      append: async () => (await fs.stat(place())) && fs.appendFile(place(), body),
      createFolder: () => fs.mkdir(place()).catch(ignoreExisting),
      move: () => fs.rename(place(), target()),
      copy: () => fs.cp(source(), target(), { recursive: true, errorOnExist: true, force: false }),
      removeFile: () => fs.unlink(place()),
      removeFolder: () => fs.rm(place(), { recursive: true }),
      freeSpace: async () => freeBytes,
      shell: () => this.runCommand(new TextDecoder().decode(body)),
    };
    if (!Object.hasOwn(operations, operation)) throw new Refusal(404, { error: 'No operation' });
    for (const name of ownDirectories) mkdirSync(join(this.root, name), { recursive: true });
    try {
      return (await operations[operation]()) ?? true;
    } catch (error) {
      if (error instanceof Refusal) throw error;
      // The app asks for many files that aren't there: to the browser that is no failed request.
      return { error: nameOfError(error) };
    }
  }

  private placeOf(directory: string, path: string): string {
    if (!ownDirectories.includes(directory)) throw new Refusal(400, { error: 'No directory' });
    const base = join(this.root, directory);
    return inside(base, resolve(base, path));
  }

  /** The app as it is installed: what of the site goes into the package for phones. */
  private shippedPlaceOf(path: string): string {
    const sitePath = path.replace(/^www\//, '');
    if (!isOnPhones(sitePath)) {
      throw Object.assign(new Error(`${path} isn't there`), { code: 'ENOENT' });
    }
    return inside(this.siteDir, resolve(this.siteDir, sitePath));
  }

  /** The command lines that the app unpacks archives with, and no others. */
  private async runCommand(commandLine: string): Promise<{ exitStatus: number; output: string }> {
    const list = /^tar -tf "([^"]+)"$/.exec(commandLine);
    if (list) {
      const entries = await readArchive(this.nativePlace(list[1]));
      return { exitStatus: 0, output: entries.map(({ path }) => `${path}\n`).join('') };
    }

    const ending = /^tail -c 512 "([^"]+)" \| tr -d '\\0' \| wc -c$/.exec(commandLine);
    if (ending) {
      const lastBlock = (await fs.readFile(this.nativePlace(ending[1]))).subarray(-512);
      return { exitStatus: 0, output: `${lastBlock.filter((byte) => byte !== 0).length}\n` };
    }

    const unpack = /^mkdir -p "([^"]+)" ; tar -voxf "([^"]+)" -C "([^"]+)"$/.exec(commandLine);
    if (!unpack) return { exitStatus: 127, output: `${commandLine}: not found` };
    const [folder, archive, target] = unpack.slice(1).map((path) => this.nativePlace(path));
    await fs.mkdir(folder, { recursive: true });
    return this.unpack(archive, target);
  }

  /** The program would also make links, and write through them to any place of this machine. */
  private async unpack(archive: string, target: string) {
    for (const { path, type, content } of await readArchive(archive)) {
      const place = inside(target, resolve(target, path));
      if (type === TarEntryType.directory) await fs.mkdir(place, { recursive: true });
      else if (type === TarEntryType.file) await fs.writeFile(place, content);
      else return { exitStatus: 1, output: `${path} is neither a file nor a folder` };
    }
    return { exitStatus: 0, output: '' };
  }

  private nativePlace(path: string): string {
    return inside(this.root, resolve(this.root, path.replace(`/trial/${this.device}/`, '')));
  }
}

function inside(base: string, place: string): string {
  if (isInside(base, place)) return place;
  throw new Refusal(400, { error: `${place} lies outside` });
}

/** What lies behind a link counts as outside. */
function isInside(base: string, place: string): boolean {
  if (place === base) return true;
  return place.startsWith(base + sep) && !isLink(place) && isInside(base, dirname(place));
}

function isLink(place: string): boolean {
  try {
    return lstatSync(place).isSymbolicLink();
  } catch {
    return false; // Nothing is there yet.
  }
}

async function readArchive(archive: string) {
  const { buffer } = new Uint8Array(await fs.readFile(archive));
  return readTar(buffer).map(({ namePrefix, name, ...entry }) => ({
    ...entry,
    path: namePrefix ? `${namePrefix}/${name}` : name,
  }));
}

function ignoreExisting(error: NodeJS.ErrnoException) {
  if (error.code !== 'EEXIST') throw error;
}

/** As a phone's file system names them. */
function nameOfError(error: unknown): string {
  const { code, message } = error as NodeJS.ErrnoException;
  const names: Record<string, string> = { ENOENT: 'NOT_FOUND_ERR', ENOSPC: 'QUOTA_EXCEEDED_ERR' };
  return `${names[code ?? ''] ?? 'INVALID_MODIFICATION_ERR'}: ${message}`;
}
