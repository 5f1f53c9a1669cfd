import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { toLongDate } from '../../core/dates';
import { UserLocaleService } from '../../core/language/user-locale.service';
import { TaskEntry } from '../../core/model/catalogue';

/**
 * A game or a test: icon and name in a line (compact), a whole card with skills and what the host
 * puts inside (vertical, not compact), or icon above name (sideways).
 */
@Component({
  selector: 'qrv-task-card',
  imports: [TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <span class="icon" [class]="'draw_' + taskKey()"></span>
    <div class="text">
      <span class="name" [class.yard-card-title]="isVertical()">{{
        taskKey() + '_NAME' | translate
      }}</span>
      @if (form() === 'full') {
        <span class="skills yard-small yard-soft">
          @for (skill of skillNames(); track skill) {
            <span class="skill">{{ skill }}</span>&ngsp;
          }
        </span>
        @if (isDateLocked()) {
          <strong class="yard-small">{{ unlockDateMessage() }}</strong>
        }
      }
    </div>
    @if (form() === 'full') {
      <ng-content />
    }
  `,
  styleUrl: './task-card.component.css',
  host: { '[class]': 'hostClasses()' },
})
export class TaskCardComponent {
  readonly task = input.required<TaskEntry>();
  readonly isVertical = input(true);
  readonly isCompact = input(true);
  readonly isDateLocked = input(false);
  readonly dateWhenTaskWillBeUnlocked = input<Date>();

  private readonly translateService = inject(TranslateService);
  private readonly userLocaleService = inject(UserLocaleService);

  /** The two blue tests are stored as one, which has no picture of its own. */
  readonly taskKey = computed(() => {
    const { key } = this.task();
    return key === 'THE_BLUE_SHAPE' ? 'THE_BLUE_SQUARE' : key;
  });
  readonly skillNames = computed(() => {
    const { isAssessmentTask, skills } = this.task();
    if (isAssessmentTask) return ['[Assessment Task]'];
    return skills.map(({ name }): string => this.translateService.instant(name)).sort();
  });
  readonly unlockDateMessage = computed(() => {
    const date = this.dateWhenTaskWillBeUnlocked();
    return this.translateService.instant('TASK_UNLOCK_DATE_TEMPLATE', {
      date: date && toLongDate(date, this.userLocaleService.localeIdentifier),
    });
  });

  protected readonly form = computed(() => {
    if (!this.isVertical()) return 'sideways';
    return this.isCompact() ? 'compact' : 'full';
  });
  protected readonly hostClasses = computed(
    () =>
      this.form() +
      (this.form() === 'full' ? ' yard-card' : '') +
      (this.isDateLocked() && this.form() !== 'compact' ? ' gameDiscromo' : ''),
  );
}
