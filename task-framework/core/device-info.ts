/*
 * Answers what kind of device a task runs on. Each instance method asks the task's own hook first,
 * where there is one, and otherwise falls back on a static probe of the browser or on another
 * answer of the instance. Nothing is stored, so the answers can change with the window or the
 * hooks.
 */
import { DeviceDetector } from './device-detector';
import type { LogLevel } from './logger';

/** The task's own answers, where it gives any. */
export interface DeviceHooks {
  /**
   * A hook that answers false is obeyed; only a missing one, or one without an answer, leads to
   * the fallback.
   */
  taskIsWeb?(): boolean;
  taskIsDevice?(): boolean;
  taskIsApp?(): boolean;
  taskIsIOS?(): boolean;
  taskIsAndroid?(): boolean;
  taskIsTablet?(): boolean;
  log(message: string, mode?: LogLevel, sender?: string): void;
}

/** The device as tasks with the single-reason clock see it: by what it can do, not by the host's flags. */
export class DeviceInfo {
  constructor(private readonly task: DeviceHooks) {
    // This calls the task's hooks and its log during construction, so the task must be able to
    // answer by then.
    this.init();
  }

  static isMobile(): boolean {
    return DeviceDetector.hasTouch();
  }
  static isDesktop(): boolean {
    return !DeviceInfo.isMobile();
  }
  static isApp(): boolean {
    return 'nativeBridge' in window;
  }
  static isIOS(): boolean {
    return /iPad|iPhone|iPod/.test(navigator.platform);
  }
  static isAndroid(): boolean {
    return navigator.platform !== '' && /android/i.test(navigator.userAgent);
  }
  static isDevelopment(): boolean {
    return /^\d{1,3}(\.\d{1,3}){3}$/.test(window.location.hostname);
  }

  init(): void {
    const facts = {
      isWeb: this.isWeb(),
      isDesktop: this.isDesktop(),
      isMobile: this.isMobile(),
      isApp: this.isApp(),
      isIOS: this.isIOS(),
      isAndroid: this.isAndroid(),
      isTablet: this.isTablet(),
      isDevelopment: this.isDevelopment(),
    };
    this.log(`Retrieved device info: \n${JSON.stringify(facts, null, 2)}`, 'debug');
  }

  isWeb(): boolean {
    return this.task.taskIsWeb?.() ?? !this.isApp();
  }
  isDesktop(): boolean {
    // Turns round the same hook that isMobile uses, so that the two answers stay opposite.
    return this.task.taskIsDevice ? !this.task.taskIsDevice() : DeviceInfo.isDesktop();
  }
  isMobile(): boolean {
    return this.task.taskIsDevice?.() ?? DeviceInfo.isMobile();
  }
  isApp(): boolean {
    return this.task.taskIsApp?.() ?? DeviceInfo.isApp();
  }
  isIOS(): boolean {
    // Without a hook, a device that isn't mobile is never taken for iOS, whatever its platform
    // says; isAndroid follows the same rule.
    return this.task.taskIsIOS?.() ?? (this.isMobile() && DeviceInfo.isIOS());
  }
  isAndroid(): boolean {
    return this.task.taskIsAndroid?.() ?? (this.isMobile() && DeviceInfo.isAndroid());
  }
  isTablet(): boolean {
    return this.task.taskIsTablet?.() ?? (this.isMobile() && window.innerHeight >= 768);
  }
  isDevelopment(): boolean {
    return DeviceInfo.isDevelopment();
  }

  log(message: string, mode?: LogLevel, sender = 'Device'): void {
    this.task.log(message, mode, sender);
  }
}
