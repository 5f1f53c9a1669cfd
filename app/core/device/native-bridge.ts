import { fakeBridge } from './fake-bridge';

/** Directories of the device's file system. */
export type DirectoryName = 'application' | 'data' | 'cache' | 'externalCache' | 'temporary';

export interface NativeFile {
  readonly nativeAddress: string;
}

export interface DownloadProgress {
  readonly bytesReceived: number;
  readonly totalBytesToReceive: number;
}

export interface Download {
  start(
    success: () => void,
    failure: (error: unknown) => void,
    progress: (progress: DownloadProgress) => void,
  ): void;
  stop(): void;
}

export interface NativeAnswer {
  readonly status: number;
  readonly headers: Readonly<Record<string, string>>;
  readonly body: string;
}

export interface FilesPlugin {
  /** Native address of a file or folder, whether it exists or not. */
  addressOf(directory: DirectoryName, path: string): string;
  /** Rejects with "NOT_FOUND_ERR" when nothing is there. */
  exists(directory: DirectoryName, path: string): Promise<boolean>;
  createFile(directory: DirectoryName, name: string, replace: boolean): Promise<NativeFile>;
  readBytes(directory: DirectoryName, path: string): Promise<ArrayBuffer>;
  write(
    directory: DirectoryName,
    path: string,
    data: BlobPart,
    replace: boolean,
  ): Promise<NativeFile>;
  append(directory: DirectoryName, path: string, data: BlobPart): Promise<void>;
  /** An existing folder is kept. */
  createFolder(directory: DirectoryName, path: string): Promise<void>;
  move(from: DirectoryName, fromPath: string, to: DirectoryName, toPath: string): Promise<void>;
  copy(from: DirectoryName, fromPath: string, to: DirectoryName, toPath: string): Promise<void>;
  removeFile(directory: DirectoryName, path: string): Promise<void>;
  /** With all that lies in it. */
  removeFolder(directory: DirectoryName, path: string): Promise<void>;
  /** An address that the web view can load. The app knows files that it has stored by "_app_file_" in it. */
  toPageUrl(address: string): string;
  /** In bytes. */
  freeSpace(): Promise<number>;
}

/** Identifiers are texts; fire times count in milliseconds since 1970. */
export interface LocalNotificationsPlugin {
  clearAllLocalNotificationsWithIds(
    ids: readonly string[],
    done: () => void,
    failed: (error: unknown) => void,
  ): void;
  scheduleLocalNotification(
    title: string,
    body: string,
    id: string,
    fireTime: number,
    done: () => void,
    failed: (error: unknown) => void,
  ): void;
  /** Those that reached the user since the last call. */
  getNotificationsStack(callback: (ids: readonly string[]) => void): void;
}

export interface AnalyticsPlugin {
  logEvent(name: string, parameters: Record<string, string>): Promise<void>;
  setDefaults(values: Record<string, string>): Promise<void>;
  fetchAndActivate(): Promise<void>;
  value(key: string): Promise<string | undefined>;
}

export interface UtilityPlugin {
  /** A second web view: made, brought to the front, closed, and told to run a script. */
  create(): Promise<unknown>;
  show(): Promise<unknown>;
  dismiss(): Promise<unknown>;
  run(script: string): Promise<unknown>;
  share(path: string, text: string): Promise<void>;
  /** In pixels. */
  safeAreaWidth(): Promise<number>;
  openAppSettings(): Promise<void>;
  storedNotifications(): Promise<unknown[]>;
  removeStoredNotifications(list: unknown[]): Promise<void>;
  notificationPermission(): Promise<boolean>;
  isNotificationChannelEnabled(): Promise<boolean>;
  /** "denied" or another text. */
  pushSetting(): Promise<string | undefined>;
}

/** The page that has made this second web view, and waits for its messages. */
export interface ParentWebView {
  postMessage(message: unknown): void;
}

/**
 * What the native shell offers. It opens the app's page at the root of an address, such as "https://localhost/":
 * there the app looks for its files. A plugin that is missing is an absent member; every operation
 * rejects with the plugin's own error.
 */
export interface NativeBridge {
  /** True for the simulated bridge of browsers. */
  readonly isFake: boolean;
  readonly platformId: 'android' | 'ios' | 'browser';
  /** Resolves at the bridge's ready event. */
  readonly ready: Promise<void>;
  on(event: BridgeEvent, callback: () => void): void;

  readonly app?: { version(): Promise<string>; build(): Promise<string> };
  readonly statusBar?: {
    readonly isVisible: boolean;
    show(): Promise<void>;
    hide(): Promise<void>;
    /** Dark text. */
    styleDefault(): Promise<void>;
    styleLightContent(): Promise<void>;
  };
  readonly splashScreen?: { hide(): Promise<void> };
  readonly keepAwake?: { on(): Promise<void>; off(): Promise<void> };
  readonly inAppBrowser?: { open(address: string, target: '_system' | '_blank'): Promise<void> };
  readonly datePicker?: { show(options: DatePickerOptions): Promise<unknown> };
  readonly audioVolume?: {
    listen(callback: (value: unknown) => void): Promise<void>;
    stop(): Promise<void>;
    set(value: number): Promise<void>;
  };
  readonly http?: {
    usePinnedCertificates(): Promise<void>;
    head(url: string, headers: Record<string, string>): Promise<NativeAnswer>;
    request(
      method: string,
      url: string,
      headers: Record<string, string>,
      body: string | undefined,
    ): Promise<NativeAnswer>;
  };
  readonly files?: FilesPlugin;
  readonly download?: { create(url: string, file: NativeFile, title: string): Download };
  readonly shell?: { run(commandLine: string): Promise<{ exitStatus: number; output: string }> };
  readonly utility?: UtilityPlugin;
  readonly push?: {
    requestPermission(): Promise<boolean>;
    isEnabled(): Promise<boolean>;
    enable(): Promise<void>;
    token(): Promise<string | undefined>;
    onNotification(callback: (payload: unknown) => void): void;
  };
  readonly analytics?: AnalyticsPlugin;
  readonly chat?: {
    initialise(settings: Readonly<Record<string, string>>): Promise<void>;
    openCases(): Promise<void>;
  };
}

export type BridgeEvent =
  'pause' | 'resume' | 'resign' | 'active' | 'backbutton' | 'keyboardDidShow' | 'keyboardDidHide';

export interface DatePickerOptions {
  readonly mode: 'date';
  /** "MM/DD/YYYY". */
  readonly date: string;
  readonly allowFutureDates: boolean;
  readonly doneButtonLabel: string;
  readonly cancelButtonLabel: string;
  readonly locale: string;
}

declare global {
  interface Window {
    /** Put in place by the native shell's script before the app starts. Plugins may join it later. */
    nativeBridge?: NativeBridge;
    localNotifications?: LocalNotificationsPlugin;
    /** Where iOS web views keep what takes messages to the outside. */
    webkit?: { messageHandlers?: { webViewParent?: ParentWebView } };
  }
}

/** The only door to the native shell: nothing else in the app touches a plugin. */
export function nativeBridge(): NativeBridge {
  return window.nativeBridge ?? fakeBridge;
}

/** A plugin that has a place of its own on the page. */
export function localNotificationsPlugin(): LocalNotificationsPlugin | undefined {
  return window.localNotifications;
}

export function parentWebView(): ParentWebView | undefined {
  return window.webkit?.messageHandlers?.webViewParent;
}
