import {
  DirectoryName,
  DownloadProgress,
  FilesPlugin,
  NativeBridge,
} from '../../../core/device/native-bridge';

const folder = Symbol('folder');

/**
 * A phone with a download server. Its files outlive a page, and every step on the way to them can be
 * made the one that goes wrong.
 */
export class Phone {
  readonly entries = new Map<string, Uint8Array | typeof folder>();
  readonly downloads: string[] = [];
  /** Called before each step; may throw, or never answer as on a killed page. */
  beforeStep: () => void | Promise<void> = () => undefined;

  constructor(private readonly archives: Record<string, Uint8Array<ArrayBuffer>> = {}) {}

  readonly files = {
    addressOf: (directory: DirectoryName, path: string) => `file:///${directory}/${path}`,
    toPageUrl: (address: string) => address.replace('file://', 'https://phone.test'),
    exists: async (directory: DirectoryName, path: string) => {
      if (!this.has(`${directory}/${path}`)) throw new Error('NOT_FOUND_ERR');
      return true;
    },
    createFile: (directory: DirectoryName, name: string) =>
      this.files.write(directory, name, new Uint8Array(), true),
    readBytes: async (directory: DirectoryName, path: string) => {
      await this.beforeStep();
      return (this.entries.get(`${directory}/${path}`) as Uint8Array).slice().buffer;
    },
    write: async (directory: DirectoryName, path: string, data: BlobPart) => {
      await this.beforeStep();
      this.put(`${directory}/${path}`, data as Uint8Array);
      return { nativeAddress: `${directory}/${path}` };
    },
    append: async (directory: DirectoryName, path: string, data: BlobPart) => {
      await this.beforeStep();
      const text = this.textOf(`${directory}/${path}`) + String(data);
      this.put(`${directory}/${path}`, new TextEncoder().encode(text));
    },
    createFolder: async (directory: DirectoryName, path: string) => {
      await this.beforeStep();
      this.put(`${directory}/${path}`, folder);
    },
    /** From one volume to another a move is a copy, which can break off. */
    move: async (from: DirectoryName, path: string, to: DirectoryName, toPath: string) => {
      if (from !== to) await this.copyTree(`${from}/${path}`, `${to}/${toPath}`);
      else if (this.has(`${to}/${toPath}`)) throw new Error('INVALID_MODIFICATION_ERR');
      else await this.beforeStep();
      for (const [name, entry] of this.treeAt(`${from}/${path}`)) {
        if (from === to) this.entries.set(name.replace(`/${path}`, `/${toPath}`), entry);
        this.entries.delete(name);
      }
    },
    copy: (from: DirectoryName, path: string, to: DirectoryName, toPath: string) =>
      this.copyTree(`${from}/${path}`, `${to}/${toPath}`),
    removeFile: async (directory: DirectoryName, path: string) =>
      this.remove(`${directory}/${path}`),
    removeFolder: async (directory: DirectoryName, path: string) =>
      this.remove(`${directory}/${path}`),
    freeSpace: async () => 1e9,
  } as FilesPlugin;

  readonly bridge: NativeBridge = {
    isFake: false,
    platformId: 'ios',
    ready: Promise.resolve(),
    on: () => undefined,
    files: this.files,
    download: {
      create: (url, file) => ({
        start: (success, failure, progress) =>
          void this.download(url, file.nativeAddress, progress).then(success, failure),
        stop: () => undefined,
      }),
    },
  };

  /** All paths below a folder of a directory, such as "data". */
  pathsIn(place: string): string[] {
    return this.treeAt(place)
      .filter(([name]) => name !== place)
      .map(([name]) => name.slice(place.length + 1));
  }

  textOf(path: string): string {
    return new TextDecoder().decode(this.entries.get(path) as Uint8Array);
  }

  addFile(path: string, text: string): void {
    const names = path.split('/');
    for (const i of names.keys()) {
      if (i > 1) this.entries.set(names.slice(0, i).join('/'), folder);
    }
    this.entries.set(path, new TextEncoder().encode(text));
  }

  private async download(url: string, target: string, onProgress: (p: DownloadProgress) => void) {
    this.downloads.push(url);
    await this.beforeStep();
    const archive = this.archives[url];
    if (!archive) throw 'download_fail: status 404';
    onProgress({ bytesReceived: archive.length / 2, totalBytesToReceive: archive.length });
    this.put(target, archive);
  }

  private async copyTree(from: string, to: string): Promise<void> {
    if (this.has(to)) throw new Error('INVALID_MODIFICATION_ERR');
    if (!this.has(from)) throw new Error('NOT_FOUND_ERR');
    for (const [name, entry] of this.treeAt(from)) {
      await this.beforeStep();
      this.put(to + name.slice(from.length), entry);
    }
  }

  private put(path: string, entry: Uint8Array | typeof folder): void {
    const parent = path.split('/').slice(0, -1).join('/');
    if (parent.includes('/') && !this.has(parent)) throw new Error(`NOT_FOUND_ERR: ${parent}`);
    this.entries.set(path, entry);
  }

  private remove(path: string): void {
    if (!this.has(path)) throw new Error('NOT_FOUND_ERR');
    this.treeAt(path).forEach(([name]) => this.entries.delete(name));
  }

  private has(path: string): boolean {
    return this.treeAt(path).length > 0;
  }

  private treeAt(path: string) {
    return [...this.entries].filter(([name]) => name === path || name.startsWith(`${path}/`));
  }
}
