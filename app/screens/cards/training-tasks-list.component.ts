import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { AnalyticsService } from '../../core/analytics.service';
import { MobileDeviceService } from '../../core/device/mobile-device.service';
import { DataService } from '../../data/data.service';
import { UserSessionService } from '../../data/user-session.service';
import { TrainingTaskAdapterV1 } from '../../core/model/catalogue';
import { RoutesSequenceService } from '../../tasks/sequence/routes-sequence.service';
import { CardsComponent } from './cards.component';
import { injectHostScreen } from './host-screen';
import { SingleTaskService } from './single-task.service';
import { TaskCardComponent } from './task-card.component';
import { tasksToList } from './tasks-to-list';

/** All games, to play one by one. Some open only days after the registration. */
@Component({
  selector: 'qrv-training-tasks-list',
  imports: [CardsComponent, TaskCardComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <qrv-cards [class.row]="!isVertical()" [isVertical]="isVertical()">
      @for (row of trainingTasks(); track row.task.key) {
        @let task = row.task;
        @if (isVertical()) {
          <qrv-task-card
            [task]="task"
            [isCompact]="false"
            [isDateLocked]="row.isDateLocked"
            [dateWhenTaskWillBeUnlocked]="row.unlockDate"
          >
            @if (!row.isDateLocked) {
              <button
                type="button"
                class="yard-button yard-button--small"
                [attr.aria-label]="('PLAY' | translate) + ' ' + (task.name | translate)"
                (click)="startTaskWithKey(task.key)"
              >
                {{ 'PLAY' | translate }}
              </button>
            }
          </qrv-task-card>
        } @else {
          <button
            type="button"
            class="componentCarr yard-card-link"
            [attr.aria-disabled]="row.isDateLocked"
            (click)="startTaskWithKey(task.key)"
          >
            <qrv-task-card [task]="task" [isVertical]="false" [isDateLocked]="row.isDateLocked" />
          </button>
        }
      }
    </qrv-cards>
  `,
  styles: `
    :host {
      display: block;
    }
    .yard-button {
      padding-inline: 16px;
    }
    .row {
      --card: 6rem;
      --card-gap: 14px;
    }
    @media (min-width: 768px) {
      .row {
        --card: 7.25rem;
        --card-gap: 28px;
      }
    }
    .componentCarr {
      height: auto;
      align-self: start;
    }
  `,
})
export class TrainingTasksListComponent {
  readonly isVertical = input(true);

  private readonly host = injectHostScreen();
  private readonly singleTask = inject(SingleTaskService);
  private readonly dataService = inject(DataService);
  private readonly analyticsService = inject(AnalyticsService);
  private readonly translateService = inject(TranslateService);
  private readonly appLifeCycle = toSignal(inject(MobileDeviceService).appLifeCycle$);

  private readonly tasks = tasksToList(
    inject(UserSessionService).hasAccessToTestFeatures,
    (key): string => this.translateService.instant(key),
  );
  readonly trainingTasks = computed(() => {
    this.appLifeCycle(); // Days may have passed while the app was in the background.
    return this.tasks.map((task) => ({
      task,
      isDateLocked: this.dataService.isTaskDateLocked(task.key),
      unlockDate: this.dataService.dateWhenTaskWillBeUnlocked(task.key),
    }));
  });

  constructor() {
    inject(RoutesSequenceService).destroySequence();
  }

  startTaskWithKey(key: string): void {
    if (this.dataService.isTaskDateLocked(key)) return;
    this.singleTask.start(key, this.host);
    if (TrainingTaskAdapterV1.taskWithKey(key)) {
      this.analyticsService.logClickWithName(`goTask_${key}`);
    }
  }
}
