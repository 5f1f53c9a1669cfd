import { ChangeDetectionStrategy, Component, DestroyRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { MatProgressSpinner } from '@angular/material/progress-spinner';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { map } from 'rxjs';
import { AnalyticsService } from '../../../core/analytics.service';
import { ScreenDialogs } from '../../../tasks/hosting/screen-dialogs';
import { AssetsSyncService, State } from '../../../tasks/installation/assets-sync.service';
import { causeOfFailure, errorText } from '../../../tasks/installation/install-errors';
import { sortedByText } from '../../cards/by-text';
import { injectHostScreen } from '../../cards/host-screen';
import { backNavigation } from '../../shared/back-navigation-page';
import { DownloadProgressIndicatorComponent } from '../../shared/download-progress-indicator.component';
import { injectSpaPlace } from '../spa-address';
import { allMediaRequests, mediaRequests, SpaItem } from '../spa-catalogue';
import { SectionListComponent } from './section-list.component';
import { SpaCardComponent } from './spa-card.component';

const failureTexts = {
  network: 'SPA_ASSETS_DOWNLOAD_NETWORK_ERROR',
  disk: 'SPA_ASSETS_DOWNLOAD_FREE_SPACE_ERROR',
  other: 'SPA_ASSETS_DOWNLOAD_GENERIC_ERROR',
};

/** The items of a section or, of soundscapes, of one group: to play or to download. */
@Component({
  selector: 'qrv-item-list',
  imports: [
    DownloadProgressIndicatorComponent,
    MatProgressSpinner,
    RouterLink,
    SectionListComponent,
    SpaCardComponent,
    TranslatePipe,
  ],
  providers: [ScreenDialogs],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <qrv-section-list
      [sectionKey]="place.sectionKey"
      [title]="place.group && 'SPA_SOUNDSCAPES_GROUP_NAME_' + place.group"
      [hasDetails]="!place.group"
    >
      @for (item of items(); track item.key) {
        <qrv-spa-card [icon]="item.key" [name]="item.name" [description]="item.description">
          @if (availableKeys().has(item.key)) {
            <a
              class="yard-button yard-button--small"
              [attr.aria-label]="('PLAY' | translate) + ' ' + item.name"
              [routerLink]="['/' + host.path, item.key]"
              [queryParams]="wayBack"
              (click)="logClick('openSpa', item)"
              >{{ 'PLAY' | translate }}</a
            >
          } @else if (isDownloadingAssets()) {
            <mat-spinner diameter="20" [attr.aria-label]="'Loading' | translate" />
          } @else {
            <button
              type="button"
              class="yard-button yard-button--small yard-button--second"
              [attr.aria-label]="('DOWNLOAD_BUTTON_TITLE' | translate) + ' ' + item.name"
              (click)="downloadAssets(); logClick('download', item)"
            >
              {{ 'DOWNLOAD_BUTTON_TITLE' | translate }}
            </button>
          }
        </qrv-spa-card>
      }
      <qrv-download-progress-indicator
        [showInline]="false"
        [isForAssets]="place.sectionKey !== 'DIY_ART'"
      />
    </qrv-section-list>
  `,
  styles: `
    .yard-button {
      flex: none;
      padding-inline: 18px;
    }
    mat-spinner {
      flex: none;
      margin-inline: var(--yard-5);
    }
  `,
})
export class ItemListComponent {
  readonly items = signal<readonly SpaItem[]>([]);
  protected readonly availableKeys = signal<ReadonlySet<string>>(new Set());

  private readonly assetsSyncService = inject(AssetsSyncService);
  private readonly analyticsService = inject(AnalyticsService);
  private readonly dialogs = inject(ScreenDialogs);
  private readonly destroyRef = inject(DestroyRef);

  protected readonly place = injectSpaPlace();
  protected readonly host = injectHostScreen();
  protected readonly wayBack = backNavigation(this.host.path, this.host.queryParams);
  protected readonly isDownloadingAssets = toSignal(
    this.assetsSyncService.installAssetsState$.pipe(map((state) => state !== State.idle)),
    { requireSync: true },
  );
  private hasLaunchedDownload = false;

  constructor() {
    this.assetsSyncService.installedAsset$
      .pipe(takeUntilDestroyed())
      .subscribe(([, key]) => this.offer(key));
    void this.loadItems();
  }

  async downloadAssets(): Promise<void> {
    if (this.hasLaunchedDownload) return;
    this.hasLaunchedDownload = true;
    try {
      const requests = allMediaRequests(this.place);
      await this.assetsSyncService.installAssetsIfRequired(requests);
    } catch (error) {
      if (!this.destroyRef.destroyed) {
        this.dialogs.showError(failureTexts[causeOfFailure(errorText(error))]);
      }
    } finally {
      this.hasLaunchedDownload = false;
    }
  }

  protected logClick(what: string, { key }: SpaItem): void {
    this.analyticsService.logClickWithName(`${what}_${key}`);
  }

  private async loadItems(): Promise<void> {
    const { sectionKey, items } = this.place;
    const requests = mediaRequests(items, sectionKey);
    const places = await this.assetsSyncService.areAssetsAvailable(requests);
    items.filter(({ key }) => places[key].isAvailable).forEach(({ key }) => this.offer(key));
    const isSorted = ['BREATHING', 'VISUAL_IMAGERY'].includes(sectionKey);
    this.items.set(isSorted ? sortedByText(items, ({ key }) => key) : items);
  }

  private offer(key: string): void {
    this.availableKeys.update((keys) => new Set(keys).add(key));
  }
}
