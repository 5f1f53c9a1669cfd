import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { map } from 'rxjs';
import { compareByScore, unmeasuredSkills } from '../../core/model/skills';
import { DataService } from '../../data/data.service';
import { UserStats } from '../../core/records/user-stats';
import { CarouselComponent } from '../shared/carousel.component';
import { SkillScoresComponent } from '../shared/skill-scores.component';
import { AreaGraphComponent } from './area-graph.component';
import { AreaScoresComponent } from './area-scores.component';
import { CognitiveAgeComponent } from './cognitive-age.component';
import { ScoreComparisonComponent } from './score-comparison.component';
import { ScoreSummaryComponent } from './score-summary.component';
import { WeeklyStreakComponent } from './weekly-streak.component';

/** All that the scoring server tells of the user. */
@Component({
  selector: 'qrv-full-profile',
  imports: [
    AreaGraphComponent,
    AreaScoresComponent,
    CarouselComponent,
    CognitiveAgeComponent,
    ScoreComparisonComponent,
    ScoreSummaryComponent,
    SkillScoresComponent,
    WeeklyStreakComponent,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @let stats = userStats();
    <div class="widgets">
      <qrv-weekly-streak class="yard-card" />
      <qrv-cognitive-age class="yard-card" [age]="stats.age" [cognitiveAge]="stats.cognitiveAge" />
      <qrv-score-summary
        class="yard-card"
        [latestScore]="stats.latestScore"
        [numberOfSessions]="stats.numberOfSessions"
        [destressedMinutes]="destressedMinutes()"
      />
      @if (isScoreComparisonVisible()) {
        <qrv-score-comparison
          class="wide"
          [ageGroupScore]="stats.ageGroupScore"
          [genderGroupScore]="stats.genderGroupScore"
          [allUsersScore]="stats.allUsersScore"
        />
      }
      <div class="yard-card wide">
        <qrv-carousel>
          <qrv-area-graph [areaScores]="stats.areaScores" />
          <qrv-area-scores [areaScores]="stats.areaScores" />
        </qrv-carousel>
      </div>
      <qrv-skill-scores class="yard-card wide" [skillScores]="skillScores()" />
    </div>
  `,
  styles: `
    :host {
      display: block;
      container-type: inline-size;
    }
    .widgets {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--yard-4);
    }
    @container (min-width: 40rem) {
      .widgets {
        grid-template-columns: repeat(2, minmax(0, 1fr));
      }
      qrv-cognitive-age {
        grid-row: span 2;
      }
      .wide {
        grid-column: span 2;
      }
    }
  `,
})
export class FullProfileComponent {
  private readonly delivered = toSignal(
    inject(DataService)
      .getUserStats()
      .pipe(map(([, stats]) => stats)),
  );

  readonly userStats = computed(() => this.delivered() ?? UserStats.initDefault());
  /** Every skill has its place from the beginning. */
  readonly skillScores = computed(() =>
    [...(this.delivered()?.skillScores ?? unmeasuredSkills)].sort(compareByScore),
  );
  readonly destressedMinutes = computed(() => Math.floor(this.userStats().timeInSpa / 60));
  readonly isScoreComparisonVisible = computed(() => {
    const { ageGroupScore, genderGroupScore, allUsersScore } = this.userStats();
    return [ageGroupScore, genderGroupScore, allUsersScore].some(Number.isFinite);
  });
}
