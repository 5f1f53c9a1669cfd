/*
 * Turns each file operation into a POST to /trial-device/<device>/<operation>, with the arguments
 * in the query and the contents or the command line in the body. All of them pass through ask,
 * which tells bytes from JSON and turns a reported error into a rejection. The native addresses
 * that addressOf builds are taken apart again by partsOf for toPageUrl and fill, so both must
 * agree on the prefix.
 */
import { readLocal, writeLocal } from '../local-storage';
import { DirectoryName, FilesPlugin, NativeFile } from './native-bridge';

/**
 * A phone's file system, kept by the local services under a name that stays with this browser. So
 * files survive a reload, and have addresses that the page can load.
 */
export class TrialFiles implements FilesPlugin {
  /**
   * Part of each address and request path. An address made under another name keeps its prefix in
   * partsOf and is then split in the wrong places.
   */
  private readonly device = nameOfDevice();

  addressOf = (directory: DirectoryName, path: string) =>
    `file:///trial/${this.device}/${directory}/${path}`.replace(/\/$/, '');

  async exists(directory: DirectoryName, path: string): Promise<boolean> {
    // A missing entry is answered with an error, on which ask throws. So the result is true or a
    // rejection, never false.
    await this.ask('exists', { directory, path });
    return true;
  }

  createFile(directory: DirectoryName, name: string, replace: boolean): Promise<NativeFile> {
    return this.write(directory, name, '', replace);
  }

  readBytes(directory: DirectoryName, path: string): Promise<ArrayBuffer> {
    return this.ask('read', { directory, path });
  }

  async write(directory: DirectoryName, path: string, data: BlobPart, replace: boolean) {
    await this.ask('write', { directory, path, replace: String(replace) }, data);
    return { nativeAddress: this.addressOf(directory, path) };
  }

  async append(directory: DirectoryName, path: string, data: BlobPart): Promise<void> {
    await this.ask('append', { directory, path }, data);
  }

  async createFolder(directory: DirectoryName, path: string): Promise<void> {
    await this.ask('createFolder', { directory, path });
  }

  async move(directory: DirectoryName, path: string, toDirectory: DirectoryName, toPath: string) {
    await this.ask('move', { directory, path, toDirectory, toPath });
  }

  async copy(directory: DirectoryName, path: string, toDirectory: DirectoryName, toPath: string) {
    await this.ask('copy', { directory, path, toDirectory, toPath });
  }

  async removeFile(directory: DirectoryName, path: string): Promise<void> {
    await this.ask('removeFile', { directory, path });
  }

  async removeFolder(directory: DirectoryName, path: string): Promise<void> {
    await this.ask('removeFolder', { directory, path });
  }

  toPageUrl(address: string): string {
    const [directory, ...path] = this.partsOf(address);
    const isShipped = directory === 'application';
    const place = isShipped ? path.slice(1) : ['_app_file_', this.device, directory, ...path];
    return `${location.origin}/${place.map(encodeURIComponent).join('/')}`;
  }

  freeSpace(): Promise<number> {
    return this.ask('freeSpace', {});
  }

  /** Knows the commands by which the app unpacks archives on Android. */
  runCommand(commandLine: string): Promise<{ exitStatus: number; output: string }> {
    return this.ask('shell', {}, commandLine);
  }

  /** For plugins that know a file by its native address. */
  async fill({ nativeAddress }: NativeFile, content: Blob): Promise<void> {
    // The file may exist already, for instance empty from createFile, hence the replacing write.
    const [directory, ...path] = this.partsOf(nativeAddress);
    await this.write(directory as DirectoryName, path.join('/'), content, true);
  }

  private partsOf(address: string): string[] {
    return address.replace(`file:///trial/${this.device}/`, '').split('/');
  }

  private async ask<T>(
    operation: string,
    values: Record<string, string>,
    body: BlobPart = '',
  ): Promise<T> {
    const address = `/trial-device/${this.device}/${operation}?${new URLSearchParams(values)}`;
    const headers = { 'Content-Type': 'application/octet-stream' };
    const answer = await fetch(address, { method: 'POST', headers, body: new Blob([body]) });
    // The content type decides, since file contents may themselves be JSON and must come back as
    // bytes.
    if (answer.headers.get('Content-Type') === 'application/octet-stream') {
      return (await answer.arrayBuffer()) as T;
    }
    const result = (await answer.json()) as T & { error?: string };
    if (result.error) throw new Error(result.error);
    return result;
  }
}

function nameOfDevice(): string {
  const key = 'trialDevice';
  // In base 36 a random 0.5 reads "0.i", and slice(2) takes off the "0." to leave "i".
  const name = readLocal(key) ?? Math.random().toString(36).slice(2);
  writeLocal(key, name);
  return name;
}
