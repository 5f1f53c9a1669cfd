import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { AnalyticsService } from '../../core/analytics.service';
import { SkillScore } from '../../core/model/skills';
import { backNavigation } from './back-navigation-page';
import { SkillScoreComponent } from './skill-score.component';

/** The user's skills in the order given, each with its score. */
@Component({
  selector: 'qrv-skill-scores',
  imports: [RouterLink, SkillScoreComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @if (showTitle()) {
      <div class="yard-section">
        <h2 class="yard-title">
          {{ 'COGNITIVE_BREAKDOWN_PART_1' | translate }}
          <strong>{{ 'COGNITIVE_BREAKDOWN_PART_2' | translate }}</strong>
        </h2>
        <a
          class="yard-button yard-button--link seeAll"
          routerLink="/user-profile/skills"
          [queryParams]="wayBack"
          (click)="analyticsLogClickWithName('seeAllSkills')"
          >{{ 'SEE_ALL_SKILLS' | translate }}</a
        >
      </div>
    }
    <div class="skills">
      @for (skillScore of skillScores(); track skillScore.skill.key) {
        <qrv-skill-score [skillScore]="skillScore" />
      }
    </div>
  `,
  styles: `
    :host {
      display: block;
    }
    .yard-section {
      margin-top: -8px;
    }
    .seeAll {
      display: none;
    }
    @media (min-width: 1124px) {
      :host-context(body.desktop) .seeAll {
        display: inline-flex;
      }
    }
    .skills {
      display: grid;
      grid-template-columns: repeat(auto-fill, minmax(min(100%, 18rem), 1fr));
      gap: var(--yard-4) var(--yard-8);
    }
  `,
})
export class SkillScoresComponent {
  readonly skillScores = input.required<readonly SkillScore[]>();
  /** The page that shows every skill has a title of its own, and needs no link to itself. */
  readonly showTitle = input(true);

  protected readonly wayBack = backNavigation('user-profile');

  private readonly analyticsService = inject(AnalyticsService);

  protected analyticsLogClickWithName(name: string): void {
    this.analyticsService.logClickWithName(name);
  }
}
