import type { FastifyInstance } from 'fastify';
import { storefrontAccessToken } from '../settings/development-keys';
import { findUser, isShopCustomer } from './accounts';
import { Context, Refusal } from './context';
import { isPassword, newToken } from './secrets';

const graphQlText = String.raw`"(?:[^"\\]|\\.)*"`;
const resetRequest = new RegExp(String.raw`\bcustomerRecover\s*\(\s*email\s*:\s*(${graphQlText})`);
const signInRequest = /\bcustomerAccessTokenCreate\s*\(\s*input\s*:\s*\{([^]*?)\}\s*\)/;

/** The shop's customer accounts, as far as the app asks for them: two fixed GraphQL mutations. */
export function storefront(server: FastifyInstance, context: Context) {
  const { options, print } = context;

  const hasPassword = async (email: string, password: string) => {
    const user = findUser(context, email);
    if (user) return isPassword(password, user.password);
    return isShopCustomer(context, email) && password === options.account.password;
  };

  server.addContentTypeParser(
    'application/graphql',
    { parseAs: 'string' },
    (_request, body, done) => done(null, body),
  );

  server.post('/api/graphql', async (request) => {
    if (request.headers['x-shopify-storefront-access-token'] !== storefrontAccessToken) {
      throw new Refusal(403, { errors: [{ message: 'Unknown storefront access token' }] });
    }
    const query = String(request.body);

    const email = readText(resetRequest.exec(query)?.[1]);
    if (email !== undefined) {
      const status = Number(/^error-(5\d\d)@/i.exec(email)?.[1]);
      if (status) throw new Refusal(status, { errors: 'Out of order' });
      if (/^error-graphql@/i.test(email)) return { errors: [{ message: 'Throttled' }] };

      const isKnown = Boolean(findUser(context, email)) || isShopCustomer(context, email);
      if (isKnown)
        print(`The shop would now mail ${JSON.stringify(email)} a link for a new password.`);
      const unidentified = {
        code: 'UNIDENTIFIED_CUSTOMER',
        field: ['email'],
        message: 'Unidentified customer',
      };
      return { data: { customerRecover: { customerUserErrors: isKnown ? [] : [unidentified] } } };
    }

    const input = signInRequest.exec(query)?.[1];
    const customer = fieldOf(input, 'email');
    const password = fieldOf(input, 'password');
    if (customer === undefined || password === undefined) {
      return {
        errors: [{ message: 'Only customerRecover and customerAccessTokenCreate are known' }],
      };
    }
    const isRight = await hasPassword(customer, password);
    const expiresAt = new Date(Date.now() + options.accessTokenSeconds * 1000).toISOString();
    return {
      data: {
        customerAccessTokenCreate: {
          customerAccessToken: isRight ? { accessToken: newToken(), expiresAt } : null,
          customerUserErrors: isRight
            ? []
            : [
                {
                  code: 'UNIDENTIFIED_CUSTOMER',
                  field: ['input'],
                  message: 'Unidentified customer',
                },
              ],
        },
      },
    };
  });
}

const fieldOf = (input = '', name: string) =>
  readText(new RegExp(String.raw`\b${name}\s*:\s*(${graphQlText})`).exec(input)?.[1]);

/** GraphQL writes a text as JSON does. */
function readText(literal: string | undefined): string | undefined {
  try {
    return literal && JSON.parse(literal);
  } catch {
    return undefined;
  }
}
