import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AnalyticsService } from '../../core/analytics.service';
import { IconComponent } from '../../elements/icon.component';
import { fillSize, timeText } from './score-bar';

/** Level, score and time of a running game, and the way to pause it. */
@Component({
  selector: 'qrv-training-task-scorebar',
  imports: [IconComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './training-task-scorebar.component.html',
  styleUrl: './score-bar.css',
  host: { '[class.vertical]': 'isVertical()' },
})
export class TrainingTaskScorebarComponent {
  readonly level = input.required<number>();
  readonly sublevel = input.required<number>();
  readonly timeLeftInSeconds = input<number>();
  readonly timePlayedInSeconds = input<number>();
  readonly timeIsCountdown = input(true);
  readonly score = input.required<number>();
  /** 0 while the game has not told one. */
  readonly targetScore = input.required<number>();
  /** At the right edge of a phone instead of at the top. */
  readonly isVertical = input(false);
  readonly pauseButtonTapped = output<void>();

  /** Every game begins with its tutorial, as level 1.0. */
  readonly showTutorial = computed(() => this.level() === 1 && this.sublevel() === 0);
  readonly showScore = computed(() => !this.showTutorial());
  readonly time = computed(() =>
    timeText(this.timeIsCountdown() ? this.timeLeftInSeconds() : this.timePlayedInSeconds()),
  );
  readonly scoreBarStyle = computed(() => fillSize(this.score(), this.targetScore()));

  private readonly analyticsService = inject(AnalyticsService);

  protected pause(): void {
    this.analyticsService.logClickWithName('pauseTask');
    this.pauseButtonTapped.emit();
  }
}
