/*
 * Builds a bridge that passes for a phone's, so that the device code can run in an ordinary page.
 * Plugins either answer with fixed values, keep a little state in the closure of one `trialBridge`
 * call, or hand over to browser features such as `fetch` and events of the document. Each call
 * makes a bridge with its own files and state, but all bridges hear the same document.
 */
import { fakeBridge } from './fake-bridge';
import { NativeBridge, UtilityPlugin } from './native-bridge';
import { createTrialDownload } from './trial-download';
import { TrialFiles } from './trial-files';
import { connectToParentWebView, TrialWebView } from './trial-web-view';

const done = async () => undefined;

/**
 * A phone's bridge with plugins that the page and the local services play. Its events are events of
 * the document: `document.dispatchEvent(new Event('pause'))` sends the app to the background.
 */
export function trialBridge(platformId: 'ios' | 'android', hasSecondWebView = false): NativeBridge {
  // Shared by the files, download and shell plugins, so what one of them writes the others can
  // find.
  const files = new TrialFiles();
  const state = { isStatusBarVisible: true, isPushEnabled: false };

  return {
    isFake: false,
    platformId,
    ready: Promise.resolve(),
    on: (event, callback) => document.addEventListener(event, callback),

    app: { version: async () => '3.0.0', build: async () => '1' },
    statusBar: {
      // A getter, so that readers see the change after `show` or `hide` and not the value at
      // creation.
      get isVisible() {
        return state.isStatusBarVisible;
      },
      show: async () => void (state.isStatusBarVisible = true),
      hide: async () => void (state.isStatusBarVisible = false),
      styleDefault: done,
      styleLightContent: done,
    },
    splashScreen: { hide: done },
    keepAwake: { on: done, off: done },
    inAppBrowser: {
      open: async (address) => void window.open(address, '_blank', 'noopener'),
    },
    http: {
      usePinnedCertificates: done,
      head: (url, headers) => request('HEAD', url, headers),
      request,
    },
    files,
    download: { create: (url, file) => createTrialDownload(files, url, file) },
    shell: platformId === 'android' ? { run: (line) => files.runCommand(line) } : undefined,
    push: {
      requestPermission: async () => true,
      isEnabled: async () => state.isPushEnabled,
      enable: async () => void (state.isPushEnabled = true),
      token: async () => 'trial-device',
      // The payload travels as the `detail` of a `CustomEvent` named "notification".
      onNotification: (callback) =>
        document.addEventListener('notification', (event) =>
          callback((event as CustomEvent).detail),
        ),
    },
    analytics: fakeBridge.analytics,
    audioVolume: trialVolume(),
    utility: hasSecondWebView ? trialUtility() : undefined,
  };
}

/** Can be set, but not heard: a page has no say in the volume of its machine. */
function trialVolume(): NativeBridge['audioVolume'] {
  // Holds the one current listener. `listen` reports 0.5 at once, a later `set(0.8)` calls it with
  // 0.8, and after `stop` values go nowhere.
  let tell = (_value: unknown): void => undefined;
  return {
    listen: async (callback) => (tell = callback)(0.5),
    stop: async () => void (tell = () => undefined),
    set: async (value) => tell(value),
  };
}

function trialUtility(): UtilityPlugin {
  connectToParentWebView();
  const webView = new TrialWebView();
  return {
    create: () => webView.create(),
    show: () => webView.show(),
    dismiss: () => webView.dismiss(),
    run: (script) => webView.run(script),
    share: done,
    safeAreaWidth: async () => 0,
    openAppSettings: done,
    storedNotifications: async () => [],
    removeStoredNotifications: done,
    notificationPermission: async () => true,
    isNotificationChannelEnabled: async () => true,
    pushSetting: async () => 'authorized',
  };
}

/**
 * Answers with any HTTP status, 404 included, as a normal result; it rejects when the fetch or the
 * reading of the body fails.
 */
async function request(
  method: string,
  url: string,
  headers: Record<string, string>,
  body?: string,
) {
  try {
    const response = await fetch(url, { method, headers, body });
    return {
      status: response.status,
      headers: Object.fromEntries(response.headers),
      body: await response.text(),
    };
  } catch {
    // A plain object and no `Error`, so the device service logs it as JSON text.
    throw { status: 3, error: 'No connection' };
  }
}
