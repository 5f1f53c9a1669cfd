import { inject, Injectable } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { filter, firstValueFrom } from 'rxjs';
import { parseDeepLink } from './deep-links';
import { MobileDeviceService } from './device/mobile-device.service';
import { STEP_SEQUENCE } from './ports';

/** Follows the links of messages, unless the user is in the middle of something. */
@Injectable({ providedIn: 'root' })
export class DeepLinkService {
  private readonly device = inject(MobileDeviceService);
  private readonly router = inject(Router);
  private readonly sequence = inject(STEP_SEQUENCE);

  async followDeepLink(text: unknown): Promise<void> {
    const link = parseDeepLink(text);
    if (!link) return;

    if (this.sequence.isRunningSequence) {
      if (!this.sequence.canAbortAtStart) return;
      this.sequence.abort();
      // The aborted sequence navigates too: the link's screen has to come last.
      await new Promise((resolve) => setTimeout(resolve));
    }
    if (link.kind === 'web') await this.openInBrowser(link.target);
    else await this.navigate(link.target);
  }

  private async openInBrowser(address: string): Promise<void> {
    if (this.device.isDevice) await this.device.openUrl(address);
    else window.open(address, '_blank', 'noopener');
  }

  private async navigate(path: string): Promise<void> {
    // After a cold start only the main tabs are let through as the first screen.
    if (!this.router.navigated) {
      await firstValueFrom(
        this.router.events.pipe(filter((event) => event instanceof NavigationEnd)),
      );
    }
    // Screens below the tabs show their back button only when they know where it leads.
    const queryParams = path.includes('/') ? { backButtonPath: 'home' } : {};
    await this.router.navigate([`/${path}`], { queryParams });
  }
}
