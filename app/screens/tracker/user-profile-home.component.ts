import { afterNextRender, ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MatDialog } from '@angular/material/dialog';
import { ActivatedRoute, Router, RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { AnalyticsService } from '../../core/analytics.service';
import { UserSessionService } from '../../data/user-session.service';
import { MainTabComponent } from '../main-tab/main-tab.component';
import { backNavigation } from '../shared/back-navigation-page';
import { DialogComponent } from '../../elements/dialog.component';
import { openFullScreenDialog } from '../../elements/full-screen-dialog';
import { IconComponent } from '../../elements/icon.component';
import { EmptyProfileComponent } from './empty-profile.component';
import { FullProfileComponent } from './full-profile.component';

/** The Tracker tab: how the user gets on, once there is something to show. */
@Component({
  selector: 'qrv-user-profile-home',
  imports: [
    EmptyProfileComponent,
    FullProfileComponent,
    IconComponent,
    MainTabComponent,
    RouterLink,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <qrv-main-tab path="user-profile" [asksBusinessQuestion]="!isFirstTime">
      <a
        tabTool
        class="yard-round"
        routerLink="/user-profile-help"
        [queryParams]="wayBackFromHelp"
        [attr.aria-label]="'HELP' | translate"
        (click)="analyticsLogClickWithName('profileHelp')"
      >
        <qrv-icon name="question" />
      </a>
      @if (userSessionService.hasAccessToStats) {
        <qrv-full-profile />
      } @else {
        <qrv-empty-profile />
      }
    </qrv-main-tab>
  `,
})
export class UserProfileHomeComponent {
  protected readonly userSessionService = inject(UserSessionService);
  protected readonly wayBackFromHelp = {
    ...backNavigation('user-profile'),
    showBackButtonText: true,
  };

  /** After an assessment the scores come first, and the question of the shop with the next tab. */
  protected readonly isFirstTime =
    inject(ActivatedRoute).snapshot.queryParams['firstTime'] === 'true';

  private readonly analyticsService = inject(AnalyticsService);

  constructor() {
    if (this.isFirstTime) {
      const message = { body: 'WELCOME_TO_STATS_MESSAGE', button: 'OK_BUTTON_TITLE' };
      openFullScreenDialog(inject(MatDialog), DialogComponent, message);
      // Otherwise a reload and the way back would bring it again.
      const router = inject(Router);
      afterNextRender(() => void router.navigate(['/user-profile'], { replaceUrl: true }));
    }
  }

  protected analyticsLogClickWithName(name: string): void {
    this.analyticsService.logClickWithName(name);
  }
}
