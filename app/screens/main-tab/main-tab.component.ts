import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  ElementRef,
  inject,
  input,
  OnInit,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { AnalyticsService } from '../../core/analytics.service';
import { MobileDeviceService } from '../../core/device/mobile-device.service';
import { DomService } from '../../core/page/dom.service';
import { MainTab, mainTabs } from '../../core/shell/main-tabs';
import { NonPersonalUserDetails } from '../../data/halvern.service';
import { backNavigation } from '../shared/back-navigation-page';
import { IconComponent } from '../../elements/icon.component';
import { StatusBarComponent } from '../../elements/status-bar.component';
import { TabBarComponent } from '../shared/tab-bar.component';
import { TitleMuting } from '../shared/title-muting';
import { MainSectionService } from './main-section.service';

/**
 * The frame of the five main tabs, and all that they do alike when they open.
 * An element with `tabHeading` takes the place of the large title; one with `tabTool` joins the
 * buttons beside it.
 */
@Component({
  selector: 'qrv-main-tab',
  imports: [IconComponent, RouterLink, StatusBarComponent, TabBarComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './main-tab.component.html',
  styleUrl: './main-tab.component.css',
})
export class MainTabComponent implements OnInit {
  readonly path = input.required<MainTab['path']>();
  /** For the bar that shows on the way down; the tab's label when nothing is given. */
  readonly title = input<string>();
  readonly asksBusinessQuestion = input(true);
  readonly userDetails = output<NonPersonalUserDetails>();

  private readonly mainSectionservice = inject(MainSectionService);
  private readonly analyticsService = inject(AnalyticsService);
  private readonly domService = inject(DomService);
  private readonly mobileDeviceService = inject(MobileDeviceService);
  private readonly translateService = inject(TranslateService);
  private readonly destroyRef = inject(DestroyRef);

  private readonly bar = viewChild.required<ElementRef<HTMLElement>>('bar');
  private readonly board = viewChild.required<ElementRef<HTMLElement>>('board');
  private readonly titleMuting = signal<TitleMuting | undefined>(undefined);

  readonly isTitleMuted = computed(() => this.titleMuting()?.isMuted() ?? true);
  readonly unreadNotificationCount = this.mainSectionservice.unreadNotificationCount;
  protected readonly tab = computed(() => mainTabs.find(({ path }) => path === this.path())!);
  protected readonly wayBack = computed(() => backNavigation(this.path()));
  protected readonly wayBackWithText = computed(() => ({
    ...this.wayBack(),
    backButtonText: this.translateService.instant(this.tab().label),
  }));

  constructor() {
    afterNextRender(() => {
      const barHeight = this.bar().nativeElement.offsetHeight;
      this.titleMuting.set(new TitleMuting(this.board().nativeElement, barHeight));
      this.mobileDeviceService.runNativeBridgeFailsafe();
    });
    this.destroyRef.onDestroy(() => this.titleMuting()?.stop());
  }

  ngOnInit(): void {
    this.domService.resetBodyClasses();
    this.domService.showMenuBarWithAnimation();
    void this.mainSectionservice.updateUnreadNotificationCount();
    void this.updateUserData();
    if (this.asksBusinessQuestion()) void this.askBusinessQuestion();
  }

  protected logAccountClick(): void {
    this.analyticsService.logClickWithName(this.tab().accountClickName);
  }

  private async updateUserData(): Promise<void> {
    const details = await this.mainSectionservice.updateUserData();
    if (details && !this.destroyRef.destroyed) this.userDetails.emit(details);
  }

  private async askBusinessQuestion(): Promise<void> {
    const shouldAsk = await this.mainSectionservice.shouldAskBusinessQuestions();
    if (shouldAsk && !this.destroyRef.destroyed) this.mainSectionservice.showBusinessQuestions();
  }
}
