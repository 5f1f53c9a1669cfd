import { readOptions } from './options';
import { createServer } from './server';
import type { BuildTask } from './task-builds';

/** What went wrong, in words that say what to do. */
function explain(error: NodeJS.ErrnoException): string {
  const port = process.env['PORT'] || 8080;
  switch (error.code) {
    case 'EADDRINUSE':
      return `Port ${port} is taken. Stop what runs there, or choose another: PORT=8081 npm start`;
    case 'EACCES':
    case 'EPERM':
    case 'EROFS':
      return error.syscall === 'listen'
        ? `Port ${port} may not be used. Choose a higher one: PORT=8080 npm start`
        : `The data folder can't be written: ${error.path}. Choose another: DATA_DIR=/tmp/mindyard npm start`;
    default:
      return error.message;
  }
}

/** Serves until the process is ended. Without `buildTask` all tasks have been built before. */
export async function serve(buildTask?: BuildTask) {
  try {
    const options = readOptions(process.env);
    const server = await createServer(options, { buildTask });
    const address = await server.listen({ host: options.host, port: options.port });

    console.log(`
Solvaro Mindyard is ready: open ${address}
Sign in with ${options.account.email}, password ${options.account.password}, or create an account.
Data are kept in ${options.dataDir}. Ctrl+C ends it.
`);

    for (const signal of ['SIGINT', 'SIGTERM'] as const) {
      process.once(signal, () => void server.close().then(() => process.exit(0)));
    }
  } catch (error) {
    console.error(explain(error as Error));
    process.exit(1);
  }
}
