import type { FastifyInstance } from 'fastify';
import { setTimeout as wait } from 'node:timers/promises';

/** Answers when a task can be served, with false when it can't be built. */
export type BuildTask = (kind: string, key: string) => Promise<boolean>;

/** Files, texts and archive of one task. The trial phone names them in its queries. */
const taskAddress =
  /(?:\/app|\/i18n\/\w+|tasks|tasksCode)(?:\/|%2F)(training|assessment)(?:\/|%2F)(\w+)/;

/** While tasks are still being built, whoever opens one waits for it. */
export function waitForTasks(server: FastifyInstance, buildTask: BuildTask) {
  server.addHook('onRequest', async ({ url }, reply) => {
    const [, kind, key] = taskAddress.exec(url) ?? [];
    if (!key) return;

    const build = buildTask(kind, key);
    // A browser has few connections. The instructions of a task ask for its levels, but do without them.
    const isBuilt = await (url.endsWith('.xml')
      ? Promise.race([build, wait(10_000, false)])
      : build);
    if (!isBuilt) return reply.code(503).send({ error: `${key} is not built: see the terminal` });
  });
}
