import { ChangeDetectionStrategy, Component } from '@angular/core';
import { StyleOverride } from '../../../core/model/style-override';
import { LegalAcceptanceComponent } from './legal-acceptance.component';
import { privacyNotice, termsOfUse } from './legal-documents';
import { LegalTextComponent } from './legal-text.component';

// The pages of the two legal texts: to read, to accept, and to open from outside the app.

@Component({
  selector: 'qrv-privacy-policy',
  imports: [LegalTextComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `<qrv-legal-text [document]="document" />`,
})
export class PrivacyPolicyComponent {
  protected readonly document = privacyNotice;
}

@Component({
  selector: 'qrv-terms-and-conditions',
  imports: [LegalTextComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `<qrv-legal-text [document]="document" />`,
})
export class TermsAndConditionsComponent {
  protected readonly document = termsOfUse;
}

@Component({
  selector: 'qrv-accept-privacy-policy',
  imports: [LegalAcceptanceComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `<qrv-legal-acceptance [document]="document" />`,
})
export class AcceptPrivacyPolicyComponent {
  protected readonly document = privacyNotice;
}

@Component({
  selector: 'qrv-accept-terms-and-conditions',
  imports: [LegalAcceptanceComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `<qrv-legal-acceptance [document]="document" />`,
})
export class AcceptTermsAndConditionsComponent {
  protected readonly document = termsOfUse;
}

@Component({
  selector: 'qrv-public-privacy-policy',
  imports: [LegalTextComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `<qrv-legal-text [document]="document" [style]="dark" [showNavigationBar]="false" />`,
})
export class PublicPrivacyPolicyComponent {
  protected readonly document = privacyNotice;
  protected readonly dark = StyleOverride.dark;
}

@Component({
  selector: 'qrv-public-terms-and-conditions',
  imports: [LegalTextComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `<qrv-legal-text [document]="document" [style]="dark" [showNavigationBar]="false" />`,
})
export class PublicTermsAndConditionsComponent {
  protected readonly document = termsOfUse;
  protected readonly dark = StyleOverride.dark;
}
