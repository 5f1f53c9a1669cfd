import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { expect, it } from 'vitest';
import { startServices } from './testing';

const flora = {
  id: 0,
  emailId: 'flora@example.com',
  password: 'Green-Leaf-7',
  firstName: 'Flora',
  lastName: 'Bloom',
  dob: '1990-03-05',
  Gender: 'Female',
  locale: 'en',
  optInApproval: true,
  origin: 'PC',
  alreadyInShopify: false,
};

it('keeps an account over a restart, without its password', async () => {
  const first = await startServices();
  expect((await first.account('POST', 'user', flora)).status).toBe(200);
  await first.server.close();

  const second = await startServices({ dataDir: first.options.dataDir });
  const login = await second.account('POST', 'user/login', {
    emailId: 'Flora@Example.com ',
    password: flora.password,
  });
  const { body } = await second.account('GET', 'user', undefined, login.body.accessToken);
  expect(body).toMatchObject({ firstName: 'Flora', dob: '1990-03-05', emailId: flora.emailId });

  await second.server.close();
  const { dataDir } = first.options;
  const stored = readdirSync(dataDir).map((file) => readFileSync(join(dataDir, file), 'latin1'));
  expect(stored.join()).toContain(flora.emailId);
  expect(stored.join()).not.toContain(flora.password);
  expect(stored.join()).not.toContain(login.body.accessToken);
});

it.each([
  { path: 'user', change: { emailId: 'ROBIN@example.com' }, code: 1013 },
  { path: 'user', change: { emailId: 'flora@example' }, code: 1014 },
  { path: 'user', change: { emailId: 'error-1100@example.com' }, code: 1100 },
  { path: 'user/login', change: {}, code: 1301 },
  { path: 'user/login', change: { emailId: 'robin@example.com' }, code: 1301 },
  { path: 'user/is-email-free', change: { emailId: 'error-1502@example.com' }, code: 1502 },
])('refuses $change at $path with $code', async ({ path, change, code }) => {
  const { account } = await startServices();
  const answer = await account('POST', path, { ...flora, ...change });
  expect(answer).toMatchObject({ status: 400, body: { error: code } });
});

it('hands a shop customer without an account over to registration', async () => {
  const { account, options } = await startServices();
  const customer = { emailId: 'shopper@example.com', password: options.account.password };
  const { body } = await account('POST', 'user/login', customer);
  expect(body).toMatchObject({
    error: 1600,
    avoidRegistrationSteps: ['requestCredentialsStep', 'requestNameStep'],
    availableValues: { firstName: expect.any(String) },
  });

  await account('POST', 'user', { ...flora, ...customer, alreadyInShopify: true });
  expect((await account('POST', 'user/login', customer)).status).toBe(200);
});

it('takes an expired access token only to renew it, and none after signing out', async () => {
  const { account } = await startServices({ accessTokenSeconds: 0 });
  const { accessToken } = (await account('POST', 'user', flora)).body;
  expect(await account('GET', 'user', undefined, accessToken)).toEqual({ status: 401, body: {} });

  const renew = (token: string) =>
    account('GET', 'user?nopersonal=true&initSession=1', undefined, token);
  const renewed = await renew(accessToken);
  expect(renewed.body.accessToken).not.toBe(accessToken);
  expect((await renew('made-up')).status).toBe(401);

  const living = await startServices();
  const token = (await living.account('POST', 'user', flora)).body.accessToken;
  const path = 'user?nopersonal=true&initSession=1';
  const next = (await living.account('GET', path, undefined, token)).body.accessToken;
  await living.account('POST', 'user/logout', undefined, next);
  expect((await living.account('GET', path, undefined, token)).status).toBe(401);
});

it('changes details, password and configuration, and deletes everything with the account', async () => {
  const { account } = await startServices();
  const { accessToken, id } = (await account('POST', 'user', flora)).body;
  const own = (method: 'GET' | 'POST' | 'PUT' | 'DELETE', path: string, body?: object) =>
    account(method, path, body, accessToken);

  expect((await own('PUT', 'user', { emailId: 'robin@example.com' })).body).toEqual({
    error: 1013,
  });
  expect((await own('PUT', 'user', { emailId: 'no address' })).body).toEqual({ error: 1203 });
  expect((await own('PUT', 'user', { emailId: flora.emailId, lastName: "O'Hara" })).body).toEqual({
    id,
  });
  await own('PUT', 'user', { someDetails: true, Gender: 'DidnotSpecify' });
  expect((await own('GET', 'user')).body).toEqual({
    id,
    emailId: flora.emailId,
    firstName: 'Flora',
    lastName: "O'Hara",
    dob: flora.dob,
    Gender: 'DidnotSpecify',
  });

  const change = { old_password: 'wrong', new_password: 'Blue-Petal-8' };
  expect((await own('PUT', 'user/password', change)).body).toEqual({ error: 1603 });
  await own('PUT', 'user/password', { ...change, old_password: flora.password });

  await own('POST', 'user-configuration', { configuration: { A: true } });
  await own('POST', 'user-configuration', { configuration: { B: false } });
  const login = () =>
    account('POST', 'user/login', { emailId: flora.emailId, password: 'Blue-Petal-8' });
  expect((await login()).body.configuration).toEqual({ A: true, B: false });

  await own('DELETE', 'user');
  expect((await own('GET', 'user')).status).toBe(401);
  expect((await login()).body).toEqual({ error: 1301 });
});
