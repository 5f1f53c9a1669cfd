import { defineConfig } from 'vitest/config';

/** Unpacking tasks and solving levels take long on a busy machine. */
const testTimeout = 60_000;

export default defineConfig({
  test: {
    projects: [
      {
        test: {
          name: 'app',
          testTimeout,
          include: ['app/**/*.test.ts'],
          environment: 'jsdom',
          setupFiles: ['app/test-setup.ts'],
          // From version 25 on Node has a localStorage of its own, which would keep jsdom's away.
          execArgv: process.allowedNodeEnvironmentFlags.has('--webstorage')
            ? ['--no-webstorage']
            : [],
        },
      },
      {
        test: {
          name: 'node',
          testTimeout,
          include: ['{host-contract,task-framework,tasks,local-services,tools}/**/*.test.ts'],
          environment: 'node',
        },
      },
    ],
  },
});
