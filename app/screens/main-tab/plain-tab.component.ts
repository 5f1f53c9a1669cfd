import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { MainTab } from '../../core/shell/main-tabs';
import { MainTabComponent } from './main-tab.component';

/** A tab that has nothing to show yet: its title, and the way to the others. */
@Component({
  selector: 'qrv-plain-tab',
  imports: [MainTabComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `<qrv-main-tab [path]="path" />`,
})
export class PlainTabComponent {
  protected readonly path = inject(ActivatedRoute).snapshot.routeConfig?.path as MainTab['path'];
}
