import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  inject,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router, RouterOutlet } from '@angular/router';
import { fromEvent } from 'rxjs';
import { AnalyticsService } from '../../core/analytics.service';
import { MobileDeviceService } from '../../core/device/mobile-device.service';
import { UserLocaleService } from '../../core/language/user-locale.service';
import { MarketingCloudService } from '../../core/marketing-cloud.service';
import { DomService } from '../../core/page/dom.service';
import { RemoteConfigService } from '../../core/remote-config.service';
import { AppTutorialComponent } from './app-tutorial.component';
import { FailedNavigationComponent } from './failed-navigation.component';
import { ForcedUpgradeComponent } from './forced-upgrade.component';
import { MenuBarComponent } from './menu-bar.component';
import { NagAboutNotificationsComponent } from './nag-about-notifications.component';
import { pageMove, slideIn } from './route-transitions';
import { ScreenAnnouncer } from './screen-announcer';

@Component({
  selector: 'qrv-app-root',
  imports: [
    AppTutorialComponent,
    FailedNavigationComponent,
    ForcedUpgradeComponent,
    MenuBarComponent,
    NagAboutNotificationsComponent,
    RouterOutlet,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <div #frame class="frame">
      <!-- A form that the browser sends by itself, as at Enter in its only field, loads the app anew. -->
      <main
        #screen
        class="mainNavigationContent"
        [attr.data-page]="page()"
        (submit)="$event.preventDefault()"
      >
        <router-outlet #outlet="outlet" (activate)="show(outlet, screen)" />
      </main>
      <qrv-menu-bar />
    </div>
    <qrv-failed-navigation />
    <qrv-tutorial />
    <qrv-nag-about-notifications />
    <qrv-forced-upgrade />
  `,
  styles: `
    .frame {
      display: flex;
      flex-direction: column;
      height: 100vh;
      height: 100dvh;
      /* Scripts and screen readers could scroll what is merely hidden, and nobody could scroll it back. */
      overflow: clip;
    }
    main {
      flex: 1;
      min-width: 0;
      min-height: 0;
      overflow: hidden auto;
    }
    @media (min-width: 768px) {
      .frame {
        flex-direction: row;
      }
    }
  `,
})
export class AppRootComponent {
  protected readonly page = signal<string | undefined>(undefined);

  private readonly router = inject(Router);
  private readonly screenAnnouncer = inject(ScreenAnnouncer);
  private readonly frame = viewChild.required<ElementRef<HTMLElement>>('frame');
  private readonly menuBar = viewChild.required(MenuBarComponent, { read: ElementRef });
  private readonly isWide = matchMedia('(min-width: 768px)');

  constructor() {
    // They act from the moment they exist: body classes, language, click log, arriving messages.
    inject(MobileDeviceService);
    inject(UserLocaleService);
    inject(DomService);
    inject(AnalyticsService);
    inject(RemoteConfigService);
    inject(MarketingCloudService);

    afterNextRender(() => this.placeMenuBar());
    fromEvent(this.isWide, 'change')
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.placeMenuBar());
  }

  /** The router has just put another page into `screen`. */
  protected show(outlet: RouterOutlet, screen: HTMLElement): void {
    const page = this.prepareRoute(outlet);
    const move = pageMove(this.page(), page);
    // The first page after the start stands there at once.
    if (move && this.router.navigated) slideIn(screen.lastElementChild!, move);
    this.page.set(page);
    this.screenAnnouncer.announce(screen);
  }

  prepareRoute(outlet?: RouterOutlet): string | undefined {
    return outlet?.activatedRouteData?.['animation'];
  }

  /** The keyboard follows the order of the page: a menu beside the screen comes first, one at its foot last. */
  private placeMenuBar(): void {
    const { nativeElement: frame } = this.frame();
    const { nativeElement: menuBar } = this.menuBar();
    if (this.isWide.matches) frame.prepend(menuBar);
    else frame.append(menuBar);
  }
}
