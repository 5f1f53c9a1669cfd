import js from '@eslint/js';
import angular from 'angular-eslint';
import tseslint from 'typescript-eslint';
import { browserFunctions } from './tools/lint/browser-functions.mjs';

/** Folders that a folder may not import from: app and tasks meet only in host-contract. */
const walls = {
  app: ['task-framework', 'task-loader', 'local-services', 'tasks/(training|assessment)'],
  'task-framework': ['app', 'tasks', 'task-loader', 'local-services'],
  tasks: ['app', 'task-loader', 'local-services'],
  'task-loader': ['app', 'tasks', 'task-framework', 'local-services'],
  'host-contract': ['app', 'tasks', 'task-framework', 'task-loader', 'local-services'],
};

/** In the app, each folder may import only from those before it. */
const layers = ['core', 'data', 'elements', 'tasks', 'screens'];
layers.forEach((layer, i) => {
  walls[`app/${layer}`] = [...walls.app, ...layers.slice(i + 1)];
});

export default tseslint.config(
  { ignores: ['dist/**', 'node_modules/**', '.angular/**', 'data/**', 'test-results/**'] },
  js.configs.recommended,
  ...tseslint.configs.recommended,
  {
    rules: {
      '@typescript-eslint/no-unused-vars': ['error', { argsIgnorePattern: '^_' }],
      'no-undef': 'off',
    },
  },
  {
    files: ['app/**/*.ts'],
    extends: [...angular.configs.tsRecommended],
    processor: angular.processInlineTemplates,
    rules: {
      '@angular-eslint/component-selector': [
        'error',
        { type: 'element', prefix: 'qrv', style: 'kebab-case' },
      ],
      '@angular-eslint/directive-selector': [
        'error',
        { type: 'attribute', prefix: 'qrv', style: 'camelCase' },
      ],
    },
  },
  {
    files: ['app/**/*.html'],
    extends: [...angular.configs.templateRecommended, ...angular.configs.templateAccessibility],
  },
  {
    files: ['{app,task-framework,task-loader,tasks}/**/*.ts'],
    ignores: ['**/*.test.ts'],
    languageOptions: { parserOptions: { projectService: true } },
    plugins: { solvaro: { rules: { 'browser-functions': browserFunctions } } },
    rules: {
      'solvaro/browser-functions': 'error',
      '@typescript-eslint/no-floating-promises': 'error',
    },
  },
  ...Object.entries(walls).map(([folder, others]) => ({
    files: [`${folder}/**/*.ts`],
    rules: {
      'no-restricted-imports': [
        'error',
        { patterns: [{ regex: `^(#|(\\.\\./)+)(${others.join('|')})/` }] },
      ],
    },
  })),
);
