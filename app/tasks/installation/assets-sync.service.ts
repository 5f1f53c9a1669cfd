import { inject, Injectable } from '@angular/core';
import { BehaviorSubject, firstValueFrom, Subject } from 'rxjs';
import { CloudLogService } from '../../core/cloud-log.service';
import { MobileDeviceService } from '../../core/device/mobile-device.service';
import { ArchiveInstaller, installInOrder } from './archive-installer';
import { errorText } from './install-errors';

export enum State {
  idle,
  downloadingData,
  decodingData,
}

/** A folder that came with the app may hold nothing but icons: its item is there with this file only. */
const checkFiles: Readonly<Record<string, string>> = {
  BREATHING: 'Portrait.mp4',
  SOUNDSCAPES: 'Sound.mp3',
  VISUAL_IMAGERY: 'Sound.mp3',
};

/** For the progress, where the server doesn't tell. */
const usualBytes = 7_800_000;

export interface AssetPlace {
  readonly isAvailable: boolean;
  /** An address without "/" at its end. */
  readonly path?: string;
  readonly section: string;
}

interface Download {
  readonly key: string;
  readonly url: string;
  /** In bytes. */
  readonly size: number;
  readonly section: string;
}

/** Knows where the media of each relaxation item are, and installs on a device those that it lacks. */
@Injectable({ providedIn: 'root' })
export class AssetsSyncService {
  readonly installAssetsState$ = new BehaviorSubject(State.idle);
  /** Of all that the run downloads, in whole percent. */
  readonly installAssetsProgress$ = new BehaviorSubject(0);
  /** Section and item, as soon as the item's media are there. */
  readonly installedAsset$ = new Subject<readonly [section: string, item: string]>();

  private readonly installer = inject(ArchiveInstaller);
  private readonly cloudLog = inject(CloudLogService);
  private readonly mobileDeviceService = inject(MobileDeviceService);
  private run?: Promise<true>;

  /** Each entry maps one item to its section. The answer is by item. */
  async areAssetsAvailable(
    items: readonly Record<string, string>[],
  ): Promise<Record<string, AssetPlace>> {
    const places: Record<string, AssetPlace> = {};
    for (const [key, section] of items.flatMap((item) => Object.entries(item))) {
      const path = await this.installer.findFolder(
        `assets/spa/${section}/${key}`,
        this.installer.nameOfInstalled(section, key),
        checkFiles[section],
      );
      places[key] = { isAvailable: path !== undefined, path, section };
    }
    return places;
  }

  /**
   * Installs the missing ones, one after the other; fails with an `InstallFailure`. Who asks during a run
   * gets the outcome of that run, whatever its list was.
   */
  installAssetsIfRequired(items: readonly Record<string, string>[]): Promise<true> {
    this.run ??= this.installMissing(items).finally(() => {
      this.run = undefined;
      this.installAssetsState$.next(State.idle);
    });
    return this.run;
  }

  private async installMissing(items: readonly Record<string, string>[]): Promise<true> {
    this.installAssetsState$.next(State.downloadingData);
    this.installAssetsProgress$.next(0);
    const missing = Object.entries(await this.areAssetsAvailable(items)).filter(
      ([, { isAvailable }]) => !isAvailable,
    );
    const downloads: Download[] = [];
    for (const [key, { section }] of missing) {
      const url = this.installer.urlOfArchive(`spa/${section}/${key}`);
      downloads.push({ key, url, size: await this.getSizeOfAssetWithUrl(url), section });
    }
    const filled = downloads.filter(({ size }) => size > 0);
    if (filled.length === 0) return true;

    console.log(`assetsToDownload? ${JSON.stringify(filled)}`);
    const total = filled.reduce((sum, { size }) => sum + size, 0);
    let finished = 0;
    const failure = await installInOrder(filled, async (download) => {
      await this.install(download, (bytes) =>
        this.installAssetsProgress$.next(Math.floor(((finished + bytes) / total) * 100)),
      );
      finished += download.size;
    });
    if (!failure) return true;
    console.error(`🔥 downloadAssetWithMetadata error: ${failure.error}`);
    throw failure;
  }

  private async getSizeOfAssetWithUrl(url: string): Promise<number> {
    try {
      const { status, headers } = await firstValueFrom(
        this.mobileDeviceService.nativeHttpHead(url),
      );
      if (status !== 200) throw `status ${status}`;
      const size = parseInt(headers.get('Content-Length') ?? '', 10);
      return Number.isNaN(size) ? usualBytes : size;
    } catch (error) {
      console.log(`getSizeOfAssetWithUrl networkError: ${errorText(error)}`);
      return usualBytes;
    }
  }

  private async install(
    { key, url, section }: Download,
    onProgress: (bytesReceived: number) => void,
  ): Promise<void> {
    const { installer } = this;
    const asset = `Asset ${section}.${key}`;
    const archive = `${section}.${key}.tar`;
    const staging = `decoded_asset/${key}`;
    const installed = installer.nameOfInstalled(section, key);
    const place = installer.files!.addressOf('data', installed);

    await installer.download(asset, url, archive, onProgress);
    await installer.logFailure(`${asset} TAR could not be decoded`, () =>
      installer.unpack(archive, staging, {
        onDecoding: () => this.installAssetsState$.next(State.decodingData),
        onProgress: () => undefined,
      }),
    );
    await installer.logFailure(`${asset} could not be installed to ${place}:`, () =>
      installer.putInPlace(staging, installed),
    );
    this.installedAsset$.next([section, key]);
    this.cloudLog.logMessage(`${asset} successfully installed to ${place}`);
  }
}
