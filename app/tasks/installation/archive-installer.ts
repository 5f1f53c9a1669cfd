import { inject, Injectable } from '@angular/core';
import { lastValueFrom, tap } from 'rxjs';
import { CloudLogService } from '../../core/cloud-log.service';
import { DirectoryName, FilesPlugin, nativeBridge } from '../../core/device/native-bridge';
import { localKeys, removeLocal, writeLocal } from '../../core/local-storage';
import { SETTINGS } from '../../core/settings';
import { DownloadService } from './download-queue';
import { downloadErrorCode, errorText } from './install-errors';
import { decodeDownloadedArchive, Unpacking } from './unpacking';

/** Test sites keep each build in a folder of its own, such as "2024-03-18_1405_spring". */
const buildFolder = /^\d{4}-\d{2}-\d{2}_\d{4}_./;

/** How the names of all installed folders begin. */
const anyVersion = 'ondemand^';

/** How an archive of the download server becomes a folder on the device, and where folders are. */
@Injectable({ providedIn: 'root' })
export class ArchiveInstaller {
  private readonly downloadService = inject(DownloadService);
  private readonly cloudLog = inject(CloudLogService);
  private readonly settings = inject(SETTINGS);

  /** Only devices have files; browsers load all from the site. */
  get files(): FilesPlugin | undefined {
    return nativeBridge().files;
  }

  get cacheDirectory(): DirectoryName {
    return nativeBridge().platformId === 'android' ? 'externalCache' : 'cache';
  }

  nameOfInstalled(group: string, key: string): string {
    return `${this.currentVersion}${group}^${key}`;
  }

  /** `path` names the archive without its ending. */
  urlOfArchive(path: string): string {
    const { production, omnibusVersion, taskDownloadBaseUrl } = this.settings;
    return `${taskDownloadBaseUrl}/${production ? `omnibus/${omnibusVersion}` : 'app'}/${path}.tar`;
  }

  /**
   * The address of a folder that came with the app, else of the installed one; nothing when neither is
   * there. With a `checkFile` only a folder that holds this file counts.
   */
  async findFolder(
    shipped: string,
    installed: string,
    checkFile = '',
  ): Promise<string | undefined> {
    const { files } = this;
    if (!files) return `${siteAddress(location)}/${shipped}`;

    const isThere = (directory: DirectoryName, folder: string) =>
      files.exists(directory, checkFile ? `${folder}/${checkFile}` : folder).catch(() => false);
    const addressOf = (directory: DirectoryName, folder: string) =>
      files.toPageUrl(files.addressOf(directory, folder)).replaceAll('^', '%5E');

    if (await isThere('application', `www/${shipped}`)) {
      return nativeBridge().platformId === 'android'
        ? `${location.origin}/${shipped}`
        : addressOf('application', `www/${shipped}`);
    }
    return (await isThere('data', installed)) ? addressOf('data', installed) : undefined;
  }

  /** Fails with a `DownloadErrorCode`. `what` names the thing for the log. */
  async download(
    what: string,
    url: string,
    fileName: string,
    onProgress: (bytesReceived: number, totalBytes: number) => void,
  ): Promise<void> {
    // A full device has no room for both.
    await this.removeEarlierVersions();
    try {
      const file = await this.files!.createFile(this.cacheDirectory, fileName, true);
      const progress = this.downloadService
        .downloadFile(url, file)
        .pipe(
          tap(({ bytesReceived, totalBytesToReceive }) =>
            onProgress(bytesReceived, totalBytesToReceive),
          ),
        );
      await lastValueFrom(progress, { defaultValue: undefined });
    } catch (error) {
      const [text, code] = [errorText(error), downloadErrorCode(error)];
      console.error(`Error downloading the assets: ${text}, will report: '${code}'`);
      this.cloudLog.logError(`${what} download failed: ${text}`);
      throw code;
    }
  }

  /** Into a staging folder of the cache, from which whatever a broken-off unpacking left is removed. */
  async unpack(
    fileName: string,
    stagingFolder: string,
    callbacks: Pick<Unpacking, 'onDecoding' | 'onProgress'>,
  ): Promise<void> {
    const { cacheDirectory: directory, cloudLog } = this;
    await this.removeFolder(directory, stagingFolder);
    const unpacking = { directory, fileName, folder: stagingFolder, cloudLog, ...callbacks };
    await decodeDownloadedArchive(unpacking);
  }

  /**
   * Makes a complete staging folder the installed one. The cache may lie on another volume, where a
   * move is a copy that can break off: only the renaming at the end makes the folder count.
   */
  async putInPlace(stagingFolder: string, installed: string): Promise<void> {
    const files = this.files!;
    const unfinished = `unfinished^${installed}`;
    // Before it is there: the app may end at any step, and nobody would know of the folder.
    writeLocal(installed, '');
    await this.removeFolder('data', unfinished);
    try {
      await files.move(this.cacheDirectory, stagingFolder, 'data', unfinished);
      // A folder without its check file counts as missing, but would stand in the way.
      await this.removeFolder('data', installed);
      await files.move('data', unfinished, 'data', installed);
    } catch (error) {
      await this.removeFolder('data', unfinished);
      throw error;
    }
  }

  private get currentVersion(): string {
    return `${anyVersion}${this.settings.omnibusVersion}^`;
  }

  /** The app looks only for its own version. Devices can't list their folders: local storage has the names. */
  private async removeEarlierVersions(): Promise<void> {
    for (const folder of localKeys(anyVersion)) {
      if (folder.startsWith(this.currentVersion)) continue;
      await this.removeFolder('data', folder);
      removeLocal(folder);
    }
  }

  /** Runs a step of an installation. */
  async logFailure<T>(text: string, step: () => Promise<T>): Promise<T> {
    try {
      return await step();
    } catch (error) {
      this.cloudLog.logError(`${text} ${errorText(error)}`);
      throw error;
    }
  }

  /** After a failure. */
  async removeLeftovers(fileName: string, stagingFolder: string): Promise<void> {
    await this.files!.removeFile(this.cacheDirectory, fileName).catch(() => undefined);
    await this.removeFolder(this.cacheDirectory, stagingFolder);
  }

  /** Mostly there is nothing to remove, which is an error to the file system only. */
  private async removeFolder(directory: DirectoryName, folder: string): Promise<void> {
    await this.files!.removeFolder(directory, folder).catch(() => undefined);
  }
}

export interface InstallFailure {
  error: string;
  /** How many were not installed. */
  errorCount: number;
}

/** One after the other. The first failure stops the list and is the answer. */
export async function installInOrder<T>(
  items: readonly T[],
  install: (item: T) => Promise<void>,
): Promise<InstallFailure | undefined> {
  for (const [i, item] of items.entries()) {
    try {
      await install(item);
    } catch (error) {
      const text = `_CANCEL_ACCUMULATOR_${errorText(error)}`;
      return { error: text, errorCount: items.length - i };
    }
  }
  return undefined;
}

function siteAddress({ origin, pathname }: Location): string {
  const folder = pathname.split('/').find((name) => buildFolder.test(name));
  return folder ? `${origin}/${folder}` : origin;
}
