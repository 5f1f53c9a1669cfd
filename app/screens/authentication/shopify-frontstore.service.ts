import { inject, Injectable } from '@angular/core';
import { SETTINGS } from '../../core/settings';
import { AppHttp } from '../../data/http/app-http.service';

interface CustomerError {
  code: string;
}

interface GraphQlAnswer<T> {
  data?: T | null;
  errors?: unknown[];
}

export interface PasswordReset {
  success: boolean;
  /** The shop's own errors when it didn't understand the request. */
  error: false | 'UNIDENTIFIED_CUSTOMER' | unknown[];
}

/** Customer accounts of the brand's online shop. Requests hold passwords and the shop's key: log none. */
@Injectable({ providedIn: 'root' })
export class ShopifyFrontstoreService {
  private readonly httpClient = inject(AppHttp);
  private readonly settings = inject(SETTINGS);

  /** Gives the customer's access token; false when the shop doesn't accept the credentials. */
  async authenticate(email: string, password: string): Promise<string | false> {
    const input = `{email: ${asGraphQl(email)}, password: ${asGraphQl(password)}}`;
    const { data, errors } = await this.mutate<{
      customerAccessTokenCreate?: { customerAccessToken?: { accessToken?: string } | null } | null;
    }>(`customerAccessTokenCreate(input: ${input}) {
      customerAccessToken { accessToken expiresAt }
      customerUserErrors { code field message }
    }`);
    if (errors?.length) return false;
    return data?.customerAccessTokenCreate?.customerAccessToken?.accessToken || false;
  }

  /** The shop sends the email. */
  async resetPassword(email: string): Promise<PasswordReset> {
    const { data, errors } = await this.mutate<{
      customerRecover?: { customerUserErrors?: CustomerError[] } | null;
    }>(`customerRecover(email: ${asGraphQl(email)}) {
      customerUserErrors { code field message }
    }`);
    const refusals = data?.customerRecover?.customerUserErrors;
    if (!refusals) return { success: false, error: errors ?? false };
    if (refusals.length === 0) return { success: true, error: false };

    const isUnknown = refusals[0].code === 'UNIDENTIFIED_CUSTOMER';
    return { success: false, error: isUnknown && 'UNIDENTIFIED_CUSTOMER' };
  }

  private async mutate<T>(operation: string): Promise<GraphQlAnswer<T>> {
    const answer = await this.httpClient.request<GraphQlAnswer<T> | undefined>({
      method: 'POST',
      url: this.settings.storefrontBaseUrl,
      headers: {
        'Content-Type': 'application/graphql',
        'X-Shopify-Storefront-Access-Token': this.settings.storefrontAccessToken,
      },
      body: `mutation { ${operation} }`,
    });
    return answer ?? {};
  }
}

/** GraphQL escapes its strings as JSON does. */
const asGraphQl = (text: string) => JSON.stringify(text);
