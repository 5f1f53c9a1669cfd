import { TestBed } from '@angular/core/testing';
import { beforeEach, expect, it, vi } from 'vitest';
import { browserProviders } from '../../data/testing/server-double';
import { ShopifyFrontstoreService } from './shopify-frontstore.service';

let shop: ShopifyFrontstoreService;
const send = vi.fn<typeof fetch>();
const answer = (body: unknown, status = 200) =>
  send.mockResolvedValueOnce(new Response(JSON.stringify(body), { status }));

beforeEach(() => {
  send.mockReset();
  vi.stubGlobal('fetch', send);
  TestBed.resetTestingModule().configureTestingModule({ providers: browserProviders() });
  shop = TestBed.inject(ShopifyFrontstoreService);
});

const recovery = (...codes: string[]) => ({
  data: { customerRecover: { customerUserErrors: codes.map((code) => ({ code })) } },
});

it.each([
  [recovery(), { success: true, error: false }],
  [recovery('UNIDENTIFIED_CUSTOMER'), { success: false, error: 'UNIDENTIFIED_CUSTOMER' }],
  [recovery('INVALID'), { success: false, error: false }],
  [{ errors: [{ message: 'throttled' }] }, { success: false, error: [{ message: 'throttled' }] }],
  [{ data: null }, { success: false, error: false }],
])('reads the answer %j', async (body, result) => {
  answer(body);
  expect(await shop.resetPassword('anna@example.com')).toEqual(result);
});

it('fails when the shop does', async () => {
  answer({}, 503);
  await expect(shop.resetPassword('anna@example.com')).rejects.toMatchObject({ status: 503 });
});

it('gives the token of a customer, and false for wrong credentials', async () => {
  answer({ data: { customerAccessTokenCreate: { customerAccessToken: { accessToken: 'key' } } } });
  expect(await shop.authenticate('anna@example.com', 'right')).toBe('key');

  answer({ data: { customerAccessTokenCreate: { customerAccessToken: null } } });
  expect(await shop.authenticate('anna@example.com', 'wrong')).toBe(false);
});

it('lets no input change the operation', async () => {
  answer({});
  await shop.authenticate('"}){id}#', 'back\\slash\n');

  const [, request] = send.mock.calls[0];
  expect(request?.body).toContain(String.raw`{email: "\"}){id}#", password: "back\\slash\n"}`);
});
