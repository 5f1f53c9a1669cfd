import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TrainingSession } from '../../core/records/training-session';
import { IconComponent } from '../../elements/icon.component';
import { injectTitleLevel } from './host-screen';
import { areaOfProgramme } from './programme-area';

/** The programme of one area, with its flower: at the side in a column, on top in a row. */
@Component({
  selector: 'qrv-training-session-card',
  imports: [IconComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <div class="yard-card" [class]="cardClasses()">
      <img [src]="'assets/images/flower-' + area() + '.svg'" alt="" />
      <div>
        <h3 class="yard-card-title" [attr.aria-level]="titleLevel">
          {{ 'TRAINING_NAME_' + typeKey() | translate }}
        </h3>
        <ul class="yard-facts">
          <li>
            <qrv-icon name="puzzle-piece" [size]="20" />{{ 'X_GAMES' | translate: { count: 3 } }}
          </li>
          <li><qrv-icon name="clock" [size]="20" />{{ 'X_MINUTES' | translate: { count: 10 } }}</li>
          <li>
            <qrv-icon name="chart-donut" [size]="20" />{{ 'PERSONALISED_RESULTS' | translate }}
          </li>
        </ul>
      </div>
    </div>
  `,
  styles: `
    :host {
      display: block;
      height: 100%;
    }
    .yard-card {
      display: flex;
      flex-direction: row-reverse;
      align-items: center;
      justify-content: space-between;
      height: 100%;
      padding: 16px 12px 16px 20px;
    }
    img {
      /* Gives way to the words of large text. */
      min-width: 0;
      width: 128px;
      height: 128px;
    }
    .yard-card > div {
      flex: 1;
    }
    .trainHSBox {
      flex-direction: column;
      align-items: stretch;
      justify-content: start;
      padding: 10px 16px 16px;
    }
    .trainHSBox img {
      flex: none;
      align-self: center;
      width: 104px;
      height: 104px;
      margin-bottom: 4px;
    }
  `,
})
export class TrainingSessionCardComponent {
  readonly trainingSession = input.required<TrainingSession>();
  readonly isVertical = input(true);

  protected readonly titleLevel = injectTitleLevel();
  protected readonly typeKey = computed(() => this.trainingSession().type.key);
  protected readonly area = computed(() => areaOfProgramme(this.typeKey()));
  protected readonly cardClasses = computed(
    () =>
      `trainingSessionOne_${this.typeKey()} yard-card--${this.area()}` +
      (this.isVertical() ? '' : ' trainHSBox'),
  );
}
