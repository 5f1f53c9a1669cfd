import type { FastifyInstance } from 'fastify';
import { setTimeout as wait } from 'node:timers/promises';

/** Answers when a task can be served, with false when it can't be built. Relaxation items are of the kind "spa". */
export type BuildTask = (kind: string, key: string) => Promise<boolean>;

/** Files, texts and archive of one task. The trial phone names them in its queries. */
const taskAddress =
  /(?:\/app|\/i18n\/\w+|tasks|tasksCode)(?:\/|%2F)(training|assessment)(?:\/|%2F)(\w+)/;

/** Media and archive of a relaxation item; its icons are there from the start. */
const itemAddress =
  /(?:assets|\/app)(?:\/|%2F)(spa)(?:\/|%2F)\w+(?:\/|%2F)([\w-]+)(?:\.tar|(?:\/|%2F)(?!Icon))/;

/** While tasks and media are still being built, whoever opens one waits for it. */
export function waitForTasks(server: FastifyInstance, buildTask: BuildTask) {
  server.addHook('onRequest', async ({ url }, reply) => {
    const [, kind, key] = taskAddress.exec(url) ?? itemAddress.exec(url) ?? [];
    if (!key) return;

    const build = buildTask(kind, key);
    // A browser has few connections. The instructions of a task ask for its levels, but do without them.
    const isBuilt = await (url.endsWith('.xml')
      ? Promise.race([build, wait(10_000, false)])
      : build);
    if (!isBuilt) return reply.code(503).send({ error: `${key} is not built: see the terminal` });
  });
}
