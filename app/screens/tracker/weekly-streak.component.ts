import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { DataService } from '../../data/data.service';
import { IconComponent } from '../../elements/icon.component';
import { StreakWeekday } from './streak-weekday';

/** On which days of this week the user has trained. */
@Component({
  selector: 'qrv-weekly-streak',
  imports: [IconComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <h2 class="yard-title">
      {{ 'WEEKLY_STREAK_PART_1' | translate }}&nbsp;<strong>{{
        'WEEKLY_STREAK_PART_2' | translate
      }}</strong>
    </h2>
    <ol>
      @for (day of weekdays(); track day.weekIndex) {
        <li class="yard-label" [class]="day.cssClass">
          {{ day.name | translate }}
          <span role="img" [attr.aria-label]="'STREAK_' + day.cssClass | translate">
            @switch (day.cssClass) {
              @case ('activityDay') {
                <qrv-icon name="check" [size]="20" />
              }
              @case ('noActivityDay') {
                <qrv-icon name="x" [size]="16" />
              }
            }
          </span>
        </li>
      }
    </ol>
  `,
  styles: `
    ol {
      display: grid;
      grid-template-columns: repeat(7, 1fr);
      margin-top: var(--yard-4);
      list-style: none;
    }
    li {
      display: grid;
      justify-items: center;
      gap: var(--yard-2);
      font-size: min(0.8125rem, 5vw);
    }
    span {
      display: grid;
      place-items: center;
      width: min(36px, 100% - 4px);
      aspect-ratio: 1;
      border-radius: 50%;
      background: var(--yard-sunk);
    }
    .activityDay span {
      background: var(--yard-good);
      color: #fff;
    }
    .noActivityDay span {
      background: var(--yard-coral-tint);
      color: var(--yard-coral-text);
    }
  `,
})
export class WeeklyStreakComponent {
  readonly weekdays = signal(StreakWeekday.week());

  constructor() {
    inject(DataService)
      .getWeeklyStreak()
      .pipe(takeUntilDestroyed())
      .subscribe(([, { sessions }]) => {
        this.weekdays.update((days) => days.map((day) => day.withStatusFrom(sessions)));
      });
  }
}
