import { ChangeDetectionStrategy, Component } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { mainTabs } from '../core/shell/main-tabs';
import { BackNavigationPage, backNavigation } from './shared/back-navigation-page';
import { IconComponent } from './shared/icon.component';
import { NavigationBarComponent } from './shared/navigation-bar.component';
import { TabBarComponent } from './shared/tab-bar.component';

/** Stands for a screen that isn't built yet: its title, and the way out. */
@Component({
  selector: 'qrv-empty-page',
  imports: [IconComponent, NavigationBarComponent, RouterLink, TabBarComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <div class="yard-screen">
      <qrv-navigation-bar
        [isVisible]="canGoBack"
        [destinationLink]="[backButtonPath]"
        [queryParams]="backButtonQueryParams"
      />
      <div class="yard-board">
        <header class="yard-header">
          <h1 class="yard-display">{{ title | translate }}</h1>
          @if (tab) {
            <a
              class="yard-round"
              routerLink="/user-account"
              [queryParams]="wayBack"
              [attr.aria-label]="'MENU_ACCOUNT' | translate"
            >
              <qrv-icon name="user" />
            </a>
          }
        </header>
      </div>
      @if (tab) {
        <qrv-tab-bar />
      }
    </div>
  `,
})
export class EmptyPageComponent extends BackNavigationPage {
  /** The route's own words; the last one names the screen. */
  private readonly words = (this.route.snapshot.routeConfig?.path ?? '')
    .split('/')
    .filter((word) => !word.startsWith(':'));

  protected readonly tab = mainTabs.find((tab) => tab.path === this.words.join('/'));
  protected readonly title = this.tab?.label ?? asTitle(this.words.at(-1) ?? '');
  protected readonly wayBack = backNavigation(this.words.join('/'));
}

function asTitle(word: string): string {
  return word.charAt(0).toUpperCase() + word.slice(1).replace(/[-_]/g, ' ');
}
