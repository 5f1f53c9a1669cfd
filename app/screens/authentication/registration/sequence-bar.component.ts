import { ChangeDetectionStrategy, Component, OnInit, inject, input } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { RoutesSequenceService } from '../../../tasks/sequence/routes-sequence.service';
import { BackNavigationPage } from '../../shared/back-navigation-page';
import { NavigationBarComponent, NavigationBarStyle } from '../../shared/navigation-bar.component';

/** Bar of a screen that is a step of a sequence: the way back leads through the sequence. */
@Component({
  selector: 'qrv-sequence-bar',
  imports: [NavigationBarComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <qrv-navigation-bar
      [style]="barStyle"
      [isVisible]="canGoBack"
      [destinationLink]="[backButtonPath]"
      [queryParams]="backButtonQueryParams"
      [title]="title()"
      [backButtonText]="showsStep() ? ('STEP_X_OF_Y' | translate: step) : undefined"
      [scrollable]="scrollable()"
      (goBack)="returnToLastStep()"
    />
  `,
})
export class SequenceBarComponent extends BackNavigationPage implements OnInit {
  /** False for a screen that has its own way back, or none, although a sequence runs. */
  readonly isPartOfSequence = input(true);
  /** "Step 2 of 4" in place of "Back". */
  readonly showsStep = input(true);
  readonly title = input<string>();
  readonly scrollable = input<HTMLElement>();

  private readonly router = inject(Router);
  private readonly routesSequenceService = inject(RoutesSequenceService);

  protected readonly barStyle = NavigationBarStyle.dark;
  protected readonly step = {
    x: this.routesSequenceService.indexOfCurrentStep + 1,
    y: this.routesSequenceService.numberOfSteps,
  };

  override ngOnInit(): void {
    super.ngOnInit();
    if (!this.routesSequenceService.isRunningSequence || !this.isPartOfSequence()) return;

    this.canGoBack = true;
    this.backButtonPath = undefined;
  }

  protected returnToLastStep(): void {
    if (this.routesSequenceService.isRunningSequence) void this.routesSequenceService.goBack();
    else void this.router.navigate(['/authentication']);
  }
}
