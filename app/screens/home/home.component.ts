import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  inject,
  OnInit,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router, RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { timer } from 'rxjs';
import { AnalyticsService } from '../../core/analytics.service';
import { MobileDeviceService } from '../../core/device/mobile-device.service';
import { LocalNotificationsService } from '../../core/local-notifications.service';
import { MarketingCloudService } from '../../core/marketing-cloud.service';
import { DomService } from '../../core/page/dom.service';
import { RemoteConfigService } from '../../core/remote-config.service';
import { HalvernService, NonPersonalUserDetails } from '../../data/halvern.service';
import { UserMustUpdateInfoList } from '../../data/user-must-update-info-list';
import { UserSessionService } from '../../data/user-session.service';
import { AssetsSyncService } from '../../tasks/installation/assets-sync.service';
import { RoutesSequenceService } from '../../tasks/sequence/routes-sequence.service';
import { readFailure } from '../authentication/shared/failure';
import { FirstProgrammeComponent } from '../cards/first-programme.component';
import { areaOfProgramme } from '../cards/programme-area';
import { SingleTaskService } from '../cards/single-task.service';
import { TrainingSessionsHomeComponent } from '../cards/training-sessions-home.component';
import { TrainingTasksListComponent } from '../cards/training-tasks-list.component';
import { MainTabComponent } from '../main-tab/main-tab.component';
import { allMediaRequests } from '../relaxation/spa-catalogue';
import { SpaSectionsListComponent } from '../relaxation/spa-sections-list.component';
import { ActivityOverlayComponent } from '../../elements/activity-overlay.component';
import { backNavigation } from '../shared/back-navigation-page';
import { ErrorMessageComponent } from '../shared/error-message.component';
import { WordMarkComponent } from '../shared/word-mark.component';
import { ProductCardComponent } from '../shop/product-card.component';
import { ShopCardsListComponent } from '../shop/shop-cards-list.component';
import { readFeatured } from './featured';

/** New users look around first. */
const pushPermissionDelayMs = 2000;

/** The remote values only choose what is featured: when they are late, the presets show first. */
const longestCoverMs = 3000;

/** What has been done since the app was started, by whichever home screen was open then. */
const run = { hasSetUpRemoteConfiguration: false, hasCheckedTutorial: false };

/** Titles of the alerts by the server's error code; each has a description beside it. */
const refusedDetails: Record<number, string> = {
  1013: 'REGISTRATION_ERROR_EMAIL_NOT_FREE',
  1014: 'REGISTRATION_ERROR_EMAIL_NOT_CORRECT',
};

/** The first screen of a signed-in user, which also starts what the whole app needs. */
@Component({
  selector: 'qrv-home',
  imports: [
    ActivityOverlayComponent,
    ErrorMessageComponent,
    FirstProgrammeComponent,
    MainTabComponent,
    ProductCardComponent,
    RouterLink,
    ShopCardsListComponent,
    SpaSectionsListComponent,
    TrainingSessionsHomeComponent,
    TrainingTasksListComponent,
    TranslatePipe,
    WordMarkComponent,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './home.component.html',
  styleUrl: './home.component.css',
})
export class HomeComponent implements OnInit {
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);
  private readonly destroyRef = inject(DestroyRef);
  private readonly domService = inject(DomService);
  private readonly halvernService = inject(HalvernService);
  private readonly analyticsService = inject(AnalyticsService);
  private readonly userSessionService = inject(UserSessionService);
  private readonly remoteConfigService = inject(RemoteConfigService);
  private readonly mobileDeviceService = inject(MobileDeviceService);
  private readonly marketingCloudService = inject(MarketingCloudService);
  private readonly assetsSyncService = inject(AssetsSyncService);
  private readonly routesSequenceService = inject(RoutesSequenceService);
  private readonly localNotificationsService = inject(LocalNotificationsService);
  private readonly singleTask = inject(SingleTaskService);

  readonly errorMessage = viewChild.required(ErrorMessageComponent);
  readonly showActivityOverlay = signal(!run.hasSetUpRemoteConfiguration);
  readonly featured = signal(readFeatured(this.remoteConfigService));
  /** 0: the game of the week, 1: a programme, 2: a way to relax, 3: a product. */
  readonly featuredSectionIndex: number = 3;

  protected readonly areaOfProgramme = areaOfProgramme;
  protected readonly wayBack = backNavigation('home');

  ngOnInit(): void {
    this.launchAssetsDownload();
    void this.setupLocalNotifications();
    void this.setupRemoteConfiguration();
    if (!this.marketingCloudService.areNotificationsDisabled) {
      timer(pushPermissionDelayMs)
        .pipe(takeUntilDestroyed(this.destroyRef))
        .subscribe(() => void this.requestPushPermission());
    }
  }

  /** Offers it once, to users who have never seen it. */
  protected offerTutorial(details: NonPersonalUserDetails): void {
    const isShown = this.route.snapshot.queryParamMap.has('showTutorial');
    if (run.hasCheckedTutorial || isShown || !details.configuration) return;
    run.hasCheckedTutorial = true;
    const { USER_CREATED_IN_SPA, GYM_TO_SPA_TUTORIAL_SHOWN } = details.configuration;
    if (USER_CREATED_IN_SPA !== true && GYM_TO_SPA_TUTORIAL_SHOWN !== true) {
      void this.router.navigate(['/home'], { queryParams: { showTutorial: true } });
    }
  }

  protected startTask(): void {
    this.singleTask.start(this.featured().taskKey, { path: 'home', queryParams: {} });
  }

  protected analyticsLogClickWithName(name: string): void {
    this.analyticsService.logClickWithName(name);
  }

  /** Sends what the user was asked for because the account lacked it. */
  async processUserMustUpdateInfoSequenceComplete(list: UserMustUpdateInfoList): Promise<void> {
    this.showActivityOverlay.set(true);
    try {
      const { context } = this.routesSequenceService;
      if (await this.halvernService.updateUserSomeDetails(context)) {
        list.init();
        await this.router.navigate(['/']);
        this.domService.resetBodyClasses();
      } else {
        this.showAlert('REGISTRATION_ERROR_UNCAUGHT');
      }
    } catch (error) {
      this.showAlert(refusedDetails[readFailure(error).code ?? 0] ?? 'REQUEST_CONNECTION_ERROR');
    } finally {
      this.showActivityOverlay.set(false);
    }
  }

  processUserMustUpdateInfoSequenceAbort(list: UserMustUpdateInfoList): void {
    this.showActivityOverlay.set(false);
    list.init();
  }

  private showAlert(title: string): void {
    this.errorMessage().showAlertMessage(title, `${title}_DESCRIPTION`);
  }

  /** Nobody waits for it yet: the lists of the relaxation section say what is missing, and ask again. */
  private launchAssetsDownload(): void {
    this.assetsSyncService
      .installAssetsIfRequired(allMediaRequests())
      .catch((error: unknown) => console.log('Relaxation media are missing', error));
  }

  /** From here on the device service calls them, whichever screen is open. */
  private async setupLocalNotifications(): Promise<void> {
    const { mobileDeviceService, localNotificationsService } = this;
    if (mobileDeviceService.scheduleLocalNotifications) return;

    const cancel = () => void localNotificationsService.cancelNotifications();
    mobileDeviceService.cancelLocalNotifications = cancel;
    mobileDeviceService.scheduleLocalNotifications = () =>
      void localNotificationsService.scheduleNotifications();
    if ((await this.userSessionService.isSessionOpen()).sessionIsOpen) cancel();
  }

  private async requestPushPermission(): Promise<void> {
    const { marketingCloudService } = this;
    await marketingCloudService.requestPermissionForPushNotifications().catch(() => false);
    await marketingCloudService.updatePushNotificationSettings();
  }

  /** The first home of a run waits for the newest values, later ones show those that are there. */
  private async setupRemoteConfiguration(): Promise<void> {
    timer(longestCoverMs)
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(() => this.showActivityOverlay.set(false));
    await this.remoteConfigService.isReady;
    if (this.destroyRef.destroyed) return;

    const refreshed = this.remoteConfigService.refresh();
    if (!run.hasSetUpRemoteConfiguration) {
      run.hasSetUpRemoteConfiguration = true;
      await refreshed;
    }
    this.setupFeatured();
    this.showActivityOverlay.set(false);
    if (!this.destroyRef.destroyed) this.subscribeToAppEvents();
  }

  private setupFeatured(): void {
    this.featured.set(readFeatured(this.remoteConfigService));
  }

  private subscribeToAppEvents(): void {
    this.mobileDeviceService.appLifeCycle$
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(async (isBack) => {
        await this.remoteConfigService.refresh();
        if (isBack) this.setupFeatured();
      });
  }
}
