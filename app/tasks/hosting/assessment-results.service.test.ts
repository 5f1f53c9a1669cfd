/*
 * Checks what `AssessmentResultsService.keep` stores, when it waits for the server, and when it
 * fails. The service is real, while the sequence, the queue and the other services it gets are
 * small objects made here. Tests steer these through variables of the module: `flush` is the
 * server's answer, `accepted` holds the ids it took, and `pushed` and `stored` show what reached
 * the queue. The queue reads them at the moment of a call, so a test can change them after the
 * service was created, and `beforeEach` must set them back.
 */
import { TestBed } from '@angular/core/testing';
import { NEVER, Observable, of, throwError } from 'rxjs';
import { beforeEach, expect, it, vi } from 'vitest';
import { DataService } from '../../data/data.service';
import { TokensService } from '../../data/tokens.service';
import { UserSessionService } from '../../data/user-session.service';
import { AssessmentTaskOutcome } from '../adapters/assessment-task-adapter';
import { QueueService } from '../queue/queue.service';
import { AssessmentTaskRawResults } from '../../core/records/assessment-task-raw-results';
import { AssessmentTaskResults } from '../../core/records/assessment-task-results';
import { RoutesSequenceService, SequenceType } from '../sequence/routes-sequence.service';
import { AssessmentResultsService } from './assessment-results.service';

/**
 * The service gets this very object, so tests change its fields in place. With three steps, index
 * 2 is the last one.
 */
const sequence = {
  type: SequenceType.assessment,
  associatedKey: 'ASSESSMENT_AmPOr',
  context: {} as Record<string, unknown>,
  indexOfCurrentTaskStep: 0,
  numberOfTaskSteps: 3,
  // Looks the context up at each call, so it also writes to a context that a test has put in
  // afterwards.
  addToContext: (values: object) => Object.assign(sequence.context, values),
};

let pushed: AssessmentTaskResults[];
let stored: AssessmentTaskOutcome | undefined;
let flush: Observable<true>;
let accepted: string[];
const userHasFinishedInitialAssessmentInDevice = vi.fn();
let service: AssessmentResultsService;

beforeEach(() => {
  // A fresh context keeps a first half from leaking into the next test.
  Object.assign(sequence, {
    type: SequenceType.assessment,
    context: {},
    indexOfCurrentTaskStep: 0,
  });
  pushed = [];
  stored = undefined;
  flush = of(true);
  accepted = [];
  userHasFinishedInitialAssessmentInDevice.mockClear();

  const queue: Partial<QueueService> = {
    // `push` returns the new length, so the ids run 'result 1', 'result 2' and so on.
    pushAssessmenTaskResults: (results) => `result ${pushed.push(results)}`,
    hasAccepted: (id) => accepted.includes(id),
    pushPartialAssessmentResults: (results, raw) => (stored = [results, raw!]),
    getPartialAssessmentResultsAndDeleteThem: async (shouldDelete) => {
      const taken = stored;
      if (shouldDelete) stored = undefined;
      return taken;
    },
    // A function, so that the `flush` set by the test is taken and not the one from the setup.
    flushAssessmentTaskResultsForAssessment: () => flush,
    flushAssessmentTaskResultsForTrainingSession: () => of(true),
  };
  const forget = async () => undefined;
  TestBed.configureTestingModule({
    providers: [
      { provide: RoutesSequenceService, useValue: sequence },
      { provide: QueueService, useValue: queue },
      { provide: TokensService, useValue: { date: new Date(0) } },
      { provide: UserSessionService, useValue: { userHasFinishedInitialAssessmentInDevice } },
      {
        provide: DataService,
        useValue: {
          invalidateAssessmentWithType: forget,
          invalidateTrainingSessionWithType: forget,
        },
      },
    ],
  });
  service = TestBed.inject(AssessmentResultsService);
});

/**
 * The key inside the outcome can differ from the task that was played: both halves of the blue
 * shape carry `THE_BLUE_SHAPE`.
 */
const outcome = (key: string, variable: string): AssessmentTaskOutcome => [
  new AssessmentTaskResults(key, undefined, false, [{ id: variable, value: 1 }], 60, 800),
  AssessmentTaskRawResults.withRawVariables(key, [], 800),
];

it.each(['the sequence remembers it', 'only the store has it'])(
  'joins the halves of the blue shape when %s',
  async (memory) => {
    await service.keep('THE_BLUE_SQUARE', outcome('THE_BLUE_SHAPE', 'square'));
    expect(pushed).toEqual([]);

    // Emptying the context leaves the queue's store as the one place to recall the first half
    // from.
    if (memory !== 'the sequence remembers it') sequence.context = {};
    await service.recallFirstHalf('THE_BLUE_BALL');
    await service.keep('THE_BLUE_BALL', outcome('THE_BLUE_SHAPE', 'ball'));
    expect(pushed.map(({ variables }) => variables.map(({ key }) => key))).toEqual([
      ['ball', 'square'],
    ]);
    // The half must be gone once it is joined, or it could be joined again later.
    expect(stored).toBeUndefined();
  },
);

it.each([
  { type: SequenceType.assessment, index: 0, isLast: false },
  { type: SequenceType.assessment, index: 2, isLast: true },
  { type: SequenceType.training, index: 0, isLast: true },
])('task $index of type $type is the last one: $isLast', async ({ type, index, isLast }) => {
  Object.assign(sequence, { type, indexOfCurrentTaskStep: index });
  // Delivery fails in all three rows, so what differs is whether `keep` lets that through.
  flush = throwError(() => 'no connection');
  const kept = service.keep('THE_BALL', outcome('THE_BALL', 'a'));

  // The user can go on without the server, but not to a summary of scores.
  if (isLast) await expect(kept).rejects.toThrow();
  else await expect(kept).resolves.toBeUndefined();
  expect(pushed).toMatchObject([{ isLastTask: isLast, timestamp: '01/01/1970 00:00:00' }]);
  const isAssessmentDone = isLast && type === SequenceType.assessment;
  // An assessment counts as finished on the device even though `keep` has just rejected for its
  // last task.
  expect(userHasFinishedInitialAssessmentInDevice).toHaveBeenCalledTimes(isAssessmentDone ? 1 : 0);
});

it.each([
  { isOwnAccepted: true, outcome: 'is shown' },
  { isOwnAccepted: false, outcome: 'has to wait' },
])('a summary $outcome when an old result is refused for good', async ({ isOwnAccepted }) => {
  sequence.type = SequenceType.training;
  flush = throwError(() => 'refused');
  // This is the id that the first push returns. The flush fails in both rows, so acceptance of the
  // own result decides.
  if (isOwnAccepted) accepted = ['result 1'];
  const kept = service.keep('THE_BALL', outcome('THE_BALL', 'a'));
  if (isOwnAccepted) await expect(kept).resolves.toBeUndefined();
  else await expect(kept).rejects.toThrow();
});

it('has stored the results before the server answers, and nothing of a test played alone', async () => {
  flush = NEVER;
  // Not awaited, as this flush never answers. The check comes straight after the call, so the push
  // must happen before `keep` first waits.
  void service.keep('THE_BALL', outcome('THE_BALL', 'a'));
  expect(pushed).toHaveLength(1);

  sequence.type = SequenceType.singleAssessmentTask;
  // This can be awaited although `flush` is still `NEVER`, which shows that a test played alone
  // does not wait for it.
  await service.keep('THE_BALL', outcome('THE_BALL', 'a'));
  expect(pushed).toHaveLength(1);
});
