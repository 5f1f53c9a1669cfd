import { ChangeDetectionStrategy, Component } from '@angular/core';
import { MainTabComponent } from '../main-tab/main-tab.component';
import { DownloadProgressIndicatorComponent } from '../shared/download-progress-indicator.component';
import { SpaSectionsListComponent } from './spa-sections-list.component';

/** The Spa tab: the four sections to relax with. */
@Component({
  selector: 'qrv-spa-home',
  imports: [DownloadProgressIndicatorComponent, MainTabComponent, SpaSectionsListComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <qrv-main-tab path="spa">
      <qrv-spa-sections-list />
      <qrv-download-progress-indicator [showInline]="false" />
    </qrv-main-tab>
  `,
})
export class SpaHomeComponent {}
