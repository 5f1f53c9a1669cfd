/*
 * Keeps the chosen language in step between the signal, the page's class and lang attribute,
 * ngx-translate and local storage. Each change goes through the localeIdentifier setter, which
 * puts the fallback in place of an unsupported language.
 */
import { DOCUMENT, inject, Injectable, signal } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { readLocal, writeLocal } from '../local-storage';

const choiceEntry = 'kSolvaro.Locale';
const fallback = 'en';

/** The language that the app is shown in. */
@Injectable({ providedIn: 'root' })
export class UserLocaleService {
  readonly supportedLocales: readonly string[] = ['en'];

  private readonly translateService = inject(TranslateService);
  private readonly document = inject(DOCUMENT);
  private readonly current = signal(fallback);

  constructor() {
    this.localeIdentifier = readLocal(choiceEntry) ?? deviceLanguage();
  }

  get localeIdentifier(): string {
    return this.current();
  }

  set localeIdentifier(identifier: string) {
    const { body, documentElement } = this.document;
    // Has to come before the signal is set, while current() still names the old class.
    body.classList.remove(`locale-${this.current()}`);
    this.current.set(this.supportedLocales.includes(identifier) ? identifier : fallback);
    body.classList.add(`locale-${this.current()}`);
    documentElement.lang = this.current();

    this.translateService.use(this.current());
    // Stores what is in effect, so a refused "xx" is kept as "en".
    writeLocal(choiceEntry, this.current());
  }

  /** Whether the language is one that the app has. */
  switchToLocaleWithIdentifier(identifier: string): boolean {
    this.localeIdentifier = identifier;
    // For "fr" the setter has fallen back to "en", so this is false.
    return this.localeIdentifier === identifier;
  }

  resetToDeviceLocale(): void {
    this.localeIdentifier = deviceLanguage();
  }
}

function deviceLanguage(): string {
  // "en-US" and "en_US" both give "en".
  return navigator.language.split(/[-_]/)[0].toLowerCase();
}
