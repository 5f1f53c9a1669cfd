/*
 * Shows one card per soundscape group, with the names of its items and a link to play it. The
 * groups are worked out once from the items of the current place while the component is created,
 * so the template just loops over a ready array. A tap on a link is logged with the group key and
 * leads to the host screen's path with that key as the last segment, together with the query
 * parameters for the way back.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { AnalyticsService } from '../../../core/analytics.service';
import { injectHostScreen } from '../../cards/host-screen';
import { backNavigation } from '../../shared/back-navigation-page';
import { injectSpaPlace } from '../spa-address';
import { SpaItem } from '../spa-catalogue';
import { SectionListComponent } from './section-list.component';
import { SpaCardComponent } from './spa-card.component';

/** The groups of the soundscapes, each with the names of its items. */
@Component({
  selector: 'qrv-spa-music-groups',
  imports: [RouterLink, SectionListComponent, SpaCardComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <qrv-section-list sectionKey="SOUNDSCAPES">
      @for (group of groups; track group.key) {
        @let name = 'SPA_SOUNDSCAPES_GROUP_NAME_' + group.key | translate;
        <qrv-spa-card [icon]="'SOUNDSCAPES_' + group.key" [name]="name" [description]="group.items">
          <a
            class="yard-button yard-button--small"
            [attr.aria-label]="('PLAY' | translate) + ' ' + name"
            [routerLink]="['/' + host.path, group.key]"
            [queryParams]="wayBack"
            (click)="logClick(group.key)"
            >{{ 'PLAY' | translate }}</a
          >
        </qrv-spa-card>
      }
    </qrv-section-list>
  `,
})
export class SpaMusicGroupsComponent {
  protected readonly groups = groupsOf(injectSpaPlace().items);
  protected readonly host = injectHostScreen();
  /**
   * Reads host, so it has to stay below that field: class fields are initialised from top to
   * bottom.
   */
  protected readonly wayBack = backNavigation(this.host.path, this.host.queryParams);

  private readonly analyticsService = inject(AnalyticsService);

  protected logClick(groupKey: string): void {
    this.analyticsService.logClickWithName(`goSpaSubItem_${groupKey}`);
  }
}

/**
 * Items of B, A and B named Rain, Wind and Sea become A with "Wind" and B with "Rain, Sea".
 * Without items there are no groups and no cards.
 */
function groupsOf(soundscapes: readonly SpaItem[]): { key: string; items: string }[] {
  const keys = new Set(soundscapes.map(({ group }) => group!));
  return [...keys].sort().map((key) => ({
    key,
    items: soundscapes
      .filter(({ group }) => group === key)
      .map(({ name }) => name)
      .join(', '),
  }));
}
