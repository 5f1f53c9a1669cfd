import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { TranslateService } from '@ngx-translate/core';
import { map } from 'rxjs';
import { AnalyticsService } from '../../core/analytics.service';
import { CloudLogService } from '../../core/cloud-log.service';
import { AssessmentType } from '../../core/model/programmes';
import { compareSkillsByName } from '../../core/model/skills';
import { DomService } from '../../core/page/dom.service';
import { DataService } from '../../data/data.service';
import { entriesOf } from '../../data/local-programmes';
import { expandTaskKeys } from '../../core/model/catalogue';
import { Assessment } from '../../core/records/assessment';
import { RoutesSequenceService } from '../../tasks/sequence/routes-sequence.service';
import { injectHostScreen } from '../cards/host-screen';
import { backNavigation, BackNavigationPage } from '../shared/back-navigation-page';
import { Programme, ProgrammePageComponent } from '../training-session/programme-page.component';
import { taskKeysOfAddress } from '../training-session/task-keys-of-address';

/** Presents an assessment, leads through the tests still to do, and then back to home or the gym. */
@Component({
  selector: 'qrv-assessment',
  imports: [ProgrammePageComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <qrv-programme-page
      [isAssessment]="true"
      [programme]="programme()"
      [backButtonPath]="backButtonPath"
      [backButtonQueryParams]="backButtonQueryParams"
      (begin)="start()"
    />
  `,
})
export class AssessmentComponent extends BackNavigationPage {
  private readonly here = injectHostScreen();
  private readonly routesSequenceService = inject(RoutesSequenceService);
  private readonly analyticsService = inject(AnalyticsService);
  private readonly cloudLogService = inject(CloudLogService);
  private readonly translateService = inject(TranslateService);
  private readonly router = inject(Router);
  private readonly type = new AssessmentType(this.route.snapshot.url.at(-1)!.path);

  readonly assessment = toSignal(
    inject(DataService)
      .getAssessmentWithType(this.type)
      .pipe(map(([, assessment]) => this.assessmentOfAddress() ?? assessment)),
  );

  protected readonly programme = computed<Programme | undefined>(() => {
    const assessment = this.assessment();
    if (!assessment) return undefined;
    const { tasks, numberOfTasks, skills, type, description } = assessment;
    const title = this.translateService.instant(assessment.title);
    const startKey = tasks.length === numberOfTasks ? 'START_X' : 'CONTINUE_X';
    return {
      typeKey: type.key,
      title,
      numberOfGames: `${tasks.length} Tasks`,
      duration: `${2 * tasks.length} minutes`,
      description,
      skills: skills.sort(compareSkillsByName),
      startButtonTitle: this.translateService.instant(startKey, { p: title }),
    };
  });

  constructor() {
    super();
    const domService = inject(DomService);
    domService.addClassesToBody(['assessFluid']);
    domService.hideMenuBarWithAnimation();
    this.analyticsService.logShowingAssessmentWithKey(this.type.key);
    this.routesSequenceService.destroySequence();
  }

  start(): void {
    const assessment = this.assessment();
    if (!assessment) return;

    const { path, queryParams } = this.here;
    const { analyticsService, cloudLogService, router } = this;
    const { key } = this.type;
    const { numberOfTasks, tasks, taskKeys, skillsByTaskKey } = assessment;
    const destination = this.backButtonPath?.includes('home') ? '/home' : '/gym';

    cloudLogService.logUserJourney(`Starting assessment ${key}`);
    this.routesSequenceService
      .startAssessmentSequenceWithTaskKeys(
        taskKeys,
        key,
        backNavigation(path, queryParams),
        RoutesSequenceService.createSequenceEndStep([path], queryParams),
        skillsByTaskKey,
      )
      .then(
        () => {
          void router.navigate([destination], { queryParams: { comingBackFromAssessment: true } });
          cloudLogService.logUserJourney(`Finished assessment ${key}`);
          analyticsService.logAssessmentFinished(key);
        },
        () => void router.navigate([destination]),
      );
    if (tasks.length === numberOfTasks) analyticsService.logAssessmentStarted(key);
    else analyticsService.logAssessmentResumed();
    this.routesSequenceService.addToContext({ numberOfTasks });
  }

  private assessmentOfAddress(): Assessment | undefined {
    const keys = expandTaskKeys(taskKeysOfAddress(this.here.queryParams['taskKeys']));
    const tasks = entriesOf(keys);
    return tasks.length > 0 && Assessment.areTasksValidForAssessment(tasks)
      ? new Assessment(this.type, tasks, tasks.length)
      : undefined;
  }
}
