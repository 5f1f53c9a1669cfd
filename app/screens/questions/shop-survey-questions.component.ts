import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { AnalyticsService } from '../../core/analytics.service';
import { DomService } from '../../core/page/dom.service';
import { MainSectionService } from '../main-tab/main-section.service';
import { BackNavigationPage } from '../shared/back-navigation-page';
import { WordMarkComponent } from '../shared/word-mark.component';
import { QuestionPageComponent } from './question-page.component';

/** Asks the one question of the shop, and leads back to the tab that the user had opened. */
@Component({
  selector: 'qrv-shop-survey-questions',
  imports: [QuestionPageComponent, TranslatePipe, WordMarkComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <qrv-question-page [question]="questionKey | translate">
      <qrv-word-mark picture />
      <!-- Neither answer stands out. -->
      <button type="button" class="yard-button yard-button--second" (click)="answerQuestion('YES')">
        {{ 'QUESTION_ANSWER_YES' | translate }}
      </button>
      <button type="button" class="yard-button yard-button--second" (click)="answerQuestion('NO')">
        {{ 'QUESTION_ANSWER_NO' | translate }}
      </button>
    </qrv-question-page>
  `,
  styles: `
    qrv-word-mark {
      margin-bottom: var(--yard-6);
      font-size: 1.25rem;
    }
  `,
})
export class ShopSurveyQuestionsComponent extends BackNavigationPage {
  protected readonly questionKey = MainSectionService.businessQuestion1Key;

  private readonly analyticsService = inject(AnalyticsService);
  private readonly mainSectionService = inject(MainSectionService);
  private readonly router = inject(Router);

  constructor() {
    super();
    inject(DomService).hideMenuBarWithAnimation();
  }

  answerQuestion(answer: 'YES' | 'NO'): void {
    this.analyticsService.logBusinessQuestion1Answered(answer);
    const { questionKey } = this;
    this.mainSectionService.setAnswerForBusinessQuestion({
      questionKey,
      selectedOptionKey: answer,
    });
    // The way back is a whole address, its query values included.
    void this.router.navigateByUrl(this.backButtonPath ?? '/');
  }
}
