import { defineConfig } from 'vitest/config';

export default defineConfig({
  test: {
    projects: [
      {
        test: {
          name: 'app',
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
          include: ['{host-contract,task-framework,tasks,local-services,tools}/**/*.test.ts'],
          environment: 'node',
          // Hashing passwords and packing pictures take long on a busy machine.
          testTimeout: 20_000,
        },
      },
    ],
  },
});
