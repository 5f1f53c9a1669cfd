import { ChangeDetectionStrategy, Component, inject, input, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { RouterLink } from '@angular/router';
import { TranslateService } from '@ngx-translate/core';
import { AnalyticsService } from '../../core/analytics.service';
import { TrainingSessionType } from '../../core/model/programmes';
import { DataService } from '../../data/data.service';
import { TrainingSession } from '../../core/records/training-session';
import { backNavigation } from '../shared/back-navigation-page';
import { sortedByText } from './by-text';
import { CardsComponent } from './cards.component';
import { FirstProgrammeComponent } from './first-programme.component';
import { injectHostScreen } from './host-screen';
import { TrainingSessionCardComponent } from './training-session-card.component';

const areaTypes = [
  TrainingSessionType.solvaroFocus,
  TrainingSessionType.solvaroMemory,
  TrainingSessionType.solvaroAccuracy,
  TrainingSessionType.solvaroCoordination,
  TrainingSessionType.solvaroPerception,
];

/** The programmes of the five areas by name; in the gym the user's own programme stands before them. */
@Component({
  selector: 'qrv-training-sessions-home',
  imports: [CardsComponent, FirstProgrammeComponent, RouterLink, TrainingSessionCardComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <qrv-cards [class.widthTrainingSessions]="isVertical()" [isVertical]="isVertical()">
      @if (isVertical()) {
        <qrv-first-programme />
      }
      @for (type of types; track type.key) {
        <div class="componentCarr">
          @if (trainingSessions().get(type.key); as trainingSession) {
            <a
              class="yard-card-link"
              [routerLink]="['/training-session', type.key]"
              [queryParams]="queryParamsForTrainingSessionCard"
              (click)="logClick(type)"
            >
              <qrv-training-session-card
                [trainingSession]="trainingSession"
                [isVertical]="isVertical()"
              />
            </a>
          }
        </div>
      }
    </qrv-cards>
  `,
  styles: `
    :host {
      display: block;
    }
    /* The place of a programme that is on its way. */
    .componentCarr {
      min-height: var(--place, 160px);
      border-radius: var(--yard-r-l);
    }
    .componentCarr:empty {
      background: var(--yard-sunk);
      opacity: 0.5;
    }
    qrv-cards:not(.widthTrainingSessions) {
      /* Five share a wide row; a narrow one scrolls. */
      --card-gap: var(--yard-3);
      --place: 240px;
      --card: max(9.875rem, (100% - 4 * var(--card-gap)) / 5);
    }
    @media (min-width: 1024px) {
      qrv-cards:not(.widthTrainingSessions) {
        --card-gap: var(--yard-4);
      }
    }
  `,
})
export class TrainingSessionsHomeComponent {
  readonly isVertical = input(true);

  readonly trainingSessions = signal<ReadonlyMap<string, TrainingSession>>(new Map());

  private readonly analyticsService = inject(AnalyticsService);
  private readonly translateService = inject(TranslateService);

  protected readonly queryParamsForTrainingSessionCard = backNavigation(injectHostScreen().path);
  protected readonly types = sortedByText(areaTypes, ({ key }) =>
    this.translateService.instant(`TRAINING_NAME_${key}`),
  );

  constructor() {
    const dataService = inject(DataService);
    // The personal programme has a card of its own: asking for it brings it onto the device.
    for (const type of [TrainingSessionType.personalized, ...areaTypes]) {
      dataService
        .getTrainingSessionWithType(type)
        .pipe(takeUntilDestroyed())
        .subscribe(([, session]) =>
          this.trainingSessions.update((sessions) => new Map(sessions).set(type.key, session)),
        );
    }
  }

  protected logClick(type: TrainingSessionType): void {
    this.analyticsService.logClickWithName(`goTrain_${type.key}`);
  }
}
