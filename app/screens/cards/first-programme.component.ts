import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { RouterLink } from '@angular/router';
import { map } from 'rxjs';
import { AnalyticsService } from '../../core/analytics.service';
import { AssessmentType, TrainingSessionType } from '../../core/model/programmes';
import { DataService } from '../../data/data.service';
import { UserSessionService } from '../../data/user-session.service';
import { backNavigation } from '../shared/back-navigation-page';
import { AssessmentCardComponent } from './assessment-card.component';
import { injectHostScreen } from './host-screen';
import { PersonalizedTrainingSessionCardComponent } from './personalized-training-session-card.component';

/** What a user does first: the initial assessment, and from then on the personal programme. */
@Component({
  selector: 'qrv-first-programme',
  imports: [AssessmentCardComponent, PersonalizedTrainingSessionCardComponent, RouterLink],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @if (!shouldShowAssessment) {
      <a
        class="yard-card-link"
        [routerLink]="['/training-session', personalized.key]"
        [queryParams]="wayBack"
        (click)="logClick('GoPersonalizedTraining')"
      >
        <qrv-personalized-training-session-card />
      </a>
    } @else if (assessment(); as assessment) {
      <a
        class="yard-card-link"
        [routerLink]="['/assessment', assessment.type.key]"
        [queryParams]="wayBack"
        (click)="logClick('GoAssessment')"
      >
        <qrv-assessment-card [assessment]="assessment" />
      </a>
    }
  `,
  styles: `
    :host {
      display: block;
      min-height: 222px;
      border-radius: var(--yard-r-l);
    }
    :host(:empty) {
      background: var(--yard-sunk);
      opacity: 0.5;
    }
  `,
})
export class FirstProgrammeComponent {
  protected readonly personalized = TrainingSessionType.personalized;

  private readonly host = injectHostScreen();
  private readonly analyticsService = inject(AnalyticsService);
  private readonly userSessionService = inject(UserSessionService);

  protected readonly wayBack = backNavigation(this.host.path);
  protected readonly assessment = toSignal(
    inject(DataService)
      .getAssessmentWithType(AssessmentType.initial)
      .pipe(map(([, assessment]) => assessment)),
  );

  get shouldShowAssessment(): boolean {
    const { hasFinishedInitialAssessment, hasFinishedInitialAssessmentInDevice } =
      this.userSessionService;
    return !hasFinishedInitialAssessment && !hasFinishedInitialAssessmentInDevice;
  }

  protected logClick(name: string): void {
    this.analyticsService.logClickWithName(this.host.path + name);
  }
}
