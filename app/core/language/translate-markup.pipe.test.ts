/*
 * Tries TranslateMarkupPipe in a small component that binds it to innerHTML, once with an entry
 * and once with a key that has none. The default compiler of ngx-translate is used here, so
 * placeholders have double braces.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { expect, it } from 'vitest';
import { TranslateMarkupPipe } from './translate-markup.pipe';

@Component({
  selector: 'qrv-trial',
  imports: [TranslateMarkupPipe],
  template: `<p [innerHTML]="key | translateMarkup: { name: name }"></p>`,
})
class TrialComponent {
  key = 'HELLO';
  name = '<img src="x">';
}

it('keeps the markup of the texts, not that of what is filled in', () => {
  TestBed.configureTestingModule({ providers: [provideTranslateService({ lang: 'en' })] });
  TestBed.inject(TranslateService).setTranslation('en', {
    HELLO: "<b style='color: red'>Hello</b> {{name}}",
  });
  const trial = TestBed.createComponent(TrialComponent);
  trial.detectChanges();
  const paragraph: HTMLElement = trial.nativeElement.querySelector('p');
  expect(paragraph.querySelector('b')?.style.color).toBe('red');
  // Taken as markup, the value would be an image element and the text would end after "Hello ".
  expect(paragraph.textContent).toBe('Hello <img src="x">');
  const bold = paragraph.querySelector('b');

  // The same text again must not build the elements anew.
  trial.componentInstance.name = '<img src="x">'.toString();
  trial.changeDetectorRef.markForCheck();
  trial.detectChanges();
  // Compares identity: a rebuilt element would fail here even if it looked the same.
  expect(paragraph.querySelector('b')).toBe(bold);
});

it('takes scripts out of a text that is no entry', () => {
  TestBed.configureTestingModule({ providers: [provideTranslateService({ lang: 'en' })] });
  const trial = TestBed.createComponent(TrialComponent);
  trial.componentInstance.key = 'Sorry, <img src="x" onerror="alert(1)">Robin';
  trial.detectChanges();
  // The key comes back as its own text and passes Angular's filter, which drops onerror and leaves
  // src as the one attribute.
  expect(trial.nativeElement.querySelector('img').attributes).toHaveLength(1);
});
