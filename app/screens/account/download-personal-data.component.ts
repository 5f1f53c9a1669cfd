/*
 * Shows a plain page whose look comes from the query parameters of its address: they decide
 * whether it is dark and whether the way back carries a text. The values are worked out once, when
 * the component is created, and the template passes them to the navigation bar.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { StyleOverride } from '../../core/model/style-override';
import { readPagePresentation } from '../authentication/shared/page-presentation';
import { BackNavigationPage } from '../shared/back-navigation-page';
import { NavigationBarComponent, NavigationBarStyle } from '../shared/navigation-bar.component';

/** Announces the download of all personal data. No server offers one yet, so the buttons do nothing. */
@Component({
  selector: 'qrv-download-personal-data',
  imports: [NavigationBarComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <div class="yard-screen" [class.on-teal]="isDark">
      <qrv-navigation-bar
        title="Download Personal Data"
        [style]="isDark ? barStyle.dark : barStyle.light"
        [isVisible]="canGoBack"
        [destinationLink]="[backButtonPath]"
        [queryParams]="backButtonQueryParams"
        [backButtonText]="backButtonText"
        [scrollable]="board"
      />
      <div #board class="yard-board">
        <div class="yard-form">
          <h1 class="yard-display">Download Personal Data</h1>
          <p>Download here all your personal data.</p>
          <button type="button" class="yard-button inContent">Download Personal Data</button>
        </div>
      </div>
      <footer class="yard-footer">
        <div class="yard-actions">
          <button type="button" class="yard-button">Download Personal Data</button>
        </div>
      </footer>
    </div>
  `,
  styleUrl: './first-action.css',
})
export class DownloadPersonalDataComponent extends BackNavigationPage {
  /**
   * Has to stay above the two fields derived from it. The route comes from the base class, whose
   * constructor has finished before this line runs. Being a snapshot, it does not follow later
   * changes of the query parameters.
   */
  private readonly presentation = readPagePresentation(this.route.snapshot.queryParams);
  protected readonly isDark = this.presentation.styleOverride === StyleOverride.dark;
  protected readonly backButtonText = this.presentation.showBackButtonText ? 'Back' : '';
  /**
   * A template sees only members of its class, so the styles are handed to it through this field.
   */
  protected readonly barStyle = NavigationBarStyle;
}
