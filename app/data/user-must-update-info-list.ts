export type UserInfo = 'acceptTermsAndConditions' | 'acceptPrivacyPolicy' | 'birthday' | 'gender';

/** The details that the user still has to give. */
export class UserMustUpdateInfoList {
  entries: UserInfo[] = [];

  init(): void {
    this.entries = [];
  }
}
