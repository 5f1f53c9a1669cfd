import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconComponent } from '../../elements/icon.component';

/** The programme that mixes games for all areas. */
@Component({
  selector: 'qrv-personalized-training-session-card',
  imports: [IconComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <div class="yard-card yard-card--dark trainingSessionOne_NORMAL">
      <h2 class="yard-title">{{ 'TRAINING_NORMAL_CARD_START' | translate }}</h2>
      <ul class="yard-facts">
        <li>
          <qrv-icon name="sparkle" [size]="20" />{{ 'TRAINING_NORMAL_CARD_SUBTITLE' | translate }}
        </li>
        <li>
          <qrv-icon name="puzzle-piece" [size]="20" />{{ 'X_GAMES' | translate: { count: 3 } }}
        </li>
        <li><qrv-icon name="clock" [size]="20" />{{ 'X_MINUTES' | translate: { count: 10 } }}</li>
      </ul>
    </div>
  `,
  styleUrl: './personal-card.css',
})
export class PersonalizedTrainingSessionCardComponent {}
