/*
 * Sets up Angular's browser test environment, with the compiler at hand for code compiled at run
 * time.
 */
import '@angular/compiler';
import { getTestBed } from '@angular/core/testing';
import { BrowserTestingModule, platformBrowserTesting } from '@angular/platform-browser/testing';
import { afterEach } from 'vitest';

getTestBed().initTestEnvironment(BrowserTestingModule, platformBrowserTesting());

// jsdom can't tell what a device is like.
globalThis.matchMedia ??= () => ({ matches: false }) as MediaQueryList;

// Keeps one test's providers from reaching the next.
afterEach(() => getTestBed().resetTestingModule());
