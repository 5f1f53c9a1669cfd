import type { FastifyInstance } from 'fastify';
import { cloudLogToken } from '../settings/development-keys';
import { Context, Refusal } from './context';

/** A transparent picture of one pixel. */
const pixel = Buffer.from('R0lGODlhAQABAIAAAAAAAP///yH5BAEAAAAALAAAAAABAAEAAAIBRAA7', 'base64');

/** Cloud log, analytics, remote configuration and the oldest app versions still allowed. */
export function platformServices(server: FastifyInstance, { options, print }: Context) {
  // The app sends these two as plain text, which needs no question to the server beforehand.
  server.post<{ Body: string }>('/log', async ({ body }, reply) => {
    const { token, line } = readJson(body);
    if (token !== cloudLogToken) throw new Refusal(403, { error: 'Unknown log token' });
    print(oneLine(line));
    return reply.code(204).send();
  });
  server.post<{ Body: string }>('/analytics', async ({ body }, reply) => {
    const { name, parameters } = readJson(body);
    print(`event ${oneLine(name)} ${JSON.stringify(parameters ?? {})}`);
    return reply.code(204).send();
  });

  server.get('/pixel', async (_request, reply) => reply.type('image/gif').send(pixel));
  server.get('/remote-config', async () => options.remoteValues);

  server.get('/description/versions/minimum-device-versions', async () =>
    Object.entries(options.minimumVersions).map(([device, minimumVersion]) => {
      const [os, deviceType] = device.split('/');
      return { os, device_type: deviceType, minimum_version: minimumVersion };
    }),
  );
}

function readJson(body: unknown): Record<string, unknown> {
  try {
    const value: unknown = JSON.parse(String(body));
    if (value && typeof value === 'object') return value as Record<string, unknown>;
  } catch {
    // Answered below, like everything else that is no record.
  }
  throw new Refusal(400, { error: 'The body must be a JSON record' });
}

/** Control characters of a page must not reach the terminal. */
// eslint-disable-next-line no-control-regex
const oneLine = (text: unknown) => String(text).replace(/[\u0000-\u001f\u007f-\u009f]+/g, ' ');
