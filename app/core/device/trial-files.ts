import { DirectoryName, FilesPlugin } from './native-bridge';

function addressOf(directory: DirectoryName, path: string): string {
  return `file:///trial/${directory}/${path}`.replace(/\/$/, '');
}

const freeBytes = 2_000_000_000;
const folder = Symbol('folder');

/** The device's file system, kept in memory. Its errors are named as on a device. */
export class TrialFiles implements FilesPlugin {
  private readonly entries = new Map<string, Blob | typeof folder>();

  addressOf = addressOf;

  async exists(directory: DirectoryName, path: string): Promise<boolean> {
    this.entryAt(addressOf(directory, path));
    return true;
  }

  async createFile(directory: DirectoryName, name: string, replace: boolean) {
    return this.write(directory, name, '', replace);
  }

  async readBytes(directory: DirectoryName, path: string): Promise<ArrayBuffer> {
    return this.fileAt(addressOf(directory, path)).arrayBuffer();
  }

  async write(directory: DirectoryName, path: string, data: BlobPart, replace: boolean) {
    const nativeAddress = addressOf(directory, path);
    if (!replace && this.entries.has(nativeAddress)) throw fileError('PATH_EXISTS_ERR', path);
    this.entries.set(nativeAddress, new Blob([data]));
    return { nativeAddress };
  }

  async append(directory: DirectoryName, path: string, data: BlobPart): Promise<void> {
    const address = addressOf(directory, path);
    this.entries.set(address, new Blob([this.fileAt(address), data]));
  }

  async createFolder(directory: DirectoryName, path: string): Promise<void> {
    const address = addressOf(directory, path);
    if (!this.entries.has(address)) this.entries.set(address, folder);
  }

  async move(from: DirectoryName, fromPath: string, to: DirectoryName, toPath: string) {
    await this.copy(from, fromPath, to, toPath);
    await this.removeFolder(from, fromPath);
  }

  async copy(from: DirectoryName, fromPath: string, to: DirectoryName, toPath: string) {
    const [source, target] = [addressOf(from, fromPath), addressOf(to, toPath)];
    this.entryAt(source);
    if (target === source || target.startsWith(`${source}/`) || this.isFilledFolder(target)) {
      throw fileError('INVALID_MODIFICATION_ERR', toPath);
    }
    for (const [address, entry] of this.treeAt(source)) {
      this.entries.set(target + address.slice(source.length), entry);
    }
  }

  async removeFile(directory: DirectoryName, path: string): Promise<void> {
    const address = addressOf(directory, path);
    this.fileAt(address);
    this.entries.delete(address);
  }

  async removeFolder(directory: DirectoryName, path: string): Promise<void> {
    const address = addressOf(directory, path);
    this.entryAt(address);
    this.treeAt(address).forEach(([inner]) => this.entries.delete(inner));
  }

  toPageUrl(address: string): string {
    return URL.createObjectURL(this.fileAt(address));
  }

  async freeSpace(): Promise<number> {
    const sizes = [...this.entries.values()].map((entry) => (entry === folder ? 0 : entry.size));
    return freeBytes - sizes.reduce((sum, size) => sum + size, 0);
  }

  private entryAt(address: string): Blob | typeof folder {
    const entry = this.entries.get(address) ?? (this.treeAt(address).length ? folder : undefined);
    if (!entry) throw fileError('NOT_FOUND_ERR', address);
    return entry;
  }

  private fileAt(address: string): Blob {
    const entry = this.entryAt(address);
    if (entry === folder) throw fileError('TYPE_MISMATCH_ERR', address);
    return entry;
  }

  /** The entry itself and all that lies in it. */
  private treeAt(address: string): [string, Blob | typeof folder][] {
    return [...this.entries].filter(
      ([inner]) => inner === address || inner.startsWith(`${address}/`),
    );
  }

  private isFilledFolder(address: string): boolean {
    return this.treeAt(address).some(([inner]) => inner !== address);
  }
}

const fileError = (name: string, path: string) => new Error(`${name}: ${path}`);
