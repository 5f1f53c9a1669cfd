import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TranslateMarkupPipe } from '../../../core/language/translate-markup.pipe';
import { CardsComponent } from '../../cards/cards.component';
import { ReadMoreComponent } from '../../shared/read-more.component';
import { SectionPageComponent } from '../section-page.component';
import { SpaSectionKey } from '../spa-catalogue';

/** A list of a section: title, words on what it is good for, and the cards inside the element. */
@Component({
  selector: 'qrv-section-list',
  imports: [
    CardsComponent,
    ReadMoreComponent,
    SectionPageComponent,
    TranslateMarkupPipe,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <qrv-section-page [sectionKey]="sectionKey()" [scrollable]="board">
      <div #board class="yard-board">
        <h1 class="yard-display">
          {{ title() ?? 'SPA_SECTION_TITLE_' + sectionKey() | translate }}
        </h1>
        @if (hasDetails()) {
          <div class="yard-prose">
            <p [innerHTML]="'SPA_SECTION_DETAIL_' + sectionKey() | translateMarkup"></p>
            <p [innerHTML]="'SPA_SECTION_EXTRA_DETAIL_' + sectionKey() | translateMarkup"></p>
          </div>
          <qrv-read-more [name]="sectionKey()" />
        }
        <qrv-cards><ng-content /></qrv-cards>
      </div>
      <ng-content select="qrv-download-progress-indicator" />
    </qrv-section-page>
  `,
  styles: `
    h1 {
      margin-bottom: var(--yard-4);
    }
    @media (min-width: 768px) {
      qrv-cards {
        --card: 40%;
      }
    }
  `,
})
export class SectionListComponent {
  readonly sectionKey = input.required<SpaSectionKey>();
  /** A translation key; the section's own title when left out. */
  readonly title = input<string>();
  readonly hasDetails = input(true);
}
