import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  inject,
  OnDestroy,
  signal,
  viewChild,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AnalyticsService } from '../../core/analytics.service';
import { AssetsSyncService } from '../../tasks/installation/assets-sync.service';
import { IconComponent } from '../../elements/icon.component';
import { SectionPageComponent } from './section-page.component';
import { injectSpaPlace } from './spa-address';
import { mediaRequests } from './spa-catalogue';
import { injectOrientation } from './spa-media';
import { countTimeSpent } from './time-spent';

/** Plays the video of a breathing exercise, over and over. */
@Component({
  selector: 'qrv-breathe-section',
  imports: [IconComponent, SectionPageComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <qrv-section-page sectionKey="BREATHING" [isPlayer]="true" [isDark]="true">
      <h1 class="yard-title">{{ item.name }}</h1>
      <div class="stage" [class]="orientation">
        @if (media(); as media) {
          <!-- Phones load no more than its length and size before somebody presses "play". -->
          <video
            #video
            loop
            playsinline
            preload="auto"
            [poster]="media + '.png'"
            [src]="media + '.mp4'"
            (loadedmetadata)="isVideoReady.set(true)"
            (play)="isPlaying.set(true)"
            (pause)="isPlaying.set(false)"
          ></video>
          @if (isVideoReady()) {
            <button
              type="button"
              [class]="isPlaying() ? 'pause yard-button' : 'play'"
              (click)="toggleVideo(video)"
            >
              @if (isPlaying()) {
                <qrv-icon name="pause-fill" />
                <span>{{ 'TAP_TO_PAUSE_BUTTON_TITLE' | translate }}</span>
              } @else {
                <span class="yard-round"><qrv-icon name="play-fill" [size]="40" /></span>
                <span>{{ 'TAP_TO_PLAY_BUTTON_TITLE' | translate }}</span>
              }
            </button>
          }
        }
      </div>
    </qrv-section-page>
  `,
  styles: `
    h1 {
      padding: var(--yard-1) var(--yard-edge) var(--yard-4);
      text-align: center;
    }
    .stage {
      position: relative;
      flex: 1;
      display: grid;
      place-items: center;
      min-height: 0;
      container-type: size;
    }
    /* The video fills the stage as far as its middle stays whole, where the exercise is. */
    .Landscape {
      --width: min(100cqw, 204cqh);
      --height: min(100cqh, 75cqw);
    }
    .Portrait {
      --width: min(100cqw, 75cqh);
      --height: min(100cqh, 204cqw);
    }
    video {
      width: var(--width);
      height: var(--height);
      object-fit: cover;
    }
    .play {
      position: absolute;
      inset: 0;
      display: grid;
      align-content: start;
      justify-items: center;
      gap: var(--yard-3);
      width: 100%;
      /* The round sign lies on the heart of the flower, a little above the middle. */
      padding: calc(50cqh - 0.088 * var(--height) - 44px) 0 0;
      border: 0;
      background: var(--yard-scrim);
      color: var(--yard-on-teal);
      font: 700 1.125rem/1.5rem var(--yard-text);
      cursor: pointer;
    }
    .play .yard-round {
      width: 88px;
      height: 88px;
    }
    .pause {
      position: absolute;
      right: var(--yard-edge);
      bottom: calc(var(--yard-4) + var(--safe-bottom));
    }
  `,
})
export class BreatheSectionComponent implements OnDestroy {
  readonly isVideoReady = signal(false);
  readonly isPlaying = signal(false);
  /** The address of video and poster, without the ending; missing until it is known. */
  protected readonly media = signal<string | undefined>(undefined);

  private readonly video = viewChild<ElementRef<HTMLVideoElement>>('video');
  private readonly analyticsService = inject(AnalyticsService);
  protected readonly orientation = injectOrientation();

  // The route lets only known keys in.
  protected readonly item = injectSpaPlace().item!;

  constructor() {
    countTimeSpent('BREATHING');
    this.analyticsService.logSpaItemAccessed({ sectionKey: 'BREATHING', itemKey: this.item.key });
    void this.findMedia(inject(AssetsSyncService));
  }

  /** WebKit would keep what the video has loaded, 80 MB each time. */
  ngOnDestroy(): void {
    const video = this.video()?.nativeElement;
    video?.removeAttribute('src');
    video?.load();
  }

  /** The system may pause the video, too: what is shown follows the video itself. */
  protected toggleVideo(video: HTMLVideoElement): void {
    this.analyticsService.logClickWithName(`${video.paused ? 'play' : 'pause'}_${this.item.key}`);
    // A pause may come before the video has begun.
    if (video.paused) video.play().catch(() => undefined);
    else video.pause();
  }

  private async findMedia(assetsSyncService: AssetsSyncService): Promise<void> {
    const places = await assetsSyncService.areAssetsAvailable(
      mediaRequests([this.item], 'BREATHING'),
    );
    const { path } = places[this.item.key];
    if (path) this.media.set(`${path}/${this.orientation}`);
  }
}
