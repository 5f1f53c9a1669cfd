import { resolve } from 'node:path';

/** How the services start. README.md lists the environment variables for it. */
export interface Options {
  host: string;
  port: number;
  /** Folder of the database. */
  dataDir: string;
  /** Folder of the built site. */
  siteDir: string;
  /** Folder of the task archives, `<kind>/<KEY>.tar`. */
  archivesDir: string;
  account: { email: string; password: string };
  /** Customers of the shop without an app account. They sign in with the ready-made account's password. */
  shopCustomers: string[];
  accessTokenSeconds: number;
  sessionIdSeconds: number;
  /** How far the scoring server's clock is ahead of this machine's. */
  clockOffsetSeconds: number;
  /** From "<os>/<device type>" to the oldest app version allowed there. */
  minimumVersions: Record<string, string>;
  remoteValues: Record<string, string>;
  delayMs: number;
  /** From the beginning of a path to what goes wrong there: see faults.ts. */
  faults: Record<string, string>;
}

const project = resolve(import.meta.dirname, '..');

export function readOptions(environment: Record<string, string | undefined>): Options {
  const text = (name: string, preset: string) => environment[name] || preset;
  const number = (name: string, preset: number) => {
    const value = Number(environment[name] || preset);
    if (!Number.isFinite(value))
      throw new Error(`${name} must be a number, not "${environment[name]}".`);
    return value;
  };
  const list = (name: string, preset: string) =>
    text(name, preset)
      .split(',')
      .map((entry) => entry.trim())
      .filter(Boolean);
  const table = (name: string) =>
    Object.fromEntries(
      list(name, '').map((entry) => {
        const [, key, value] = /^([^=]+)=(.*)$/.exec(entry) ?? [];
        if (!key) throw new Error(`${name} must be a list of name=value, not "${entry}".`);
        return [key, value];
      }),
    );

  const port = number('PORT', 8080);
  if (!Number.isInteger(port) || port < 0 || port > 65535) {
    throw new Error(`PORT must be a whole number from 0 to 65535, not "${port}".`);
  }
  const [, email, password] =
    /^([^:]+):(.+)$/.exec(text('ACCOUNT', 'robin@example.com:Sunflower-1')) ?? [];
  if (!email) throw new Error('ACCOUNT must have the form e-mail:password.');

  return {
    host: text('HOST', '127.0.0.1'),
    port,
    dataDir: resolve(text('DATA_DIR', resolve(project, 'data'))),
    siteDir: resolve(text('SITE_DIR', resolve(project, 'dist/site'))),
    archivesDir: resolve(project, 'dist/archives'),
    account: { email, password },
    shopCustomers: list('SHOP_CUSTOMERS', 'shopper@example.com,complete-shopper@example.com'),
    accessTokenSeconds: number('ACCESS_TOKEN_SECONDS', 3600),
    sessionIdSeconds: number('SESSION_ID_SECONDS', 1800),
    clockOffsetSeconds: number('CLOCK_OFFSET_SECONDS', 0),
    minimumVersions: table('MINIMUM_VERSIONS'),
    remoteValues: table('REMOTE_VALUES'),
    delayMs: number('DELAY_MS', 0),
    faults: table('FAULTS'),
  };
}
