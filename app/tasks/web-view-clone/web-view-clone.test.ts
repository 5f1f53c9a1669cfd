/*
 * Plays both sides of the talk between the waiting page and its copy inside a single test page.
 * Each side has its own injector with real sequence and message services, while router, device,
 * logs, queue and store are faked. Messages go through a faked webkit handler to the function that
 * hear holds at that moment, so the helpers swap hear in a fixed order. Fake timers stand in for
 * the waits, and events records what the fakes were asked to do.
 */
import {
  createEnvironmentInjector,
  EnvironmentInjector,
  runInInjectionContext,
} from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, Params, Router } from '@angular/router';
import { of } from 'rxjs';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { AnalyticsService } from '../../core/analytics.service';
import { CloudLogService } from '../../core/cloud-log.service';
import { MobileDeviceService } from '../../core/device/mobile-device.service';
import { LocalDatabaseService } from '../../data/local-database.service';
import { ScreenDialogs } from '../hosting/screen-dialogs';
import { QueueService } from '../queue/queue.service';
import { TrainingTaskState } from '../../core/records/training-task-state';
import { RoutesSequenceService } from '../sequence/routes-sequence.service';
import { TrainingTaskInWebViewCloneComponent } from './training-task-in-web-view-clone.component';
import { WebViewCloneHomeComponent } from './web-view-clone-home.component';
import { WebViewMessagesService } from './web-view-messages.service';

type Message = { title: string; payload: Params };

/** What has happened in the page that waits, in this order. */
let events: string[];
/** Takes what the second web view says. */
let hear: (message: Message) => void;

/** A page of the app. Two of them talk here: the one that waits, and its copy that plays. */
function openPage(device: Partial<MobileDeviceService> = {}) {
  const navigate = vi.fn(async (_commands: string[], _extras?: { queryParams: Params }) => true);
  // Makes a fake method that does nothing but record its name.
  const note = (name: string) => () => void events.push(name);
  const url = [{ path: 'training-task-in-web-view-clone' }, { path: 'SNAKE' }];
  // Records at the call itself, not when someone subscribes.
  const flushTrainingTaskResults = (key: string) => of(events.push(`flushed ${key}`));
  // The two services are listed although they are provided in root: otherwise both pages would
  // share one instance, and a context could pass between them without any message.
  const page = createEnvironmentInjector(
    [
      RoutesSequenceService,
      WebViewMessagesService,
      { provide: Router, useValue: { navigate } },
      { provide: ActivatedRoute, useValue: { snapshot: { url, queryParams: {} } } },
      { provide: MobileDeviceService, useValue: device },
      { provide: CloudLogService, useValue: { logMessage: vi.fn(), logError: vi.fn() } },
      { provide: AnalyticsService, useValue: { logForcedReload: note('reported') } },
      { provide: QueueService, useValue: { flushTrainingTaskResults } },
      {
        provide: LocalDatabaseService,
        useValue: { releaseItemsBeingSynced: async () => void events.push('released') },
      },
      { provide: ScreenDialogs, useValue: { showLastError: note('told') } },
    ],
    TestBed.inject(EnvironmentInjector),
  );
  // Only runs the constructor. Nothing is rendered and no lifecycle hook is called, so ngOnInit
  // must be called by hand.
  const open = <T>(Screen: new () => T) => runInInjectionContext(page, () => new Screen());
  return { open, navigate, sequence: page.get(RoutesSequenceService) };
}

/** What is under way has time to end. */
const settled = () => vi.advanceTimersByTimeAsync(0);

beforeEach(() => {
  events = [];
  // Looks hear up at each message, so that a later assignment takes effect.
  const postMessage = (message: unknown) => hear(message as Message);
  window.webkit = { messageHandlers: { webViewParent: { postMessage } } };
  vi.useFakeTimers();
});
// Takes away what a test has put on the window, so that the next one starts with real timers and
// globals.
afterEach(() => {
  delete window.webkit;
  vi.unstubAllGlobals();
  vi.useRealTimers();
});

/** Opens the game's step as the instructions do. */
async function openGame(device: Partial<MobileDeviceService>) {
  // The device of a test comes last in the spread and can replace any of these answers.
  const { open, sequence, navigate } = openPage({
    createWebViewClone: async () => true,
    showWebViewClone: async () => true,
    dismissWebViewClone: async () => events.push('dismissed'),
    ...device,
  });
  const end = RoutesSequenceService.createSequenceEndStep('/gym');
  const result = sequence.startSingleTrainingTaskSequenceWithKey('SNAKE', {}, end, true);
  // Keeps a rejection from counting as unhandled in tests that don't look at it. The promise that
  // is returned still rejects.
  result.catch(() => undefined);
  await settled();
  // Level 4 and sublevel 2 are looked for again in the clone. The text holds a line separator,
  // which the command has to escape.
  const taskState = Object.assign(new TrainingTaskState('SNAKE', 4, 2), { isConfirmed: true });
  sequence.addToContext({ taskState, text: 'two\u2028lines' });
  // Moves from the instructions to the game's step; the screen is then opened by hand, as the
  // faked router shows none.
  await sequence.proceedToNextStep();
  open(TrainingTaskInWebViewCloneComponent);
  await settled();
  return { sequence, result, opened: () => navigate.mock.lastCall! };
}

/** Answers the page that waits, and the sequence of the one that plays. */
async function playInClone() {
  // Filled when the waiting page loads its command, which is held back here until the clone is
  // ready for it.
  let command = '';
  const loadTaskInWebViewCloneWithJsCommand = (script: string) => {
    command = script;
    return new Promise((resolve) => (hear = resolve));
  };
  const page = await openGame({ loadTaskInWebViewCloneWithJsCommand });
  // openGame has let everything settle, so hear is now the function that ends the parent's wait.
  // It is put aside, or the UP_AND_RUNNING message below would be taken for the game's outcome.
  const listenToEnd = hear;
  const start = new Promise<Message>((resolve) => (hear = resolve));

  const clone = openPage();
  clone.open(WebViewCloneHomeComponent).ngOnInit();
  // The home screen announces itself after one second.
  await vi.advanceTimersByTimeAsync(1000);
  expect(await start).toEqual({ title: 'UP_AND_RUNNING', payload: '' });
  hear = listenToEnd;
  // Called this way, eval runs in the global scope, as a script loaded into the page would. It
  // stores the state on the window and calls the offered function.
  (0, eval)(command);
  await settled();
  return { ...page, clone: clone.sequence };
}

// The state travels as JSON, which keeps no classes, so the instance check shows that the clone
// builds a real TrainingTaskState again.
it('hands the game over as it stands, and shows its outcome', async () => {
  const { clone, opened } = await playInClone();
  expect(clone.context).toMatchObject({ taskKeys: ['SNAKE'], text: 'two\u2028lines' });
  expect(clone.context['taskState']).toBeInstanceOf(TrainingTaskState);
  expect(clone.context['taskState']).toMatchObject({ level: 4, sublevel: 2, isConfirmed: true });

  const outcome = { score: 12, time: 60, didLevelUp: true, level: 5 };
  await clone.proceedToNextStep(outcome);
  await settled();
  const [commands, extras] = opened();
  expect(commands).toEqual(['/training-task-result', 'SNAKE']);
  expect(extras?.queryParams).toMatchObject(outcome);
  // The order matters: closing cuts off what the clone was sending, so its items are released only
  // afterwards, and then sent.
  expect(events).toEqual(['dismissed', 'released', 'flushed SNAKE']);
});

// The same reason passes from the clone's abort through the message to the promise of the waiting
// page's sequence.
it('ends the sequence for the reason for which the game was left', async () => {
  const { clone, result, opened } = await playInClone();
  await clone.abort('left');
  await expect(result).rejects.toBe('left');
  expect(opened()[0]).toEqual(['/gym']);
});

it('does without the question about the app when the game says so', async () => {
  const { clone, sequence, opened } = await playInClone();
  // Calls the function that the home screen has put in place of the service's own.
  clone.removeFeedbackStep();
  await clone.proceedToNextStep();
  await settled();
  // Leads on from the result. Were the feedback step still there, it would open instead of /gym.
  await sequence.proceedToNextStep();
  expect(opened()[0]).toEqual(['/gym']);
});

it('starts the app afresh when the next screen does not come', async () => {
  const { clone, sequence } = await playInClone();
  // Replaced before the game ends, since jsdom can't reload a page.
  vi.stubGlobal('location', { reload: () => events.push('reloaded') });
  await clone.proceedToNextStep();
  // Two seconds until the report and half a second more until the reload.
  await vi.advanceTimersByTimeAsync(2500);
  expect(events.slice(-2)).toEqual(['reported', 'reloaded']);
  expect(sequence.isRunningSequence).toBe(false);
});

// Creating succeeds here and showing fails, so there is something to close before the dialog
// appears.
it('tells the user when there is no second web view, and closes what there is of it', async () => {
  await openGame({ showWebViewClone: () => Promise.reject('no room') });
  expect(events).toEqual(['dismissed', 'told']);
});

it('hands over no other sequence, whose context may hold a password', async () => {
  const createWebViewClone = vi.fn();
  const { open, sequence, navigate } = openPage({ createWebViewClone });
  // Nothing is awaited before the screen opens, so the sequence's type has to be set as soon as it
  // is started.
  void sequence.startRegistrationSequence({ availableValues: { password: 'Tulip-123' } });
  open(TrainingTaskInWebViewCloneComponent);
  expect(navigate).toHaveBeenLastCalledWith(['/']);
  expect(createWebViewClone).not.toHaveBeenCalled();
});
