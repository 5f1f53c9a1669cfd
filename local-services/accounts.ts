import type { FastifyInstance } from 'fastify';
import { anyRecord, flag, number, record, SchemaTypes, text } from './bodies';
import { Context, Refusal } from './context';
import { hashPassword, isPassword } from './secrets';
import { Sessions } from './sessions';

const ApiError = {
  emailUsed: 1013,
  emailNotValid: 1014,
  domainRefused: 1100,
  newEmailNotValid: 1203,
  wrongCredentials: 1301,
  emailNotFree: 1502,
  shopCustomerWithoutAccount: 1600,
  wrongPassword: 1603,
};

interface User {
  id: number;
  email: string;
  password: string;
  first_name: string;
  last_name: string;
  birthday: string;
  gender: string;
  opt_in: number;
  created_at: number;
  finished_assessment: number;
  configuration: string;
}

const apiError = (error: number, more = {}) => new Refusal(400, { error, ...more });

/** "error-1013@example.com" brings the error 1013 from each request that knows it. */
function refuseSpecialAddress(email: string, codes: number[]) {
  const code = Number(/^error-(\d+)@/i.exec(email)?.[1]);
  if (codes.includes(code)) throw apiError(code);
}

const looksLikeEmail = (email: string) => /^[^\s@]+@[^\s@]+\.[^\s@]+$/.test(email);

/** Nobody sends mails here: an address counts as validated unless it begins with "unvalidated". */
const isValidated = (email: string) => !/^unvalidated/i.test(email);

const dayOf = (time: number) => new Date(time).toISOString().slice(0, 10);

export const findUser = ({ store }: Context, email: string) =>
  store.prepare('SELECT * FROM users WHERE email = ?').get(email.trim()) as User | undefined;

/** The account that one can sign in with after the first start. */
export async function addReadyMadeAccount(context: Context) {
  const { email, password } = context.options.account;
  if (findUser(context, email)) return;
  context.store
    .prepare(
      `INSERT INTO users (email, password, first_name, last_name, birthday, gender, locale, created_at)
       VALUES (?, ?, 'Robin', 'Field', '1984-05-17', 'DidnotSpecify', 'en', ?)`,
    )
    .run(email, await hashPassword(password), Date.now());
}

/** The brand owner's user-account API. */
export function userAccounts(server: FastifyInstance, context: Context) {
  const { store, options } = context;
  const sessions = new Sessions(context);
  const api = server.withTypeProvider<SchemaTypes>();

  const userWith = (id: number) =>
    store.prepare('SELECT * FROM users WHERE id = ?').get(id) as User;
  const userOf = (request: { headers: { authorization?: string } }) =>
    userWith(sessions.ofAccessToken(request.headers.authorization).userId);
  const statsFlags = (user: User) => {
    const finished = user.finished_assessment === 1;
    return { statsAllowed: finished, finishedAssessment: finished };
  };

  /** What the shop knows of a customer, and the registration steps that this makes needless. */
  const shopCustomer = (email: string) => {
    const steps = ['requestCredentialsStep', 'requestNameStep'];
    const values = { firstName: 'Kim', lastName: 'Meadow' };
    if (!/^complete/i.test(email))
      return { avoidRegistrationSteps: steps, availableValues: values };
    return {
      avoidRegistrationSteps: [...steps, 'requestBirthdayStep', 'requestGenderStep'],
      availableValues: { ...values, birthday: '1979-09-23', gender: 'Female' },
    };
  };

  api.post(
    '/user/login',
    { schema: { body: record({ emailId: text, password: text }) } },
    async ({ body }) => {
      const email = body.emailId.trim();
      refuseSpecialAddress(email, [ApiError.wrongCredentials]);
      const user = findUser(context, email);
      if (!user && isShopCustomer(context, email) && body.password === options.account.password) {
        throw apiError(ApiError.shopCustomerWithoutAccount, shopCustomer(email));
      }
      if (!user || !(await isPassword(body.password, user.password))) {
        throw apiError(ApiError.wrongCredentials);
      }
      return {
        id: String(user.id),
        statsAllowedFlags: statsFlags(user),
        isEmailValidated: isValidated(user.email),
        // Nobody gets an account without having accepted both.
        needsToAcceptTermsAndConditions: false,
        needsToAcceptPrivacyPolicy: false,
        optInApproval: user.opt_in === 1,
        accessToken: sessions.newAccessToken(user.id),
        createdAt: dayOf(user.created_at),
        configuration: JSON.parse(user.configuration),
      };
    },
  );

  api.post('/user/logout', async (request) => {
    sessions.end(sessions.ofAccessToken(request.headers.authorization).signIn);
    return {};
  });

  const account = record(
    { emailId: text, password: text },
    {
      firstName: text,
      lastName: text,
      dob: text,
      Gender: text,
      locale: text,
      optInApproval: flag,
      origin: text,
    },
  );
  api.post('/user', { schema: { body: account } }, async ({ body }) => {
    const email = body.emailId.trim();
    refuseSpecialAddress(email, [
      ApiError.emailUsed,
      ApiError.emailNotValid,
      ApiError.domainRefused,
    ]);
    if (!looksLikeEmail(email)) throw apiError(ApiError.emailNotValid);
    const password = await hashPassword(body.password);
    const createdAt = Date.now();
    const { changes, lastInsertRowid } = store
      .prepare(
        `INSERT OR IGNORE INTO users
           (email, password, first_name, last_name, birthday, gender, locale, opt_in, origin, created_at)
         VALUES (?, ?, ?, ?, ?, ?, ?, ?, ?, ?)`,
      )
      .run(
        email,
        password,
        body.firstName ?? '',
        body.lastName ?? '',
        body.dob ?? '',
        body.Gender ?? '',
        body.locale ?? '',
        Number(body.optInApproval ?? false),
        body.origin ?? '',
        createdAt,
      );
    if (!changes) throw apiError(ApiError.emailUsed);
    const id = Number(lastInsertRowid);
    return {
      id: String(id),
      accessToken: sessions.newAccessToken(id),
      createdAt: dayOf(createdAt),
    };
  });

  api.post(
    '/user/is-email-free',
    { schema: { body: record({ emailId: text }) } },
    async ({ body }) => {
      refuseSpecialAddress(body.emailId.trim(), [ApiError.emailNotFree]);
      return { isFreeMail: !findUser(context, body.emailId) };
    },
  );

  api.get<{ Querystring: { nopersonal?: string; initSession?: string } }>(
    '/user',
    async (request) => {
      if (request.query.nopersonal !== 'true') {
        const user = userOf(request);
        return {
          id: String(user.id),
          firstName: user.first_name,
          lastName: user.last_name,
          emailId: user.email,
          Gender: user.gender,
          dob: user.birthday,
        };
      }
      const renews = request.query.initSession === '1';
      const { userId, signIn } = sessions.ofAccessToken(request.headers.authorization, {
        evenExpired: renews,
      });
      const user = userWith(userId);
      return {
        id: String(user.id),
        createdAt: dayOf(user.created_at),
        statsAllowedFlags: statsFlags(user),
        configuration: JSON.parse(user.configuration),
        ...(renews && { accessToken: sessions.newAccessToken(userId, signIn) }),
      };
    },
  );

  const details = record(
    {},
    { emailId: text, firstName: text, lastName: text, dob: text, Gender: text, locale: text },
  );
  api.put('/user', { schema: { body: details } }, async (request) => {
    const { id } = userOf(request);
    const { firstName, lastName, dob, Gender, locale } = request.body;
    const email = request.body.emailId?.trim();
    if (email !== undefined) {
      refuseSpecialAddress(email, [
        ApiError.emailUsed,
        ApiError.newEmailNotValid,
        ApiError.emailNotFree,
      ]);
      if (!looksLikeEmail(email)) throw apiError(ApiError.newEmailNotValid);
      if ((findUser(context, email)?.id ?? id) !== id) throw apiError(ApiError.emailUsed);
    }
    store
      .prepare(
        `UPDATE users SET email = coalesce(?, email), first_name = coalesce(?, first_name),
           last_name = coalesce(?, last_name), birthday = coalesce(?, birthday),
           gender = coalesce(?, gender), locale = coalesce(?, locale)
         WHERE id = ?`,
      )
      .run(...[email, firstName, lastName, dob, Gender, locale].map((value) => value ?? null), id);
    return { id: String(id) };
  });

  api.delete('/user', async (request) => {
    const { id } = userOf(request);
    store.prepare('DELETE FROM users WHERE id = ?').run(id);
    return { id: String(id) };
  });

  api.put(
    '/user/password',
    { schema: { body: record({ old_password: text, new_password: text }) } },
    async (request) => {
      const user = userOf(request);
      if (!(await isPassword(request.body.old_password, user.password))) {
        throw apiError(ApiError.wrongPassword);
      }
      const password = await hashPassword(request.body.new_password);
      store.prepare('UPDATE users SET password = ? WHERE id = ?').run(password, user.id);
      return { id: String(user.id) };
    },
  );

  api.get('/user/is-validated-email', async (request) => ({
    emailValidated: isValidated(userOf(request).email),
  }));

  api.post(
    '/user-configuration',
    { schema: { body: record({ configuration: anyRecord }) } },
    async (request) => {
      const user = userOf(request);
      const merged = { ...JSON.parse(user.configuration), ...request.body.configuration };
      store
        .prepare('UPDATE users SET configuration = ? WHERE id = ?')
        .run(JSON.stringify(merged), user.id);
      return { success: true };
    },
  );

  api.post('/user/quorvane-auth', async (request) => ({
    sessionId: sessions.newScoringSession(userOf(request).id),
  }));

  api.post(
    '/user/event-count',
    { schema: { body: record({ name: text, amount: number }) } },
    async (request) => {
      store
        .prepare(
          `INSERT INTO event_counts VALUES (?, ?, ?)
           ON CONFLICT DO UPDATE SET amount = amount + excluded.amount`,
        )
        .run(userOf(request).id, request.body.name, request.body.amount);
      return {};
    },
  );

  const setDeviceToken = store.prepare('UPDATE users SET device_token = ? WHERE id = ?');
  api.put(
    '/user/device-token',
    { schema: { body: record({ deviceToken: text }) } },
    async (request) => {
      setDeviceToken.run(request.body.deviceToken, userOf(request).id);
      return {};
    },
  );
  api.delete('/user/device-token', async (request) => {
    setDeviceToken.run(null, userOf(request).id);
    return {};
  });
}

export const isShopCustomer = ({ options }: Context, email: string) =>
  options.shopCustomers.some((known) => known.toLowerCase() === email.trim().toLowerCase());
