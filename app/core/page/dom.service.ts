/*
 * Adds and removes classes on the page body and hides or shows the menu bar. The constructor sets
 * the classes for the device once; later ones are remembered in a set, so that a reset can tell
 * them from the rest.
 */
import { inject, Injectable } from '@angular/core';
import { isInsideIframe } from '../device/device-facts';
import { MobileDeviceService } from '../device/mobile-device.service';

/**
 * On an iPhone or iPad only Safari itself counts: with CriOS in its user agent, a browser is taken
 * for a desktop.
 */
const isPhoneBrowser = (userAgent: string) =>
  /iPhone|iPad/.test(userAgent)
    ? /Safari/.test(userAgent) && !/CriOS|FxiOS|EdgiOS/.test(userAgent)
    : /Android/.test(userAgent) && /Chrome/.test(userAgent);

/** Owns the classes of the page body, on which the look of many screens hangs. */
@Injectable({ providedIn: 'root' })
export class DomService {
  private readonly device = inject(MobileDeviceService);
  private readonly added = new Set<string>();

  constructor() {
    const { classList } = document.body;
    if (this.device.isiOS) classList.add('device-ios');
    if (this.device.isAndroid) classList.add('device-android');
    // Inside a frame even a phone browser counts as desktop.
    const isDesktop = isInsideIframe() || !isPhoneBrowser(navigator.userAgent);
    if (!this.device.isDevice && isDesktop) classList.add('desktop');
  }

  addClassesToBody(names: readonly string[]): void {
    names.forEach((name) => this.addClassToBody(name));
  }

  addClassToBody(name: string): void {
    document.body.classList.add(name);
    this.added.add(name);
  }

  removeClassFromBody(name: string): void {
    document.body.classList.remove(name);
    this.added.delete(name);
  }

  /** Takes away what the two operations above have added, and nothing else. */
  resetBodyClasses(): void {
    // A Set lets forEach go on while the current entry is deleted, so no name is skipped.
    this.added.forEach((name) => this.removeClassFromBody(name));
  }

  hideMenuBarWithAnimation(): void {
    document.getElementById('menuBar')?.classList.add('hiddenMenuBar');
  }

  showMenuBarWithAnimation(): void {
    document.getElementById('menuBar')?.classList.remove('hiddenMenuBar');
  }
}
