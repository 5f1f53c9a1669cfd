import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { RouterOutlet } from '@angular/router';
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
    <div class="frame">
      <qrv-menu-bar />
      <!-- A form that the browser sends by itself, as at Enter in its only field, loads the app anew. -->
      <main
        #screen
        class="mainNavigationContent"
        [attr.data-page]="page()"
        (submit)="$event.preventDefault()"
      >
        <router-outlet
          #outlet="outlet"
          (activate)="page.set(prepareRoute(outlet)); screenAnnouncer.announce(screen)"
        />
      </main>
    </div>
    <qrv-failed-navigation />
    <qrv-tutorial />
    <qrv-nag-about-notifications />
    <qrv-forced-upgrade />
  `,
  styles: `
    .frame {
      display: flex;
      /* In a narrow window the menu lies at the foot, and comes last by keyboard as well. */
      flex-direction: column-reverse;
      reading-flow: flex-visual;
      height: 100vh;
      height: 100dvh;
      overflow: hidden;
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
  protected readonly screenAnnouncer = inject(ScreenAnnouncer);

  constructor() {
    // They act from the moment they exist: body classes, language, click log, arriving messages.
    inject(MobileDeviceService);
    inject(UserLocaleService);
    inject(DomService);
    inject(AnalyticsService);
    inject(RemoteConfigService);
    inject(MarketingCloudService);
  }

  prepareRoute(outlet?: RouterOutlet): string | undefined {
    return outlet?.activatedRouteData?.['animation'];
  }
}
