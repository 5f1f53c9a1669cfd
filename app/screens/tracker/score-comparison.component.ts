import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { MobileDeviceService } from '../../core/device/mobile-device.service';
import { CardsComponent } from '../cards/cards.component';
import { CarouselComponent } from '../shared/carousel.component';
import { ComparedScoreComponent } from './compared-score.component';

/** One dial for each group that has a score: a row of them in browsers, one at a time on devices. */
@Component({
  selector: 'qrv-score-comparison',
  imports: [CardsComponent, CarouselComponent, ComparedScoreComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @if (isDesktop) {
      <qrv-cards
        [isVertical]="false"
        [label]="'SCORE_COMPARED_TO_SUBTITLE' | translate"
        [style.--count]="groups().length"
      >
        @for (group of groups(); track group.name) {
          <qrv-compared-score class="yard-card" [group]="group.name" [score]="group.score" />
        }
      </qrv-cards>
    } @else {
      <div class="yard-card">
        <qrv-carousel>
          @for (group of groups(); track group.name) {
            <qrv-compared-score [group]="group.name" [score]="group.score" />
          }
        </qrv-carousel>
      </div>
    }
  `,
  styles: `
    :host {
      display: block;
    }
    qrv-cards {
      --card-gap: var(--yard-4);
      --card: max(min(85%, 12rem), (100% - (var(--count) - 1) * var(--card-gap)) / var(--count));
    }
  `,
})
export class ScoreComparisonComponent {
  readonly ageGroupScore = input<number>();
  readonly genderGroupScore = input<number>();
  readonly allUsersScore = input<number>();

  protected readonly isDesktop = !inject(MobileDeviceService).isDevice;
  protected readonly groups = computed(() =>
    [
      { name: 'SCORE_COMPARED_TO_AGE_GROUP', score: this.ageGroupScore() },
      { name: 'SCORE_COMPARED_TO_GENDER_GROUP', score: this.genderGroupScore() },
      { name: 'SCORE_COMPARED_TO_WORLD', score: this.allUsersScore() },
    ].flatMap(({ name, score }) => (score === undefined ? [] : [{ name, score }])),
  );
}
