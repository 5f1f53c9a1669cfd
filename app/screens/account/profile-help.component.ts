import { ChangeDetectionStrategy, Component, inject, OnInit } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TranslateMarkupPipe } from '../../core/language/translate-markup.pipe';
import { DomService } from '../../core/page/dom.service';
import { BackNavigationPage } from '../shared/back-navigation-page';
import { NavigationBarComponent } from '../shared/navigation-bar.component';

/** Explains what the tracker shows. */
@Component({
  selector: 'qrv-profile-help',
  imports: [NavigationBarComponent, TranslateMarkupPipe, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <div class="yard-screen">
      <qrv-navigation-bar
        title="Help"
        [isVisible]="canGoBack"
        [destinationLink]="[backButtonPath]"
        [queryParams]="backButtonQueryParams"
        [scrollable]="board"
      />
      <!-- Without a link in sight the keyboard scrolls only what has the focus. -->
      <div #board class="yard-board" tabindex="0">
        <article>
          <h1 class="yard-display">{{ 'HELP' | translate }}</h1>
          @for (section of ['01', '02', '03']; track section) {
            <section class="yard-card">
              <h2 class="yard-title">{{ 'PROFILE_HELP_TITLE_' + section | translate }}</h2>
              <p
                class="yard-prose"
                [innerHTML]="'PROFILE_HELP_TEXT_' + section | translateMarkup"
              ></p>
            </section>
          }
        </article>
      </div>
    </div>
  `,
  styles: `
    article {
      display: grid;
      gap: var(--yard-4);
      max-width: 65ch;
      margin-inline: auto;
    }
    h2 {
      margin-bottom: var(--yard-2);
    }
  `,
})
export class ProfileHelpComponent extends BackNavigationPage implements OnInit {
  private readonly domService = inject(DomService);

  override ngOnInit(): void {
    super.ngOnInit();
    this.domService.hideMenuBarWithAnimation();
  }
}
