import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { StyleOverride } from '../../../core/model/style-override';
import { RoutesSequenceService } from '../../../tasks/sequence/routes-sequence.service';
import { BackNavigationPage } from '../../shared/back-navigation-page';
import { SequenceBarComponent } from '../registration/sequence-bar.component';
import { LegalDocument } from './legal-documents';
import { LegalTextComponent } from './legal-text.component';

/**
 * A legal text that can be accepted: as a step of a sequence, or with `ignoreSequence` in the address
 * as a side page that leads back to the step it was opened from.
 */
@Component({
  selector: 'qrv-legal-acceptance',
  imports: [LegalTextComponent, SequenceBarComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <qrv-legal-text #text [document]="document()" [style]="dark" [showNavigationBar]="false">
      <qrv-sequence-bar
        bar
        [isPartOfSequence]="!ignoreSequence && !updatingUserData"
        [showsStep]="false"
        [title]="document().titleKey | translate"
        [scrollable]="text.scrollable()?.nativeElement"
      />
      <div class="yard-footer" buttons>
        <div class="yard-actions">
          <button type="button" class="yard-button" (click)="accept()">
            {{ document().acceptKey | translate }}
          </button>
        </div>
      </div>
    </qrv-legal-text>
  `,
})
export class LegalAcceptanceComponent extends BackNavigationPage {
  readonly document = input.required<LegalDocument>();

  readonly updatingUserData = this.route.snapshot.queryParams['updatingUserData'] === 'true';
  readonly ignoreSequence = this.route.snapshot.queryParams['ignoreSequence'] === 'true';
  protected readonly dark = StyleOverride.dark;

  private readonly router = inject(Router);
  private readonly routesSequenceService = inject(RoutesSequenceService);

  accept(): void {
    if (!this.routesSequenceService.isRunningSequence) {
      void this.router.navigate(['/authentication']);
      return;
    }
    this.routesSequenceService.addToContext({ [this.document().consent]: true });
    if (!this.ignoreSequence) {
      void this.routesSequenceService.proceedToNextStep();
      return;
    }
    void this.router.navigate([this.backButtonPath], { queryParams: this.backButtonQueryParams });
  }
}
