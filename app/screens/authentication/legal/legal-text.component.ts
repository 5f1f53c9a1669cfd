import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  computed,
  input,
  viewChild,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TranslateMarkupPipe } from '../../../core/language/translate-markup.pipe';
import { StyleOverride } from '../../../core/model/style-override';
import { BackNavigationPage } from '../../shared/back-navigation-page';
import { NavigationBarComponent, NavigationBarStyle } from '../../shared/navigation-bar.component';
import { readPagePresentation } from '../shared/page-presentation';
import { LegalDocument } from './legal-documents';

/** A legal text, with a bar of its own or with what is placed in the slots "bar" and "buttons". */
@Component({
  selector: 'qrv-legal-text',
  imports: [NavigationBarComponent, TranslateMarkupPipe, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <div class="yard-screen" [class.on-teal]="isDark()">
      @if (showNavigationBar()) {
        <qrv-navigation-bar
          [style]="isDark() ? barStyle.dark : barStyle.light"
          [isVisible]="canGoBack"
          [destinationLink]="[backButtonPath]"
          [queryParams]="backButtonQueryParams"
          [backButtonText]="presentation.showBackButtonText ? 'BACK' : ''"
          [title]="document().titleKey | translate"
          [scrollable]="board"
        />
      }
      <ng-content select="[bar]" />
      <!-- Without a link in sight the keyboard scrolls only what has the focus. -->
      <div #board class="yard-board" tabindex="0">
        <article>
          <h1 class="yard-display">{{ document().titleKey | translate }}</h1>
          <div class="yard-prose" [innerHTML]="document().textKey | translateMarkup"></div>
        </article>
      </div>
      <ng-content select="[buttons]" />
    </div>
  `,
  styles: `
    :host {
      display: block;
      height: 100%;
    }
    article {
      max-width: 65ch;
      margin-inline: auto;
    }
    h1 {
      margin-bottom: var(--yard-4);
    }
    .yard-board:first-child {
      padding-top: var(--yard-10);
    }
    .yard-board:focus-visible {
      box-shadow: inset 0 0 0 3px var(--yard-info);
    }
  `,
})
export class LegalTextComponent extends BackNavigationPage {
  readonly document = input.required<LegalDocument>();
  readonly style = input(StyleOverride.light);
  readonly showNavigationBar = input(true);
  /** For a bar in the slot. */
  readonly scrollable = viewChild<ElementRef<HTMLElement>>('board');

  protected readonly barStyle = NavigationBarStyle;
  protected readonly presentation = readPagePresentation(this.route.snapshot.queryParams);
  protected readonly isDark = computed(() =>
    [this.style(), this.presentation.styleOverride].includes(StyleOverride.dark),
  );
}
