import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Assessment } from '../../core/records/assessment';
import { IconComponent } from '../../elements/icon.component';

/** The initial assessment, to start or to go on with. */
@Component({
  selector: 'qrv-assessment-card',
  imports: [IconComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <div class="yard-card on-teal" [class]="'trainingSessionOne_' + assessment().type.key">
      @if (hasUserStartedAssessment()) {
        <h2 class="yard-title">{{ 'ASSESSMENT_CARD_CONTINUE' | translate }}</h2>
        <div class="yard-steps" aria-hidden="true">
          @for (isDone of markers(); track $index) {
            <span
              [class]="
                isDone ? 'done taskMarkerBackgroundBarSelected' : 'taskMarkerBackgroundBarNormal'
              "
            ></span>
          }
        </div>
        <p
          class="yard-small"
          [textContent]="
            'X_ASSESSMENT_GAMES_COMPLETE'
              | translate: { i: completedTasks(), count: assessment().numberOfTasks }
          "
        ></p>
      } @else {
        <h2 class="yard-title">{{ 'ASSESSMENT_CARD_START' | translate }}</h2>
        <ul class="yard-facts">
          <li>
            <qrv-icon name="puzzle-piece" [size]="20" />
            {{ 'X_ASSESSMENT_GAMES' | translate: { count: assessment().tasks.length } }}
          </li>
          <li>
            <qrv-icon name="clock" [size]="20" />
            {{ 'X-Y_MINUTES' | translate: { p1: 10, p2: 12 } }}
          </li>
        </ul>
      }
    </div>
  `,
  styles: `
    .yard-steps {
      /* Ends before the flowers. */
      max-width: min(420px, 100% - 106px);
      margin: var(--yard-4) 0 var(--yard-2);
    }
    .yard-facts qrv-icon {
      color: var(--yard-coral-light);
    }
  `,
  styleUrl: './personal-card.css',
})
export class AssessmentCardComponent {
  readonly assessment = input.required<Assessment>();

  readonly completedTasks = computed(
    () => this.assessment().numberOfTasks - this.assessment().tasks.length,
  );
  readonly hasUserStartedAssessment = computed(() => this.completedTasks() !== 0);
  protected readonly markers = computed(() =>
    Array.from({ length: this.assessment().numberOfTasks }, (_, i) => i < this.completedTasks()),
  );
}
