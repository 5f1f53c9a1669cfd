import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationEnd, NavigationError, Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { CloudLogService } from '../../core/cloud-log.service';
import { RepeatableNavigation } from '../../tasks/sequence/routes-sequence.service';
import { IconComponent } from '../../elements/icon.component';

/** Screens load when they are opened for the first time. One that doesn't arrive is offered again. */
@Component({
  selector: 'qrv-failed-navigation',
  imports: [IconComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @if (failure(); as failure) {
      <div class="yard-banner errorMessageTypeAlert" role="alert">
        <qrv-icon name="warning-circle-fill" [size]="26" />
        <div>
          <strong>{{ failure.title | translate }}</strong>
          <p>{{ failure.title + '_DESCRIPTION' | translate }}</p>
          <button type="button" class="yard-button yard-button--small" (click)="failure.repeat()">
            {{ 'RETRY' | translate }}
          </button>
        </div>
      </div>
    }
  `,
  styles: `
    .yard-banner {
      position: fixed;
      z-index: 800;
      top: calc(var(--yard-4) + var(--safe-top));
      left: 50%;
      width: min(440px, 100% - 2 * var(--yard-4));
      transform: translateX(-50%);
      box-shadow: var(--yard-e2);
    }
    button {
      margin-top: var(--yard-3);
    }
  `,
})
export class FailedNavigationComponent {
  protected readonly failure = signal<{ title: string; repeat: () => void } | undefined>(undefined);

  private readonly router = inject(Router);
  private readonly cloudLogService = inject(CloudLogService);

  constructor() {
    this.router.events.pipe(takeUntilDestroyed()).subscribe((event) => {
      if (event instanceof NavigationError) void this.report(event);
      if (event instanceof NavigationEnd) this.failure.set(undefined);
    });
  }

  private async report({ url, error }: NavigationError): Promise<void> {
    this.cloudLogService.logError(`${url} did not open: ${error}`);
    // Each browser words it differently, but all speak of a module.
    const isMissingScript = /module/i.test(String(error));
    const title = isMissingScript ? 'REQUEST_CONNECTION_ERROR' : 'REGISTRATION_ERROR_UNCAUGHT';
    const step = this.router.currentNavigation()?.extras.info as RepeatableNavigation | undefined;
    const repeat = step?.repeat ?? (() => void this.router.navigateByUrl(url));
    this.failure.set({ title, repeat });

    if (isMissingScript && (await hasNewerSite())) {
      history.replaceState(null, '', `#${url}`);
      location.reload();
    }
  }
}

/** A page that stays open for days asks for scripts that a newer site no longer has. */
async function hasNewerSite(): Promise<boolean> {
  const mainScript = document.querySelector('script[src^="main"]')?.getAttribute('src') ?? '';
  try {
    const response = await fetch(document.baseURI, { cache: 'no-cache' });
    const page = await response.text();
    // A hotspot's sign-in page answers as well.
    return page.includes('<qrv-app-root>') && !page.includes(mainScript);
  } catch {
    return false;
  }
}
