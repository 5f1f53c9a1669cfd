import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { MatBottomSheet } from '@angular/material/bottom-sheet';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { AnalyticsService } from '../../core/analytics.service';
import { DomService } from '../../core/page/dom.service';
import { BackNavigationPage } from '../shared/back-navigation-page';
import { NavigationBarComponent } from '../shared/navigation-bar.component';
import { StatusBarComponent } from '../../elements/status-bar.component';
import { SectionInstructionsSheetComponent } from './section-instructions-sheet.component';
import { SpaSectionKey } from './spa-catalogue';

/** The frame of a section's lists and players: the way back, and how to practise. */
@Component({
  selector: 'qrv-section-page',
  imports: [NavigationBarComponent, StatusBarComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <div class="yard-screen" [class.on-teal]="isDark()">
      <qrv-navigation-bar
        [isVisible]="canGoBack"
        [destinationLink]="[backButtonPath]"
        [queryParams]="backButtonQueryParams"
        [title]="title() | translate"
        [backButtonText]="isPlayer() ? title() : 'BACK'"
        [scrollable]="scrollable()"
      >
        <button type="button" class="yard-button yard-button--link" (click)="showInstructions()">
          {{ 'HOW_TO_PRACTICE_BUTTON_TITLE' | translate }}
        </button>
      </qrv-navigation-bar>
      <ng-content />
    </div>
    <qrv-status-bar [showDefaultStatusBar]="!isDark()" [resetOnDestroy]="false" />
  `,
  styles: `
    :host {
      display: block;
      height: 100%;
    }
    .yard-button {
      margin-right: -4px;
    }
  `,
})
export class SectionPageComponent extends BackNavigationPage {
  readonly sectionKey = input.required<SpaSectionKey>();
  /** Has the whole screen to itself. */
  readonly isPlayer = input(false);
  readonly isDark = input(false);
  readonly scrollable = input<HTMLElement>();

  protected readonly title = computed(() => `SPA_SECTION_TITLE_${this.sectionKey()}`);

  private readonly analyticsService = inject(AnalyticsService);
  private readonly bottomSheet = inject(MatBottomSheet);
  private readonly domService = inject(DomService);
  private readonly translateService = inject(TranslateService);

  override ngOnInit(): void {
    super.ngOnInit();
    if (this.isPlayer()) this.domService.hideMenuBarWithAnimation();
    else this.domService.showMenuBarWithAnimation();
  }

  protected showInstructions(): void {
    this.bottomSheet.open(SectionInstructionsSheetComponent, {
      data: this.sectionKey(),
      ariaLabel: this.translateService.instant('HOW_TO_PRACTICE_TITLE'),
    });
    this.analyticsService.logClickWithName(`goSpaInstructions_${this.sectionKey()}`);
  }
}
