import { inject, Pipe, PipeTransform } from '@angular/core';
import { DomSanitizer, SafeHtml } from '@angular/platform-browser';
import { TranslatePipe } from '@ngx-translate/core';
import { escapeMarkup, MessageValues } from './message-format';

/**
 * For `[innerHTML]`: the markup of the app's own texts holds, what is filled into them is shown as text.
 * A text without an entry may come from anywhere, so it goes through Angular's own filter.
 */
@Pipe({ name: 'translateMarkup', pure: false })
export class TranslateMarkupPipe extends TranslatePipe implements PipeTransform {
  private readonly sanitizer = inject(DomSanitizer);
  private shownText?: string;
  private shownMarkup?: SafeHtml;

  override transform(key: string, values?: MessageValues): SafeHtml {
    const text: string = super.transform(key, values && escapeMarkup(values));
    if (text === key) return text;

    // A new object each time would make the browser build the elements anew.
    if (text !== this.shownText) {
      this.shownText = text;
      this.shownMarkup = this.sanitizer.bypassSecurityTrustHtml(text);
    }
    return this.shownMarkup ?? '';
  }
}
