import { Location } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { USER_ACCOUNT, USER_SESSION } from '../../core/ports';
import { requestedAddresses } from '../../core/shell/requested-address';
import { CarouselComponent } from '../shared/carousel.component';
import { WindowOverlayComponent } from './window-overlay.component';

/** Three slides that show a new user around, from the gym to the spa. */
@Component({
  selector: 'qrv-tutorial',
  imports: [CarouselComponent, TranslatePipe, WindowOverlayComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './app-tutorial.component.html',
  styles: `
    img {
      width: 100%;
      height: auto;
      margin-bottom: var(--yard-5);
      border-radius: var(--yard-r-l);
    }
    /* On a phone that lies it would push text and button below the edge. */
    @media (max-height: 500px) {
      img {
        display: none;
      }
    }
  `,
})
export class AppTutorialComponent {
  protected readonly slides = [
    {
      title: 'TUTORIAL_TITLE_1',
      text: 'TUTORIAL_TEXT_1',
      picture: 'assets/images/slide-train.svg',
    },
    {
      title: 'TUTORIAL_TITLE_2',
      text: 'TUTORIAL_TEXT_2',
      picture: 'assets/images/slide-relax.svg',
    },
    { title: 'TUTORIAL_TITLE_3', text: 'TUTORIAL_TEXT_3', picture: 'assets/images/slide-grow.svg' },
  ];
  readonly isVisible = signal(false);
  readonly slideIndex = signal(0);

  private readonly location = inject(Location);
  private readonly userAccount = inject(USER_ACCOUNT);
  private readonly userSession = inject(USER_SESSION);
  /** Games lead back to the address that asked for the tutorial: once is enough. */
  private readonly usersWhoSawIt = new Set<string>();

  constructor() {
    requestedAddresses()
      .pipe(takeUntilDestroyed())
      .subscribe((address) => {
        if (!address.toLowerCase().includes('showtutorial=true')) return;
        // Otherwise it would come back whenever the page is loaded again.
        const rest = address.replace(/showtutorial=true&?/i, '').replace(/[?&]$/, '');
        this.location.replaceState(rest);
        if (this.isVisible() || this.usersWhoSawIt.has(this.userSession.userId)) return;
        this.slideIndex.set(0);
        this.isVisible.set(true);
      });
  }

  goOn(): void {
    if (this.slideIndex() < this.slides.length - 1) this.slideIndex.update((index) => index + 1);
    else this.dismiss();
  }

  dismiss(): void {
    this.isVisible.set(false);
    this.usersWhoSawIt.add(this.userSession.userId);
    this.userAccount
      .saveUserConfigurationValues({ GYM_TO_SPA_TUTORIAL_SHOWN: true })
      .catch(() => undefined); // It may show once more on another day.
  }
}
