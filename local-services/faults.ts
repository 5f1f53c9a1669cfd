import type { FastifyInstance } from 'fastify';
import { setTimeout as wait } from 'node:timers/promises';
import type { Options } from './options';

/** Slow and failing answers, to see how the app takes them. */
export function faults(server: FastifyInstance, { delayMs, faults: table }: Options) {
  server.addHook('onRequest', async (request, reply) => {
    if (delayMs) await wait(delayMs);

    const path = request.url.split('?')[0];
    const fault = Object.entries(table).find(([beginning]) => path.startsWith(beginning))?.[1];
    if (fault === undefined || request.method === 'OPTIONS') return;

    if (fault === 'drop') {
      reply.hijack();
      request.raw.destroy();
    } else if (fault === 'silence') {
      reply.hijack();
    } else if (fault === 'page') {
      // What a hotel's network answers before one has signed in there.
      return reply.type('text/html').send('<!doctype html><title>Welcome</title>Please sign in.');
    } else {
      return reply.code(Number(fault)).send({ error: `Fault ${fault} from the start options` });
    }
  });
}
