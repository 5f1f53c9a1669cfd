import { inject, Injectable, signal } from '@angular/core';
import { BehaviorSubject } from 'rxjs';
import { CloudLogService } from '../../core/cloud-log.service';
import { SETTINGS } from '../../core/settings';
import { isKnownTaskKey } from '../../core/model/catalogue';
import { ArchiveInstaller, installInOrder } from './archive-installer';
import { causeOfFailure } from './install-errors';

export enum State {
  idle,
  /** Never set here; screens treat it like idle. */
  incomplete,
  downloadingData,
  loadingInMemory,
  decodingData,
  networkError,
  diskError,
  genericError,
}

const errorStates = {
  network: State.networkError,
  disk: State.diskError,
  other: State.genericError,
};

interface Task {
  key: string;
  isAssessment: boolean;
}

/**
 * Knows where the files of each task are, and installs on a device those that don't come with the app.
 * A task counts as installed as soon as its folder is there, so it gets its name last.
 */
@Injectable({ providedIn: 'root' })
export class TasksSyncService {
  // An error state and idle follow each other at once, and screens must see both: no signals.
  readonly installOmnibusState$ = new BehaviorSubject(State.idle);
  /** In whole percent. */
  readonly installOmnibusProgress$ = new BehaviorSubject(0);

  private readonly installer = inject(ArchiveInstaller);
  private readonly cloudLog = inject(CloudLogService);
  private readonly settings = inject(SETTINGS);
  private readonly isInstalling = signal(false);

  /** Stays true between two tasks of a list. */
  get isNotIdle(): boolean {
    return this.isInstalling();
  }

  /** An address without "/" at its end. Fails without a value when the task is nowhere. */
  async directoryForTaskWithKey(key: string, isAssessment: boolean): Promise<string> {
    const task = { key, isAssessment };
    // Keys come from addresses, and end in paths.
    const folder = isKnownTaskKey(key)
      ? await this.installer.findFolder(`assets/tasks/${pathOf(task)}`, this.installedName(task))
      : undefined;
    if (folder) return folder;

    console.error('Task does not exist anywhere, handle this!');
    return Promise.reject();
  }

  /** Each entry maps one task key to whether it is a test. */
  async areTaskKeysAvailable(tasks: readonly Record<string, boolean>[]): Promise<boolean> {
    for (const [key, isAssessment] of tasks.flatMap((task) => Object.entries(task))) {
      if (!(await this.isSingleTaskInstalledWithKey(key, isAssessment))) return false;
    }
    return true;
  }

  /** Whether all tasks have been put on the device at once, from outside. */
  async isOmnibusInstalled(): Promise<boolean> {
    const { files } = this.installer;
    const marker = `omnibus_${this.settings.omnibusVersion}`;
    return !files || files.exists('data', marker).catch(() => false);
  }

  isSingleTaskInstalledWithKey(key: string, isAssessment: boolean): Promise<boolean> {
    return this.directoryForTaskWithKey(key, isAssessment).then(
      () => true,
      () => false,
    );
  }

  /** Reports through the state. Does nothing while an install runs: the user may have tapped twice. */
  installTasksIfRequired(assessmentKeys: readonly string[], trainingKeys: readonly string[]): void {
    if (this.isNotIdle) return;
    this.isInstalling.set(true);
    const tasks = [
      ...assessmentKeys.map((key) => ({ key, isAssessment: true })),
      ...trainingKeys.map((key) => ({ key, isAssessment: false })),
    ];
    void this.installMissing(tasks);
  }

  /** Fails with a text or with the error of the step that failed. */
  async downloadAndInstallTaskWithKey(key: string, isAssessment: boolean): Promise<true> {
    if (!this.installer.files || this.isNotIdle) throw 'no native file plugin!';
    this.isInstalling.set(true);
    try {
      await this.install({ key, isAssessment });
      return true;
    } finally {
      this.becomeIdle();
    }
  }

  /** Tasks that came with the app stay. */
  async removeTaskWithKey(key: string, isAssessment: boolean): Promise<boolean> {
    const { cacheDirectory, files } = this.installer;
    if (!files || !isKnownTaskKey(key)) return false;

    await files.removeFile(cacheDirectory, `${key}.tar`).catch(() => undefined);
    return files.removeFolder('data', this.installedName({ key, isAssessment })).then(
      () => true,
      () => false,
    );
  }

  private async installMissing(tasks: readonly Task[]): Promise<void> {
    const missing = (await this.isOmnibusInstalled()) ? [] : await this.missingOf(tasks);
    if (missing.length === 0) return this.isInstalling.set(false);

    const keys = (isAssessment: boolean) =>
      JSON.stringify(missing.filter((task) => task.isAssessment === isAssessment).map(keyOf));
    console.log(`tasks to install ${keys(true)}`);
    console.log(`games to install ${keys(false)}`);
    this.cloudLog.logMessage(`Assessment tasks to install ${keys(true)}`);
    this.cloudLog.logMessage(`Training tasks to install ${keys(false)}`);

    const failure = await installInOrder(missing, async (task) => {
      await this.install(task);
      if (task === missing.at(-1)) this.becomeIdle();
      else this.installOmnibusState$.next(State.idle);
    });
    if (!failure) return;
    console.error(`🔥 error: could not download/install a task: ${failure.error}`);
    this.installOmnibusState$.next(errorStates[causeOfFailure(failure.error)]);
    this.becomeIdle();
  }

  private async missingOf(tasks: readonly Task[]): Promise<Task[]> {
    const isThere = await Promise.all(
      tasks.map(({ key, isAssessment }) => this.isSingleTaskInstalledWithKey(key, isAssessment)),
    );
    return tasks.filter((_, i) => !isThere[i]);
  }

  private async install(task: Task): Promise<void> {
    const { key } = task;
    if (!isKnownTaskKey(key)) throw new Error(`There is no task ${key}`);

    const archive = `${key}.${Date.now()}.tar`;
    const staging = `decoded_task/${key}`;
    try {
      await this.download(task, archive);
      await this.unpack(key, archive, staging);
      const origin = await this.completeScripts(task, staging);
      await this.putInPlace(task, staging, origin);
    } catch (error) {
      await this.installer.removeLeftovers(archive, staging);
      throw error;
    }
  }

  private async download(task: Task, archive: string): Promise<void> {
    const { installer, cloudLog } = this;
    const url = installer.urlOfArchive(pathOf(task));
    this.publish(State.downloadingData);
    cloudLog.logMessage(`Task ${task.key} will download from ${url}`);
    await installer.download(`Task ${task.key}`, url, archive, (received, total) =>
      this.installOmnibusProgress$.next(total > 0 ? Math.floor((received / total) * 100) : 0),
    );
    const place = installer.files!.addressOf(installer.cacheDirectory, archive);
    cloudLog.logMessage(`Task ${task.key} successfully downloaded to ${place}`);
  }

  private unpack(key: string, archive: string, staging: string): Promise<void> {
    this.publish(State.loadingInMemory);
    return this.installer.logFailure(`Task ${key} TAR could not be decoded`, () =>
      this.installer.unpack(archive, staging, {
        onDecoding: () => this.installOmnibusState$.next(State.decodingData),
        onProgress: (percent) => this.installOmnibusProgress$.next(percent),
      }),
    );
  }

  /** Where the app carries the scripts of a task, these run, and none that were downloaded. */
  private async completeScripts(task: Task, staging: string): Promise<string> {
    const { cacheDirectory } = this.installer;
    const files = this.installer.files!;
    const scripts = `www/assets/tasksCode/${pathOf(task)}/js`;
    const isWhole = await files.exists(cacheDirectory, `${staging}/js`).catch(() => false);
    if (isWhole && !(await files.exists('application', scripts).catch(() => false))) return '';

    if (isWhole) await files.removeFolder(cacheDirectory, `${staging}/js`);
    else console.log('TAR has only assets, copying the JS directory');
    const target = this.placeOf(task);
    await this.installer.logFailure(
      `Task ${task.key}: its script code could not be copied to ${target}:`,
      () => files.copy('application', scripts, cacheDirectory, `${staging}/js`),
    );
    await files.append(cacheDirectory, `${staging}/timestamp.txt`, '|local').catch(() => undefined);
    return ', with in-app JS,';
  }

  private async putInPlace(task: Task, staging: string, origin: string): Promise<void> {
    const target = this.placeOf(task);
    await this.installer.logFailure(`Task ${task.key} could not be installed to ${target}:`, () =>
      this.installer.putInPlace(staging, this.installedName(task)),
    );
    this.cloudLog.logMessage(`Task ${task.key} successfully installed${origin} to ${target}`);
  }

  private publish(state: State): void {
    this.installOmnibusState$.next(state);
    this.installOmnibusProgress$.next(0);
  }

  /** Who hears of it may start the next install at once. */
  private becomeIdle(): void {
    this.isInstalling.set(false);
    this.installOmnibusState$.next(State.idle);
  }

  private installedName({ key, isAssessment }: Task): string {
    return this.installer.nameOfInstalled(isAssessment ? 'assessment' : 'training', key);
  }

  private placeOf(task: Task): string {
    return this.installer.files!.addressOf('data', this.installedName(task));
  }
}

const keyOf = ({ key }: Task) => key;
const pathOf = ({ key, isAssessment }: Task) =>
  `${isAssessment ? 'assessment' : 'training'}/${key}`;
