/*
 * Drives the sequence service against a fake router and checks which addresses open, which values
 * travel with them and how a sequence's promise settles. Starting a sequence returns a promise
 * that stays pending until the end, so tests hold on to it and let the first screen arrive before
 * moving on, because a move under way refuses the next. The fake can hold navigations back or
 * reject them, which exposes the moment between marking a step as current and arriving there.
 */
import { TestBed } from '@angular/core/testing';
import { Params, Router } from '@angular/router';
import { beforeEach, describe, expect, it, vi } from 'vitest';
import {
  RepeatableNavigation,
  RoutesSequenceService,
  SequenceType,
} from './routes-sequence.service';

/** Opens every address at once and notes it, unless it holds the next ones under way or has no connection. */
class FakeRouter {
  readonly opened: string[] = [];
  readonly values: Params[] = [];
  private held: (() => void)[] = [];
  isHolding = false;
  isOffline = false;
  latest?: RepeatableNavigation;

  navigate(
    commands: string[],
    { queryParams, info }: { queryParams: Params; info?: RepeatableNavigation },
  ): Promise<boolean> {
    // Noted before the offline check, so that a failed navigation can still be repeated. A move
    // onto the end step passes no info and clears this.
    this.latest = info;
    if (this.isOffline) return Promise.reject(new Error('Failed to fetch the module'));
    this.opened.push(commands.join('/'));
    this.values.push(queryParams);
    // The address already counts as opened while its promise is held, just as a screen can appear
    // before the service learns of its arrival.
    return new Promise((resolve) =>
      this.isHolding ? this.held.push(() => resolve(true)) : resolve(true),
    );
  }

  release(): void {
    this.isHolding = false;
    this.held.splice(0).forEach((go) => go());
  }
}

/**
 * Shared by the tests: the service copies each step on starting, so visited marks and values from
 * one sequence don't reach the next.
 */
const end = RoutesSequenceService.createSequenceEndStep('/gym');
/**
 * A timer fires only after the pending promise callbacks have run, so moves that nobody awaits are
 * through by then, unless the router holds them.
 */
const settled = () => new Promise((resolve) => setTimeout(resolve));

let router: FakeRouter;
let sequence: RoutesSequenceService;

beforeEach(() => {
  router = new FakeRouter();
  TestBed.configureTestingModule({ providers: [{ provide: Router, useValue: router }] });
  sequence = TestBed.inject(RoutesSequenceService);
});

describe('a training session', () => {
  const start = () =>
    sequence.startTrainingSessionSequenceWithTaskKeys(
      ['SNAKE', 'MAHJONG', 'THE_BLUE_SHAPE'],
      'NORMAL',
      { backButtonPath: 'gym' },
      end,
    );

  it('leads through games, tests and scores to its end, and settles with the last values', async () => {
    const result = start();
    await settled();
    // The blue shape expands into a square and a ball, making four tasks with two screens each,
    // plus summary and feedback: ten screens. The start opens the first, these nine moves the
    // rest.
    for (let i = 0; i < 9; i++) await sequence.proceedToNextStep();
    expect(router.opened).toEqual([
      '/task-instructions/SNAKE',
      '/training-task/SNAKE',
      '/task-instructions/MAHJONG',
      '/training-task/MAHJONG',
      '/task-instructions/THE_BLUE_SQUARE',
      '/assessment-task/THE_BLUE_SQUARE',
      '/task-instructions/THE_BLUE_BALL',
      '/assessment-task/THE_BLUE_BALL',
      '/training-session-score-summary',
      '/request-feedback',
    ]);
    expect(router.values[0]).toEqual({ backButtonPath: 'gym' });

    // This move reaches the last step, so its values become the result of the whole sequence.
    await sequence.proceedToNextStep({ done: 'yes' });
    await expect(result).resolves.toEqual({ done: 'yes' });
    expect(router.opened.at(-1)).toBe('/gym');
    expect(sequence.isRunningSequence).toBe(false);
    expect(sequence.context['taskKeys']).toHaveLength(4);
  });

  it('can be left at its first instructions only, and counts tasks', async () => {
    void start();
    await settled();
    expect([sequence.canAbortAtStart, sequence.indexOfCurrentTaskStep]).toEqual([true, 0]);
    // Skipping passes over the game as well and lands on the second task's instructions. One task
    // step then lies before the current one, hence index 1.
    await sequence.skipStep();
    expect([sequence.canAbortAtStart, sequence.indexOfCurrentTaskStep]).toEqual([false, 1]);
    expect(sequence.numberOfTaskSteps).toBe(4);
  });

  it('ignores a second tap while the first one is under way', async () => {
    void start();
    await settled();
    router.isHolding = true;
    void sequence.proceedToNextStep();
    // The first call has marked its step and set the moving flag before it waits, so this one
    // returns at once. Otherwise the sequence would be at the instructions for MAHJONG.
    void sequence.proceedToNextStep();
    router.release();
    await settled();
    expect(sequence.pathOfCurrentStep).toBe('/training-task/SNAKE');
  });

  // The button counts on from the current step, while the repeat aims at the index it was created
  // with. Both reach the game only because the failed move put the visited marks back.
  it.each([
    { how: 'by its button', again: () => sequence.proceedToNextStep() },
    { how: 'by repeating the navigation', again: async () => router.latest?.repeat() },
  ])('stays where the next screen did not arrive, and goes on $how', async ({ again }) => {
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    void start();
    await settled();
    router.isOffline = true;
    await sequence.proceedToNextStep();
    expect(sequence.pathOfCurrentStep).toBe('/task-instructions/SNAKE');

    router.isOffline = false;
    await again();
    await settled();
    expect(sequence.pathOfCurrentStep).toBe('/training-task/SNAKE');
    expect(router.opened.at(-1)).toBe('/training-task/SNAKE');
  });

  it('fails with the reason when aborted, at its last step', async () => {
    const result = start();
    await settled();
    // The promise is rejected and the end screen requested before the first wait, so both are done
    // when the expectation below resumes.
    void sequence.abort('left');
    await expect(result).rejects.toBe('left');
    expect([router.opened.at(-1), sequence.type]).toEqual(['/gym', SequenceType.none]);
  });
});

it('passes over the question about the app once that step is removed', async () => {
  void sequence.startSingleTrainingTaskSequenceWithKey('SNAKE', {}, end);
  await settled();
  await sequence.proceedToNextStep();
  await sequence.proceedToNextStep();
  // Removing a step ahead leaves the visited marks alone, so the result stays current and the next
  // move goes straight to the end.
  sequence.removeFeedbackStep();
  await sequence.proceedToNextStep();
  expect(router.opened.slice(-2)).toEqual(['/training-task-result/SNAKE', '/gym']);
});

it('settles although the end screen destroys the sequence on opening', async () => {
  const result = sequence.startSingleAssessmentTaskSequenceWithKey('THE_BALL', {}, end);
  await settled();
  await sequence.proceedToNextStep();
  router.isHolding = true;
  void sequence.proceedToNextStep({ score: 1 });
  // The move to the end is already marked as finishing, so this call leaves the run in place and
  // the promise can still resolve with the score.
  sequence.destroySequence();
  router.release();
  await expect(result).resolves.toEqual({ score: 1 });
});

it('sends an interrupted test back to its instructions', async () => {
  void sequence.startAssessmentSequenceWithTaskKeys(['THE_BALL', 'THE_FLOWERS'], 'A', {}, end);
  await settled();
  // From the first instructions to the second; the next move opens that test, and going back
  // returns one step.
  await sequence.skipStep();
  await sequence.proceedToNextStep();
  await sequence.goBackToAssessmentTaskInstructions();
  expect(sequence.pathOfCurrentStep).toBe('/task-instructions/THE_FLOWERS');
});

it('shows a fresh result when a game is played again', async () => {
  void sequence.startSingleTrainingTaskSequenceWithKey('SNAKE', {}, end);
  await settled();
  await sequence.proceedToNextStep();
  await sequence.proceedToNextStep({ score: 12 });
  // Values already on a step win over new ones, so without the reset the old 12 would override the
  // 30. The fresh step counts as visited, which keeps it current for going back.
  sequence.resetResultsStepInSingleTrainingTaskSequenceWithKey('SNAKE');
  await sequence.goBack();
  await sequence.proceedToNextStep();
  await sequence.proceedToNextStep({ score: 30 });
  expect(router.values.at(-1)).toEqual({ score: 30 });
});

describe('registration', () => {
  it('begins once its first screen has arrived', async () => {
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    router.isOffline = true;
    void sequence.startRegistrationSequence({});
    await settled();
    expect(sequence.isRunningSequence).toBe(false);

    router.isOffline = false;
    // The failed start dropped the run, but the repeat still holds it and makes it current again,
    // so the original promise can yet settle.
    router.latest?.repeat();
    await settled();
    expect(sequence.pathOfCurrentStep).toBe('/registration-credentials');
  });

  it('leads back to the welcome screen from its first step, which cannot be aborted', async () => {
    void sequence.startRegistrationSequence({ availableValues: { email: 'a@b.c' } });
    await settled();
    expect([sequence.pathOfCurrentStep, sequence.canAbortAtStart]).toEqual([
      '/registration-credentials',
      false,
    ]);
    // The welcome screen before the first question and the end step are left out of both numbers.
    expect([sequence.indexOfCurrentStep, sequence.numberOfSteps]).toEqual([0, 4]);
    await sequence.goBack();
    expect(router.opened.at(-1)).toBe('/authentication');
  });

  it('settles at once when nothing is left to ask', async () => {
    // With all four questions avoided, the very first move is already the finishing one and
    // carries no values, hence the empty result.
    const result = sequence.startRegistrationSequence({
      endStep: RoutesSequenceService.createSequenceEndStep('/authenticate'),
      avoidRegistrationSteps: [
        'requestCredentialsStep',
        'requestNameStep',
        'requestBirthdayStep',
        'requestGenderStep',
      ],
    });
    // Starting replaces the context, so additions must come after it; they then survive the end of
    // the sequence.
    sequence.addToContext({ email: 'a@b.c' });
    await expect(result).resolves.toEqual({});
    expect(sequence.context).toEqual({ email: 'a@b.c' });
  });
});
