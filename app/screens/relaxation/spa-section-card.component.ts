import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { AnalyticsService } from '../../core/analytics.service';
import { injectHostScreen, injectTitleLevel } from '../cards/host-screen';
import { backNavigation } from '../shared/back-navigation-page';
import { SpaSectionKey } from './spa-catalogue';

/** One section: a picture, and what one does there in three lines. */
@Component({
  selector: 'qrv-spa-section-card',
  imports: [RouterLink, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <a class="yard-card" [routerLink]="path()" [queryParams]="wayBack" (click)="logClick()">
      <span class="picture" [class]="'spaElementOneOne_SOLVARO_SPA_' + key()"></span>
      <h3 class="yard-card-title" [attr.aria-level]="titleLevel">
        {{ 'SPA_SECTION_TITLE_' + key() | translate }}
      </h3>
      <ul>
        @for (line of [1, 2, 3]; track line) {
          <li>{{ 'SPA_SECTION_ITEM_' + line + '_' + key() | translate }}</li>
        }
      </ul>
    </a>
  `,
  styles: `
    :host {
      display: block;
    }
    .yard-card {
      height: 100%;
      padding: 0 0 var(--yard-4);
    }
    .picture {
      display: block;
      /* The shape of the drawings. */
      aspect-ratio: 8 / 5;
      margin-bottom: var(--yard-4);
    }
    h3,
    ul {
      padding-inline: var(--yard-5);
    }
    h3 {
      margin-bottom: var(--yard-1);
    }
    ul {
      list-style: none;
      font-size: 0.9375rem;
      line-height: 1.3125rem;
    }
  `,
})
export class SpaSectionCardComponent {
  readonly key = input.required<SpaSectionKey>();

  private readonly analyticsService = inject(AnalyticsService);
  private readonly host = injectHostScreen();
  protected readonly titleLevel = injectTitleLevel();
  protected readonly wayBack = backNavigation(this.host.path);
  protected readonly path = computed(() => {
    const tab = this.host.path.includes('home') ? 'home' : 'spa';
    return `/${tab}/${this.key().toLowerCase()}`;
  });

  protected logClick(): void {
    this.analyticsService.logClickWithName(`goSpaItem_${this.key()}`);
  }
}
