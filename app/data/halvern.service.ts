import { inject, Injectable } from '@angular/core';
import { MobileDeviceService } from '../core/device/mobile-device.service';
import { DevicePlatform } from '../core/model/device-platform';
import { SETTINGS } from '../core/settings';
import {
  AccessTokenService,
  halvernAccessTokenRequired,
  renewalPath,
} from './access-token.service';
import { CurrentUser } from './current-user';
import { AppHttp, AppRequest } from './http/app-http.service';
import { toldError, unexpectedAnswer } from './http/error-record';
import { userApiUrl } from './http/server-urls';
import { originOf, platformOf } from './origin';

export interface StatsFlags {
  statsAllowed?: boolean;
  finishedAssessment?: boolean;
}

export interface AccountRecord {
  id: string;
  flags: StatsFlags;
  isEmailValidated: boolean;
  accessToken: string;
  /** "YYYY-MM-DD" */
  registrationDate: string;
}

export interface LoginRecord extends AccountRecord {
  needsToAcceptTermsAndConditions?: boolean;
  needsToAcceptPrivacyPolicy?: boolean;
  optInApproval?: boolean;
  configuration: Record<string, unknown>;
}

export interface UserDetails {
  id: string;
  firstName: string;
  lastName: string;
  emailId: string;
  Gender: string;
  /** "YYYY-MM-DD" */
  dob: string;
}

export interface NonPersonalUserDetails {
  id?: string | number;
  createdAt?: string;
  statsAllowedFlags?: StatsFlags;
  configuration?: Record<string, unknown>;
}

export interface ChangedUserDetails {
  email: string;
  firstName: string;
  lastName: string;
  dob: string;
  gender: string;
  locale: string;
}

export interface SomeUserDetails {
  acceptPrivacyPolicy?: boolean;
  acceptTermsAndConditions?: boolean;
  birthday?: string;
  gender?: string;
}

type Fields = Record<string, unknown>;

/**
 * The client of the user-account API. Each operation sends its request at the call, whether or not
 * anyone reads the outcome, and fails with an `ErrorRecord`. Bodies and answers hold passwords,
 * tokens and personal data: none of them may reach a log.
 */
@Injectable({ providedIn: 'root' })
export class HalvernService {
  private readonly http = inject(AppHttp);
  private readonly settings = inject(SETTINGS);
  private readonly accessToken = inject(AccessTokenService);
  private readonly user = inject(CurrentUser);
  private readonly device = inject(MobileDeviceService);

  authenticateWithEmail(email: string, password: string): Promise<LoginRecord | undefined> {
    const body = { emailId: email, password };
    return this.ask('POST', 'user/login', { body }, toLoginRecord);
  }

  createAccountWithContextObject(
    context: Fields,
    platform: DevicePlatform,
  ): Promise<AccountRecord | undefined> {
    const { email, firstName, lastName, password, birthday, gender, locale } = context;
    if (typeof birthday !== 'string') {
      console.warn(
        'WARNING: unsupported configuration, birthday should be a string with the format YYYY-MM-DD',
      );
    }
    const body = {
      id: 0,
      emailId: email,
      firstName,
      lastName,
      password,
      dob: birthday,
      Gender: gender,
      locale,
      optInApproval: context.optInApproval,
      origin: originOf(platform),
      alreadyInShopify: context.alreadyInShopify === true,
    };
    return this.ask('POST', 'user', { body }, toAccountRecord);
  }

  isEmailFree(email: string): Promise<boolean> {
    const body = { emailId: email };
    return this.ask(
      'POST',
      'user/is-email-free',
      { body },
      ({ isFreeMail }) => isFreeMail === true,
    );
  }

  saveUserConfigurationValues(values: Fields): Promise<boolean> {
    const body = { configuration: values };
    return this.askAsUser('POST', 'user-configuration', body, ({ success }) => success === true);
  }

  isValidatedEmail(): Promise<boolean> {
    return this.askAsUser(
      'GET',
      'user/is-validated-email',
      undefined,
      ({ emailValidated }) => emailValidated === true,
    );
  }

  getUserDetails(): Promise<UserDetails | false> {
    return this.askAsUser('GET', 'user', undefined, (answer) =>
      answer.id ? (answer as unknown as UserDetails) : false,
    );
  }

  getNonPersonalUserDetails(): Promise<NonPersonalUserDetails> {
    const userId = this.user.id;
    return this.askAsUser('GET', renewalPath, undefined, ({ accessToken, ...details }) => {
      this.accessToken.takeRenewed(accessToken, userId);
      return details;
    });
  }

  updateUserDetails(details: ChangedUserDetails): Promise<string | number> {
    const { email, firstName, lastName, dob, gender, locale } = details;
    const body = { emailId: email, firstName, lastName, dob, Gender: gender, locale };
    return this.askAsUser('PUT', 'user', body, userIdIn);
  }

  /** Changes only what is given. */
  updateUserSomeDetails(values: SomeUserDetails): Promise<string | number> {
    const { acceptPrivacyPolicy, acceptTermsAndConditions, birthday, gender } = values;
    const body = {
      someDetails: true,
      acceptPrivacyPolicy,
      acceptTermsAndConditions,
      dob: birthday,
      Gender: gender,
    };
    return this.askAsUser('PUT', 'user', body, userIdIn);
  }

  updateUserPassword(oldPassword: string, newPassword: string): Promise<string | number> {
    const body = { old_password: oldPassword, new_password: newPassword };
    return this.askAsUser('PUT', 'user/password', body, userIdIn);
  }

  removeUserAccount(): Promise<boolean> {
    return this.askAsUser('DELETE', 'user', undefined, ({ id }) => Boolean(id));
  }

  /** A refused token needs no renewal here: the session is over either way. */
  logout(accessToken: string): Promise<void> {
    const headers = { Authorization: `Bearer ${accessToken}` };
    return this.ask('POST', 'user/logout', { headers }, () => undefined);
  }

  /** Gives the id of a new session at the scoring server. */
  authenticateForScoringServer(): Promise<string> {
    return this.askAsUser('POST', 'user/quorvane-auth', undefined, ({ sessionId }) => {
      if (typeof sessionId !== 'string') throw unexpectedAnswer();
      return sessionId;
    });
  }

  addToEventCount(name: string, amount = 1): Promise<void> {
    return this.askAsUser('POST', 'user/event-count', { name, amount }, () => undefined);
  }

  registerDeviceToken(deviceToken: string): Promise<void> {
    const body = { deviceToken, platform: originOf(platformOf(this.device)) };
    return this.askAsUser('PUT', 'user/device-token', body, () => undefined);
  }

  deleteDeviceToken(): Promise<void> {
    return this.askAsUser('DELETE', 'user/device-token', undefined, () => undefined);
  }

  private askAsUser<T>(
    method: AppRequest['method'],
    path: string,
    body: Fields | undefined,
    read: (answer: Fields) => T,
  ): Promise<T> {
    return this.ask(method, path, { body, headers: { [halvernAccessTokenRequired]: '' } }, read);
  }

  private ask<T>(
    method: AppRequest['method'],
    path: string,
    request: Pick<AppRequest, 'body' | 'headers'>,
    read: (answer: Fields) => T,
  ): Promise<T> {
    const url = userApiUrl(this.settings, path);
    const outcome = this.http
      .request<Fields | undefined>({ method, url, ...request })
      .then((answer) => {
        const failure = toldError(answer, 200, 'OK');
        if (failure) throw failure;
        return read(answer ?? {});
      });
    outcome.catch(() => undefined); // Many callers don't wait for the outcome.
    return outcome;
  }
}

function toLoginRecord(answer: Fields): LoginRecord | undefined {
  const { id, statsAllowedFlags: flags } = answer;
  if (!id || typeof flags !== 'object' || flags === null) return undefined;

  return {
    id: String(id),
    flags,
    isEmailValidated: answer.isEmailValidated === true,
    needsToAcceptTermsAndConditions: answer.needsToAcceptTermsAndConditions === true,
    needsToAcceptPrivacyPolicy: answer.needsToAcceptPrivacyPolicy === true,
    optInApproval: answer.optInApproval === true,
    accessToken: String(answer.accessToken ?? ''),
    registrationDate: String(answer.createdAt ?? ''),
    configuration: (answer.configuration as Fields | undefined) ?? {},
  };
}

function toAccountRecord(answer: Fields): AccountRecord | undefined {
  const { id, accessToken } = answer;
  if (!id || !accessToken) return undefined;

  return {
    id: String(id),
    flags: {},
    isEmailValidated: false,
    accessToken: String(accessToken),
    registrationDate: String(answer.createdAt ?? ''),
  };
}

function userIdIn({ id }: Fields): string | number {
  return (id as string | number | undefined) ?? 0;
}
