import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { QueueService } from '../../tasks/queue/queue.service';
import { TrainingTasksListComponent } from '../cards/training-tasks-list.component';
import { MainSectionService } from '../main-tab/main-section.service';

/** The games page of the gym. */
@Component({
  selector: 'qrv-training-tasks-home',
  imports: [TrainingTasksListComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `<div class="gamesHomeSelected"><qrv-training-tasks-list /></div>`,
})
export class TrainingTasksHomeComponent {
  constructor() {
    // Results that found no connection get another chance; those that fail again stay in the queue.
    inject(QueueService).flushTrainingTaskResults();
    void inject(MainSectionService).updateUserData();
  }
}
