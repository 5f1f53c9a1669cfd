import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { SkillScore } from '../../core/model/skills';

/** One skill's bar, with the score under the end of its filled part. */
@Component({
  selector: 'qrv-skill-score',
  imports: [TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <div
      class="name"
      [textContent]="isLoading() ? '------------' : (skillScore().skill.key | translate)"
    ></div>
    <div class="bar" [class.yard-waiting]="isLoading()">
      <div class="fill" [style.max-width]="overlayWidth()"></div>
    </div>
    <div class="score">
      <span [style.width]="overlayWidth()"></span>
      <strong translate="no">{{ isLoading() ? '---' : skillScore().score }}</strong>
    </div>
  `,
  styleUrl: './skill-score.component.css',
  host: { '[class.loading]': 'isLoading()' },
})
export class SkillScoreComponent {
  readonly skillScore = input.required<SkillScore>();

  /** A record without a number is still on its way. */
  readonly isLoading = computed(() => !Number.isFinite(this.skillScore().score));
  readonly overlayWidth = computed(() =>
    this.isLoading()
      ? '0%'
      : `${Math.ceil((this.skillScore().score / SkillScore.maximumScore) * 100)}%`,
  );
}
