import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  OnInit,
  signal,
} from '@angular/core';
import { MatDialog } from '@angular/material/dialog';
import { Params, RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { firstValueFrom } from 'rxjs';
import { AnalyticsService } from '../../core/analytics.service';
import { MobileDeviceService } from '../../core/device/mobile-device.service';
import { DomService } from '../../core/page/dom.service';
import { SETTINGS } from '../../core/settings';
import { meansNoConnection } from '../../data/http/error-record';
import { HalvernService } from '../../data/halvern.service';
import { UserSessionService } from '../../data/user-session.service';
import { readFailure } from '../authentication/shared/failure';
import { ActivityOverlayComponent } from '../../elements/activity-overlay.component';
import { BackNavigationPage, backNavigation } from '../shared/back-navigation-page';
import { DialogComponent, DialogData } from '../../elements/dialog.component';
import { openFullScreenDialog } from '../../elements/full-screen-dialog';
import { IconComponent } from '../../elements/icon.component';
import { NavigationBarComponent } from '../shared/navigation-bar.component';
import { CustomerCareService } from './customer-care.service';

/** One row of the menu: it opens a screen, runs an action or is a plain link. */
export interface UserAccountMenuEntry {
  readonly key: string;
  readonly routerLink?: string;
  readonly click?: () => void;
  readonly href?: string;
}

const firstButton = 1;

/** All that users can do about their account, up to leaving it. */
@Component({
  selector: 'qrv-user-account-home',
  imports: [
    ActivityOverlayComponent,
    IconComponent,
    NavigationBarComponent,
    RouterLink,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './user-account-home.component.html',
  styles: `
    .menu {
      display: grid;
      gap: var(--yard-5);
      max-width: 560px;
      margin-inline: auto;
    }
  `,
})
export class UserAccountHomeComponent extends BackNavigationPage implements OnInit {
  readonly showActivityOverlay = signal(false);
  readonly backButtonText: string | undefined;
  readonly sections: readonly UserAccountMenuEntry[];
  /** Brings the screens of the menu back here, and from here to where the user came from. */
  protected readonly wayBack: Params;

  private readonly dialog = inject(MatDialog);
  private readonly settings = inject(SETTINGS);
  private readonly domService = inject(DomService);
  private readonly halvernService = inject(HalvernService);
  private readonly analyticsService = inject(AnalyticsService);
  private readonly userSessionService = inject(UserSessionService);
  private readonly mobileDeviceService = inject(MobileDeviceService);
  private readonly customerCare = inject(CustomerCareService);

  readonly appVersion = computed(() => {
    const { isDevice, appVersionAndBuild } = this.mobileDeviceService;
    if (this.settings.production) return isDevice ? `v${appVersionAndBuild()}` : '';
    return `v${isDevice ? appVersionAndBuild() : location.pathname} @ stage/PRE`;
  });

  constructor() {
    super();
    const { queryParams, url } = this.route.snapshot;
    const { backButtonText } = queryParams;
    this.backButtonText = typeof backButtonText === 'string' ? backButtonText : undefined;
    this.wayBack = backNavigation(url.map(({ path }) => path).join('/'), queryParams);
    this.sections = [
      { key: 'YOUR_DETAILS', routerLink: '/user-account/details' },
      { key: 'CHANGE_PASSWORD', routerLink: '/user-account/password' },
      { key: 'TERMS_CONDITIONS', routerLink: '/terms-and-conditions' },
      { key: 'PRIVACY_POLICY', routerLink: '/privacy-policy' },
      this.customerCare.needsPlainLink
        ? { key: 'CONTACT_US', href: this.customerCare.contactMail }
        : { key: 'CONTACT_US', click: () => this.showContactUsForm() },
      { key: 'HELP_CENTER', click: () => this.showHelpCenter() },
      { key: 'DELETE_ACCOUNT', click: () => this.startDeletion() },
    ];
  }

  override ngOnInit(): void {
    super.ngOnInit();
    this.domService.showMenuBarWithAnimation();
    this.halvernService.getNonPersonalUserDetails().then(
      (details) => this.userSessionService.updateNonPersonalDetails(details),
      () => undefined, // What is known of the user stays as it is.
    );
    this.customerCare.setupInDevice();
  }

  protected logNavigation(key: string): void {
    this.analyticsService.logClickWithName(`accountGo_${key}`);
  }

  async closeUserSession(): Promise<void> {
    this.logNavigation('logout');
    const isConfirmed = await this.ask({
      title: 'WARNING_MESSAGE_TITLE',
      body: 'LOGOUT_WARNING',
      button: 'LOGOUT_BUTTON_TITLE',
      buttonTwo: 'CANCEL',
    });
    if (!isConfirmed) return;

    this.showActivityOverlay.set(true);
    await this.userSessionService.closeSession();
  }

  /** Asks before the first try, and again after each one that failed with `errorStatus`. */
  async deleteAccount(errorStatus?: number): Promise<void> {
    const hasFailed = errorStatus !== undefined;
    const reason = meansNoConnection(errorStatus) ? 'WITH_NETWORK_ERROR' : 'WITH_ERROR';
    if (!hasFailed) this.analyticsService.logDeleteConfirmationDisplayed();
    const isConfirmed = await this.ask({
      title: 'DELETE_ACCOUNT',
      body: hasFailed ? `DELETE_ACCOUNT_DESCRIPTION_${reason}` : 'DELETE_ACCOUNT_DESCRIPTION',
      button: hasFailed ? 'RETRY' : 'DELETE_ACCOUNT_BUTTON_TITLE',
      buttonTwo: 'CANCEL',
      isFinal: true,
    });
    this.showActivityOverlay.set(isConfirmed);
    if (!isConfirmed) return;

    try {
      await this.halvernService.removeUserAccount();
    } catch (error) {
      return this.deleteAccount(readFailure(error).status ?? 1);
    }
    this.userSessionService.endForNextStart();
    this.analyticsService.logAccountDeleted();
    await this.reportSuccessOnUserDeletion();
  }

  /** The retailer keeps an account of its own, which only a mail can end. */
  private async reportSuccessOnUserDeletion(): Promise<void> {
    const wantsRemoval = await this.ask({
      body: 'DELETE_BREKKEL_ACCOUNT_DESCRIPTION',
      button: 'REQUEST_BREKKEL_REMOVAL_BUTTON_TITLE',
      buttonTwo: 'CLOSE_BUTTON_TITLE',
    });
    this.showActivityOverlay.set(false);
    if (wantsRemoval) {
      this.customerCare.mailToSupportAddress(
        'Delete Brekkel Account Request from Solvaro Mindyard',
        'Please delete my Brekkel account',
      );
      this.analyticsService.logAccountDeleteRequestForBrekkel();
    }
    await this.userSessionService.closeSessionAfterDeleteUser();
  }

  private showContactUsForm(): void {
    void this.customerCare.showContactUsForm();
    this.analyticsService.logClickWithName('contactUs');
  }

  private showHelpCenter(): void {
    this.customerCare.showHelpCenter();
    this.analyticsService.logClickWithName('helpCenter');
  }

  private startDeletion(): void {
    void this.deleteAccount();
    this.analyticsService.logClickWithName('deleteAccount');
  }

  private async ask(question: DialogData): Promise<boolean> {
    const dialog = openFullScreenDialog(this.dialog, DialogComponent, question);
    return (await firstValueFrom(dialog.afterClosed())) === firstButton;
  }
}
