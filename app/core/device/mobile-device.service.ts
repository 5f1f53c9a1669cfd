import { inject, Injectable, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslateService } from '@ngx-translate/core';
import { defer, Observable, Subject } from 'rxjs';
import { CloudLogService } from '../cloud-log.service';
import { pollUntil } from '../polling';
import * as facts from './device-facts';
import { nativeBridge } from './native-bridge';
import { orientationChanges, OrientationLock, OrientationWish } from './orientation';
import { offerDownload } from './offer-download';

const deviceReadyEvent = '__$solvaro$__deviceReady_event';
const upAndRunningFlag = '__$solvaro$__upAndRunning';

/**
 * What every screen asks about the device, and lets act on it.
 * Without the plugin behind it an operation does nothing, so browsers need no case of their own.
 */
@Injectable({ providedIn: 'root' })
export class MobileDeviceService {
  private readonly cloudLog = inject(CloudLogService);
  private readonly translateService = inject(TranslateService);
  private readonly bridge = nativeBridge();

  readonly isiOS = this.bridge.platformId === 'ios';
  readonly isAndroid = this.bridge.platformId === 'android';
  readonly isDevice = this.isiOS || this.isAndroid;
  readonly isTablet = facts.isTablet(this.bridge.platformId, facts.readScreen());
  readonly shouldDisplayMenuBar = this.isTablet || !this.isDevice;
  readonly isScoreBarVertical = this.isDevice && !this.isTablet;
  readonly isMobileBrowser =
    !this.isDevice && (facts.isMobileUserAgent(navigator.userAgent) || facts.hasOnlyTouch());
  /** In the app and in a phone's browser alike: texts speak of taps, not of keys. */
  readonly isForFingers = this.isDevice || this.isMobileBrowser;

  readonly screenWidthInLandscape = Math.max(window.innerWidth, window.innerHeight);
  readonly screenHeightInPortrait = this.screenWidthInLandscape;
  readonly screenWidthInPortrait = Math.min(window.innerWidth, window.innerHeight);

  /** Known once the bridge has told them. */
  readonly appVersion = signal('1.0.0');
  readonly appVersionAndBuild = signal('1.0.0');
  /** In pixels. */
  safeAreaWidth = 0;

  /** True when the app comes back, false when it leaves. */
  readonly appLifeCycle$ = new Subject<boolean>();
  /** The same, and on iOS also when something else only covers the app. */
  readonly appLifeCycleActive$ = new Subject<boolean>();
  readonly screenOrientation$ = orientationChanges;

  /** Set by the home screen. Called when the app leaves and comes back. */
  scheduleLocalNotifications?: () => void;
  cancelLocalNotifications?: () => void;

  isDefaultStatusBar = true;

  private markPinned: () => void = () => undefined;
  /** Resolves once certificates are pinned: the first requests of a device wait for it. */
  readonly bridgeReady = this.isDevice
    ? new Promise<void>((resolve) => (this.markPinned = resolve))
    : Promise.resolve();

  private readonly latestOrientation = toSignal(orientationChanges);
  private readonly orientationLock = new OrientationLock(this.isTablet);
  private setUp?: Promise<void>;

  constructor() {
    if (!this.isDevice) return;
    void this.bridge.ready.then(() => {
      document.dispatchEvent(new Event(deviceReadyEvent));
      return this.setUpOnce();
    });
  }

  static computeVersionCodeWithVersionString(text: string | undefined): number {
    return facts.computeVersionCodeWithVersionString(text);
  }

  isInsideIframe(): boolean {
    return facts.isInsideIframe();
  }

  isDevHost(): boolean {
    return facts.isDevHost();
  }

  get notchLeftSize(): number {
    return this.isiOS && !this.isTablet ? facts.notchLeftSize(this.screen) : 0;
  }

  readonly notchRightSize = 0;

  get homeIndicatorHeightInLandscape(): number {
    return this.isiOS ? facts.homeIndicatorHeightInLandscape(this.screen) : 0;
  }

  private get screen(): facts.ScreenFacts {
    // Templates that show an inset follow the turns of the device.
    this.latestOrientation();
    return facts.readScreen();
  }

  /** The ready event may have passed before the app listened: screens call this once they stand. */
  runNativeBridgeFailsafe(): void {
    setTimeout(() => {
      Object.assign(window, { [upAndRunningFlag]: true });
      document.dispatchEvent(new Event(`${upAndRunningFlag}_event`));
      if (this.isAndroid) void this.setUpOnce();
    }, 1000);
  }

  async setAllowedOrientation(wish: OrientationWish): Promise<void> {
    if (this.isiOS && this.isTablet) throw new Error('iOS tablets are never locked');
    await this.orientationLock.lock(wish);
  }

  get isStatusBarVisible(): boolean {
    return this.bridge.statusBar?.isVisible ?? false;
  }

  showStatusBar(wantsDefaultStyle: boolean): Promise<void> {
    this.isDefaultStatusBar = this.isiOS && wantsDefaultStyle;
    return this.attempt('show the status bar', async () => {
      const { statusBar } = this.bridge;
      await (this.isDefaultStatusBar ? statusBar?.styleDefault() : statusBar?.styleLightContent());
      await statusBar?.show();
    });
  }

  hideStatusBar(): Promise<void> {
    return this.attempt('hide the status bar', () => this.bridge.statusBar?.hide());
  }

  keepDeviceAwake(): Promise<void> {
    return this.attempt('keep the device awake', () => this.bridge.keepAwake?.on());
  }

  letDeviceSleep(): Promise<void> {
    return this.attempt('let the device sleep', () => this.bridge.keepAwake?.off());
  }

  /** In the system's browser, store or mail app. Off a device the screens open a window themselves. */
  openUrl(address: string): Promise<void> {
    return this.attempt('open an address', () => this.openOnDevice(address, '_system'));
  }

  openUrlInAppBrowser(address: string): Promise<void> {
    return this.attempt('open an address', () => this.openOnDevice(address, '_blank'));
  }

  openDeviceSettings(): Promise<void> {
    return this.attempt('open the settings', () => this.bridge.utility?.openAppSettings());
  }

  get shouldUseNativeDatePicker(): boolean {
    return this.isiOS && this.bridge.datePicker !== undefined;
  }

  /** Resolves with the picked value as the plugin gives it. */
  async showNativeDatePickerWithDate(
    date: Date | null | undefined,
    _earliest: Date | null | undefined,
    latest: Date,
    doneLabel: string,
    cancelLabel: string,
  ): Promise<unknown> {
    const shown = date && !Number.isNaN(date.getTime()) ? date : latest;
    const twoDigits = (n: number) => String(n).padStart(2, '0');
    return this.bridge.datePicker?.show({
      mode: 'date',
      date: `${twoDigits(shown.getMonth() + 1)}/${twoDigits(shown.getDate())}/${shown.getFullYear()}`,
      allowFutureDates: false,
      doneButtonLabel: doneLabel,
      cancelButtonLabel: cancelLabel,
      locale: this.translateService.getCurrentLang() ?? 'en',
    });
  }

  /** Answers whether there is a volume to listen to. Errors arrive as values that are no numbers. */
  listenToAudioVolumeUpdates(callback: (value: unknown) => void): boolean {
    const { audioVolume } = this.bridge;
    audioVolume?.listen(callback).catch(callback);
    return audioVolume !== undefined;
  }

  stopListeningToAudioVolumeUpdates(): Promise<void> {
    return this.attempt('stop listening to the volume', () => this.bridge.audioVolume?.stop());
  }

  setAudioVolume(value: number): Promise<void> {
    return this.attempt('set the volume', () => this.bridge.audioVolume?.set(value));
  }

  /** Resolves with the picture's native address, in a browser with the name of the download. */
  async savePngBlobToTemporaryFile(png: Blob): Promise<string> {
    const name = `image_${Date.now()}.png`;
    const file = await this.bridge.files?.write('temporary', name, png, true);
    if (file) return file.nativeAddress;

    offerDownload(png, name);
    return name;
  }

  async shareImageWithPath(path: string, text: string): Promise<void> {
    await this.bridge.utility?.share(path, text);
  }

  nativeHttpHead(
    url: string,
    headers: Record<string, readonly string[]> = {},
  ): Observable<{ status: number; headers: Headers }> {
    return defer(async () => {
      if (!this.bridge.http) throw 'There is no native HTTP plugin';
      const joined = Object.entries(headers).map(([name, values]) => [name, values.join(',')]);
      const answer = await this.bridge.http.head(url, Object.fromEntries(joined));
      // Servers differ in the case of their headers' names.
      return { status: answer.status, headers: new Headers(answer.headers) };
    });
  }

  get shouldLoadWebViewClone(): boolean {
    return this.isiOS && this.bridge.utility !== undefined;
  }

  /** Makes a second web view, which runs this app on a page of its own. */
  async createWebViewClone(): Promise<unknown> {
    return this.bridge.utility?.create() ?? true;
  }

  async showWebViewClone(): Promise<unknown> {
    return this.bridge.utility?.show() ?? true;
  }

  async dismissWebViewClone(): Promise<unknown> {
    return this.bridge.utility?.dismiss() ?? true;
  }

  /** Resolves with the message that the second web view sends when its game has ended. */
  async loadTaskInWebViewCloneWithJsCommand(script: string): Promise<unknown> {
    return this.bridge.utility?.run(script) ?? true;
  }

  private async openOnDevice(address: string, target: '_system' | '_blank'): Promise<void> {
    if (this.isDevice) await this.bridge.inAppBrowser?.open(address, target);
  }

  private setUpOnce(): Promise<void> {
    this.setUp ??= this.setUpDevice();
    return this.setUp;
  }

  private async setUpDevice(): Promise<void> {
    const { bridge } = this;
    await pollUntil(() => Boolean(bridge.app && bridge.http && bridge.statusBar), 50, 10_000);

    await this.attempt('pin certificates', () => bridge.http?.usePinnedCertificates());
    this.markPinned();
    await this.attempt('listen to the life cycle', () => this.listenToLifeCycle());
    await this.attempt('read the version', async () => {
      if (!bridge.app) return;
      const [version, build] = await Promise.all([bridge.app.version(), bridge.app.build()]);
      this.appVersion.set(version);
      this.appVersionAndBuild.set(`${version} (${build})`);
    });
    await this.attempt('read the safe area', async () => {
      this.safeAreaWidth = (await bridge.utility?.safeAreaWidth()) ?? 0;
    });
    if (!(this.isiOS && this.isTablet)) {
      await this.attempt('lock the orientation', () => this.setAllowedOrientation('natural'));
    }
    setTimeout(
      () => void this.attempt('remove the splash screen', () => bridge.splashScreen?.hide()),
      this.isiOS ? 1000 : 3000,
    );
    await this.showStatusBar(true);
  }

  private listenToLifeCycle(): void {
    const { bridge, isAndroid } = this;
    bridge.on('pause', () => {
      this.appLifeCycle$.next(false);
      if (isAndroid) this.appLifeCycleActive$.next(false);
      this.scheduleLocalNotifications?.();
    });
    bridge.on('resume', () => {
      this.appLifeCycle$.next(true);
      if (isAndroid) this.appLifeCycleActive$.next(true);
      this.cancelLocalNotifications?.();
    });
    if (this.isiOS) {
      bridge.on('resign', () => this.appLifeCycleActive$.next(false));
      bridge.on('active', () => this.appLifeCycleActive$.next(true));
    }
    // Listening alone keeps the system from closing the app, or from going back behind the guards.
    bridge.on('backbutton', () => undefined);
    bridge.on('keyboardDidShow', () => document.body.classList.add('keyboardVisible'));
    bridge.on('keyboardDidHide', () => document.body.classList.remove('keyboardVisible'));
  }

  /** For what the app can do without: a failure is reported, and the next thing follows. */
  private async attempt(what: string, step: () => unknown): Promise<void> {
    try {
      await step();
    } catch (error) {
      this.cloudLog.logError(`Could not ${what}: ${errorText(error)}`);
    }
  }
}

function errorText(error: unknown): string {
  return error instanceof Error ? error.message : JSON.stringify(error);
}
