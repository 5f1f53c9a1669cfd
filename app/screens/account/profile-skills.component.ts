import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { compareByScore, SkillScore, unmeasuredSkills } from '../../core/model/skills';
import { StyleOverride } from '../../core/model/style-override';
import { DataService } from '../../data/data.service';
import { readPagePresentation } from '../authentication/shared/page-presentation';
import { BackNavigationPage } from '../shared/back-navigation-page';
import { NavigationBarComponent, NavigationBarStyle } from '../shared/navigation-bar.component';
import { SkillScoresComponent } from '../shared/skill-scores.component';

/** The user's score in every skill, best first. */
@Component({
  selector: 'qrv-profile-skills',
  imports: [NavigationBarComponent, SkillScoresComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <div class="yard-screen" [class.on-teal]="isDark">
      <qrv-navigation-bar
        [style]="isDark ? barStyle.dark : barStyle.light"
        [isVisible]="canGoBack"
        [destinationLink]="[backButtonPath]"
        [queryParams]="backButtonQueryParams"
        [backButtonText]="backButtonText"
        [title]="'COGNITIVE_BREAKDOWN' | translate"
        [scrollable]="board"
      />
      <div #board class="yard-board" tabindex="0">
        <div class="skills">
          <h1 class="yard-display">{{ 'COGNITIVE_BREAKDOWN' | translate }}</h1>
          <qrv-skill-scores class="yard-card" [showTitle]="false" [skillScores]="skillScores()" />
        </div>
      </div>
    </div>
  `,
  styles: `
    .skills {
      display: grid;
      gap: var(--yard-4);
      max-width: 560px;
      margin-inline: auto;
    }
  `,
})
export class ProfileSkillsComponent extends BackNavigationPage {
  /** Every skill has its place from the beginning. */
  readonly skillScores = signal<readonly SkillScore[]>(unmeasuredSkills);

  private readonly presentation = readPagePresentation(this.route.snapshot.queryParams);
  protected readonly isDark = this.presentation.styleOverride === StyleOverride.dark;
  protected readonly backButtonText = this.presentation.showBackButtonText ? 'Back' : '';
  protected readonly barStyle = NavigationBarStyle;

  constructor() {
    super();
    inject(DataService)
      .getUserStats()
      .pipe(takeUntilDestroyed())
      .subscribe({
        next: ([, { skillScores }]) => {
          if (skillScores.length) this.skillScores.set([...skillScores].sort(compareByScore));
        },
        error: (error: unknown) => console.error('The skills could not be loaded', error),
      });
  }
}
