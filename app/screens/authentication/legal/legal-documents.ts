/** What tells the pages of one legal text from those of the other. */
export interface LegalDocument {
  readonly titleKey: string;
  readonly textKey: string;
  readonly acceptKey: string;
  /** Where the registration keeps the consent. */
  readonly consent: 'acceptPrivacyPolicy' | 'acceptTermsAndConditions';
}

export const privacyNotice: LegalDocument = {
  titleKey: 'PRIVACY_POLICY',
  textKey: 'PRIVACY_POLICY_TEXT',
  acceptKey: 'PRIVACY_POLICY_ACCEPT',
  consent: 'acceptPrivacyPolicy',
};

export const termsOfUse: LegalDocument = {
  titleKey: 'TERMS_CONDITIONS',
  textKey: 'TERMS_CONDITIONS_TEXT',
  acceptKey: 'TERMS_CONDITIONS_ACCEPT',
  consent: 'acceptTermsAndConditions',
};
