import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router, Routes, provideRouter } from '@angular/router';
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { MobileDeviceService } from '../../core/device/mobile-device.service';
import { STEP_SEQUENCE, USER_SESSION } from '../../core/ports';
import { routes } from '../../routes';

@Component({ template: '' })
class Screen {}

/** The app's own table, with blank screens. */
const table: Routes = routes.map((route) =>
  route.loadComponent ? { ...route, loadComponent: () => Screen } : route,
);

const session = { isOpen: true };
const sequence = {
  isRunningSequence: false,
  canAbortAtStart: false,
  pathOfCurrentStep: undefined as string | undefined,
  allowedPathsForCurrentStep: [] as string[],
};

/** Opens the addresses one after the other and says where the user is after each. */
async function open(...addresses: string[]): Promise<string[]> {
  const router = TestBed.inject(Router);
  const places: string[] = [];
  for (const address of addresses) {
    await router.navigateByUrl(address);
    places.push(router.url);
  }
  return places;
}

beforeEach(() => {
  session.isOpen = true;
  Object.assign(sequence, {
    isRunningSequence: false,
    canAbortAtStart: false,
    pathOfCurrentStep: undefined,
    allowedPathsForCurrentStep: [],
  });
  TestBed.resetTestingModule().configureTestingModule({
    providers: [
      provideRouter(table),
      { provide: MobileDeviceService, useValue: { isDevice: true } },
      { provide: STEP_SEQUENCE, useValue: sequence },
      {
        provide: USER_SESSION,
        useValue: { isSessionOpen: async () => ({ sessionIsOpen: session.isOpen }) },
      },
    ],
  });
});

describe('at the start', () => {
  it.each([
    { isOpen: true, address: '/', place: '/home' },
    { isOpen: true, address: '/gym?showTasks=true', place: '/gym?showTasks=true' },
    { isOpen: true, address: '/training-task/SNAKE', place: '/home' },
    { isOpen: true, address: '/nowhere/at/all', place: '/home' },
    { isOpen: true, address: '/training-task', place: '/home' },
    { isOpen: true, address: '/training-tasks', place: '/gym?showTasks=true' },
    { isOpen: false, address: '/', place: '/authentication' },
    { isOpen: false, address: '/user-account/details', place: '/authentication' },
    { isOpen: false, address: '/public/privacy-policy', place: '/public/privacy-policy' },
  ])('session $isOpen, $address: $place', async ({ isOpen, address, place }) => {
    session.isOpen = isOpen;
    expect(await open(address)).toEqual([place]);
  });

  it('frees all screens once the app runs', async () => {
    expect(await open('/home', '/user-account/details')).toEqual([
      '/home',
      '/user-account/details',
    ]);
  });
});

it.each([
  { address: '/spa/soundscapes/NATURE/WIND', place: '/spa/soundscapes/NATURE/WIND' },
  { address: '/spa/breathing/WIND', place: '/spa/breathing?backButtonPath=spa' },
  { address: '/home/soundscapes/SPACE/WIND', place: '/home/soundscapes?backButtonPath=home' },
  { address: '/task-instructions/THE_MAZES', place: '/home' },
])('leads to a screen above what does not exist: $address', async ({ address, place }) => {
  expect(await open('/home', address)).toEqual(['/home', place]);
});

describe('inside a sequence', () => {
  beforeEach(async () => {
    await open('/home');
    Object.assign(sequence, {
      isRunningSequence: true,
      pathOfCurrentStep: '/task-instructions/SNAKE',
      allowedPathsForCurrentStep: ['privacy-policy'],
    });
    await open('/task-instructions/SNAKE');
  });

  it.each([
    { address: '/task-instructions/SNAKE', passes: true },
    { address: '/privacy-policy', passes: true },
    { address: '/gym', passes: false },
    { address: '/gym', passes: true, change: { canAbortAtStart: true } },
    { address: '/gym', passes: true, change: { pathOfCurrentStep: undefined } },
  ])('$address passes: $passes ($change)', async ({ address, passes, change }) => {
    Object.assign(sequence, change);
    const pushState = vi.spyOn(history, 'pushState');
    expect(await open(address)).toEqual([passes ? address : '/task-instructions/SNAKE']);
    // The copy lets the back button be refused again.
    expect(pushState).toHaveBeenCalledTimes(passes ? 0 : 1);
    pushState.mockRestore();
  });
});
