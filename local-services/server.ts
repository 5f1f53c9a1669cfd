import fastify, { FastifyInstance } from 'fastify';
import { addReadyMadeAccount, userAccounts } from './accounts';
import { Context, Refusal } from './context';
import { openDatabase } from './database';
import { device } from './device';
import { faults } from './faults';
import type { Options } from './options';
import { platformServices } from './platform';
import { scoringServer } from './scoring';
import { site } from './site';
import { storefront } from './storefront';
import { type BuildTask, waitForTasks } from './task-builds';

const maximumBodyBytes = 8 * 1024 * 1024;

/** All services and the site on one address, ready to listen. */
export async function createServer(
  options: Options,
  { print = console.log, buildTask }: { print?: Context['print']; buildTask?: BuildTask } = {},
): Promise<FastifyInstance> {
  const store = openDatabase(options.dataDir);
  const context: Context = { options, store, print };
  await addReadyMadeAccount(context);

  const server = fastify({ bodyLimit: maximumBodyBytes, forceCloseConnections: true });
  server.addHook('onClose', async () => store.close());
  allowOtherOrigins(server);
  faults(server, options);
  if (buildTask) waitForTasks(server, buildTask);
  acceptEmptyBodies(server);
  reportErrors(server, print);

  const services = [
    { prefix: '/solvaro-shopify-api', add: userAccounts },
    { prefix: '/KVRRestService', add: scoringServer },
    { prefix: '', add: storefront },
    { prefix: '', add: platformServices },
  ];
  for (const { prefix, add } of services) {
    await server.register(
      async (scope) => {
        scope.addHook('onRequest', async (_request, reply) => {
          reply.header('Cache-Control', 'no-store');
        });
        add(scope, context);
      },
      { prefix },
    );
  }
  await server.register(async (scope) => device(scope, context));
  await site(server, context);
  return server;
}

/** The app may come from another address, a development server's for example. */
function allowOtherOrigins(server: FastifyInstance) {
  server.addHook('onRequest', async (request, reply) => {
    reply.header('Access-Control-Allow-Origin', '*');
    if (request.method !== 'OPTIONS') return;
    return reply
      .header('Access-Control-Allow-Methods', 'GET, HEAD, POST, PUT, DELETE')
      .header(
        'Access-Control-Allow-Headers',
        'Authorization, Content-Type, X-Shopify-Storefront-Access-Token',
      )
      .code(204)
      .send();
  });
}

/** The app names the type of its bodies also where it sends none. */
function acceptEmptyBodies(server: FastifyInstance) {
  const parse = server.getDefaultJsonParser('error', 'error');
  server.removeContentTypeParser('application/json');
  server.addContentTypeParser(
    'application/json',
    { parseAs: 'string' },
    (request, body: string, done) => {
      if (body === '') done(null, undefined);
      else parse(request, body, done);
    },
  );
}

function reportErrors(server: FastifyInstance, print: Context['print']) {
  server.setErrorHandler<Error & { statusCode?: number }>((error, request, reply) => {
    if (error instanceof Refusal) return reply.code(error.status).send(error.body);

    const status = error.statusCode ?? 500;
    if (status < 500) return reply.code(status).send({ error: error.message });
    print(`${request.method} ${request.url} failed: ${error.stack}`);
    return reply
      .code(status)
      .send({ error: 'The local services have a fault: see their terminal' });
  });
}
