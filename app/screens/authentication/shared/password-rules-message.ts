import { inject, Injectable } from '@angular/core';
import { FormControl } from '@angular/forms';
import { DomSanitizer, SafeHtml } from '@angular/platform-browser';
import { TranslateService } from '@ngx-translate/core';
import { escapeMarkup } from '../../../core/language/message-format';
import {
  maximumPasswordLength,
  minimumPasswordLength,
  passwordRuleNames,
  specialPasswordCharacters,
} from '../../../core/password-rules';
import { ErrorMessageComponent } from '../../shared/error-message.component';

/** Long enough for anyone to correct a password by it. */
const displayTimeMs = 1_000_000;

/** Tells the user, rule by rule, what a new password still lacks. */
@Injectable({ providedIn: 'root' })
export class PasswordRulesMessage {
  private readonly translateService = inject(TranslateService);
  private readonly sanitizer = inject(DomSanitizer);
  private shownText?: string;
  private shownRules: SafeHtml = '';

  /** When the field is left. An empty field and a good password take away whatever the banner shows. */
  check(password: FormControl<string>, banner: ErrorMessageComponent): void {
    if (!password.value || password.valid) return banner.hide();

    const title = 'REGISTRATION_ERROR_PASSWORD_FORMAT';
    banner.showAlertMessage(title, this.describe(password), {}, {}, displayTimeMs);
  }

  /** While the user types: the rules follow once they are on show, and don't interrupt before. */
  update(password: FormControl<string>, banner: ErrorMessageComponent): void {
    if (banner.isMessageVisible()) this.check(password, banner);
  }

  private describe({ errors }: FormControl<string>): SafeHtml {
    const broken = new Set(Object.keys(errors ?? {}));
    if (broken.has('minlength') || broken.has('maxlength')) broken.add('length');

    const title = 'REGISTRATION_ERROR_PASSWORD_FORMAT_DESCRIPTION_TITLE';
    const lines = passwordRuleNames.map((rule) => {
      const values = escapeMarkup({
        prefix: broken.has(rule) ? '[x]' : '[✓]',
        minimumLength: minimumPasswordLength,
        maximumLength: maximumPasswordLength,
        specialCharacters: specialPasswordCharacters,
      });
      return this.translateService.instant(`REGISTRATION_ERROR_PASSWORD_FORMAT_${rule}`, values);
    });
    const text = [this.translateService.instant(title), ...lines].join('<br/>');
    // Screen readers would read a new object aloud at each key, though no mark has changed.
    if (text !== this.shownText) {
      this.shownText = text;
      // Only the app's own texts stand in it, never what the user has typed.
      this.shownRules = this.sanitizer.bypassSecurityTrustHtml(text);
    }
    return this.shownRules;
  }
}
