import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslateService } from '@ngx-translate/core';
import { map, take } from 'rxjs';
import { AnalyticsService } from '../../core/analytics.service';
import { CloudLogService } from '../../core/cloud-log.service';
import { MobileDeviceService } from '../../core/device/mobile-device.service';
import { TrainingSessionType } from '../../core/model/programmes';
import { compareSkillsByName } from '../../core/model/skills';
import { DomService } from '../../core/page/dom.service';
import { DataService } from '../../data/data.service';
import { entriesOf } from '../../data/local-programmes';
import { TrainingSession } from '../../core/records/training-session';
import { RoutesSequenceService } from '../../tasks/sequence/routes-sequence.service';
import { injectHostScreen } from '../cards/host-screen';
import { TaskCardComponent } from '../cards/task-card.component';
import { backNavigation, BackNavigationPage } from '../shared/back-navigation-page';
import { Programme, ProgrammePageComponent } from './programme-page.component';
import { taskKeysOfAddress } from './task-keys-of-address';

/** Presents a training session, leads through it, and is there again at its end. */
@Component({
  selector: 'qrv-training-session',
  imports: [ProgrammePageComponent, TaskCardComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <qrv-programme-page
      [programme]="programme()"
      [backButtonPath]="backButtonPath"
      (begin)="start()"
    >
      <ul class="yard-list">
        @for (task of shownTasks(); track task.key) {
          <li class="yard-row"><qrv-task-card [task]="task" /></li>
        }
      </ul>
    </qrv-programme-page>
  `,
})
export class TrainingSessionComponent extends BackNavigationPage {
  readonly trainingSessionKey = this.route.snapshot.url.at(-1)!.path;

  private readonly here = injectHostScreen();
  private readonly routesSequenceService = inject(RoutesSequenceService);
  private readonly analyticsService = inject(AnalyticsService);
  private readonly cloudLogService = inject(CloudLogService);
  private readonly mobileDeviceService = inject(MobileDeviceService);
  private readonly translateService = inject(TranslateService);
  private readonly type = new TrainingSessionType(this.trainingSessionKey);

  readonly trainingSession = toSignal(
    inject(DataService)
      .getTrainingSessionWithType(this.type)
      .pipe(
        take(1),
        map(([, session]) => this.sessionOfAddress() ?? session),
      ),
  );

  /** Three stand for the session, also where the last test has two halves. */
  protected readonly shownTasks = computed(() => this.trainingSession()?.tasks.slice(0, 3) ?? []);
  protected readonly programme = computed<Programme | undefined>(() => {
    const session = this.trainingSession();
    const { translateService: texts, trainingSessionKey: typeKey } = this;
    const title = texts.instant(`TRAINING_NAME_${typeKey}`);
    return (
      session && {
        typeKey,
        title,
        numberOfGames: texts.instant('X_GAMES', { count: 3 }),
        duration: texts.instant('X_MINUTES', { count: 10 }),
        description: `TRAINING_DESCRIPTION_${typeKey}`,
        skills: session.defaultSkills.sort(compareSkillsByName),
        startButtonTitle: texts.instant('START_X', { p: title }),
      }
    );
  });

  constructor() {
    super();
    inject(DomService).hideMenuBarWithAnimation();
    this.analyticsService.logShowingTrainingSessionWithKey(this.trainingSessionKey);
  }

  start(): void {
    const session = this.trainingSession();
    if (!session) return;

    const { path, queryParams } = this.here;
    const { analyticsService, cloudLogService, trainingSessionKey: key } = this;
    analyticsService.logClickWithName(`startTraining_${key}`);
    cloudLogService.logUserJourney(`Starting training ${key}`);
    this.routesSequenceService
      .startTrainingSessionSequenceWithTaskKeys(
        session.taskKeys,
        key,
        backNavigation(path, queryParams),
        RoutesSequenceService.createSequenceEndStep([path], queryParams),
        session.skillsByTaskKey,
        this.mobileDeviceService.shouldLoadWebViewClone,
      )
      .then(
        () => {
          cloudLogService.logUserJourney(`Finished training ${key}`);
          analyticsService.logTrainingSessionFinishedWithKey(key);
        },
        () => undefined, // Broken off: the sequence has led back here.
      );
    analyticsService.logTrainingSessionStartedWithKey(key);
  }

  private sessionOfAddress(): TrainingSession | undefined {
    const tasks = entriesOf(taskKeysOfAddress(this.here.queryParams['taskKeys']));
    return TrainingSession.areTasksValidForTraining(tasks)
      ? new TrainingSession(this.type, tasks)
      : undefined;
  }
}
