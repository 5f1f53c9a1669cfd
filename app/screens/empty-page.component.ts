import { ChangeDetectionStrategy, Component } from '@angular/core';
import { BackNavigationPage } from './shared/back-navigation-page';
import { NavigationBarComponent } from './shared/navigation-bar.component';

/** Stands for a screen that isn't built yet: its title, and the way back. */
@Component({
  selector: 'qrv-empty-page',
  imports: [NavigationBarComponent],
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
          <h1 class="yard-display">{{ title }}</h1>
        </header>
      </div>
    </div>
  `,
})
export class EmptyPageComponent extends BackNavigationPage {
  /** The last word of the route names the screen. */
  protected readonly title = asTitle(
    (this.route.snapshot.routeConfig?.path ?? '')
      .split('/')
      .filter((word) => !word.startsWith(':'))
      .at(-1) ?? '',
  );
}

function asTitle(word: string): string {
  return word.charAt(0).toUpperCase() + word.slice(1).replace(/[-_]/g, ' ');
}
