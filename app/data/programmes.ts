import { inject, Injectable } from '@angular/core';
import { firstValueFrom, Observable, Subject } from 'rxjs';
import { AssessmentType, TrainingSessionType } from '../core/model/programmes';
import { withTimeLimit } from '../core/time-limit';
import { expandTaskKeys, initialAssessmentKeys } from '../core/model/catalogue';
import { Assessment } from '../core/records/assessment';
import { TrainingSession } from '../core/records/training-session';
import { CachedCopy } from './cached-copies';
import { DataLoads, Load } from './data-load';
import { EngineService } from './engine.service';
import { drawTrainingTaskKeys, entriesOf } from './local-programmes';
import { LocalDatabaseService } from './local-database.service';
import { Dated } from './statistics';
import { storageKey } from './storage-keys';
import { UserSessionService } from './user-session.service';

type Kind = 'Assessment' | 'TrainingSession';

/** What is stored of an assessment or a training session. */
interface StoredProgramme {
  readonly taskKeys: string[];
  readonly numberOfTasks: number;
}

interface Source<T> {
  ask(): Promise<StoredProgramme | undefined>;
  makeUp(): StoredProgramme;
  read(programme: StoredProgramme): T | Promise<T>;
}

/** After this time without an answer from the server the device's copy will do. */
const patienceMs = 3000;
/** One that is made up may offer again what was done on another device. */
const patienceWithoutCopyMs = 15_000;

/**
 * Assessments and training sessions: from the server, which knows what was done on other devices. Without
 * it the copy on this device stands in, or one that is made up here.
 */
@Injectable({ providedIn: 'root' })
export class Programmes {
  private readonly loads = inject(DataLoads);
  private readonly session = inject(UserSessionService);
  private readonly engine = inject(EngineService);
  private readonly database = inject(LocalDatabaseService);

  private readonly assessments = new Map<string, Subject<Dated<Assessment>>>();
  private readonly sessions = new Map<string, Subject<Dated<TrainingSession>>>();
  /** The load that may store and deliver, by kind and type; an invalidated one may not. */
  private readonly newest = new Map<string, Load>();
  /** Copies are stored and deleted one after the other, and read after that. */
  private changes: Promise<unknown> = Promise.resolve();

  getAssessmentWithType(type: AssessmentType): Observable<Dated<Assessment>> {
    const values$ = streamOf(this.assessments, type.key);
    void this.load('Assessment', type.key, values$, {
      ask: () => this.askAssessmentSteps(type),
      makeUp: () => {
        const taskKeys = expandTaskKeys(initialAssessmentKeys);
        return { taskKeys, numberOfTasks: taskKeys.length };
      },
      read: async ({ taskKeys, numberOfTasks }) => {
        const done = await this.taskKeysDoneHere(type);
        const half = await this.database.getPartialAssessmentResultsAndDeleteThem(false);
        if (half) done.add('THE_BLUE_SQUARE');
        const open = taskKeys.filter((key) => !done.has(key));
        return new Assessment(type, entriesOf(open), numberOfTasks);
      },
    });
    return values$;
  }

  getTrainingSessionWithType(type: TrainingSessionType): Observable<Dated<TrainingSession>> {
    const values$ = streamOf(this.sessions, type.key);
    void this.load('TrainingSession', type.key, values$, {
      ask: () => this.askTrainingSteps(type),
      makeUp: () => {
        const taskKeys = expandTaskKeys(drawTrainingTaskKeys(type, this.session.registrationDate));
        return { taskKeys, numberOfTasks: taskKeys.length };
      },
      read: ({ taskKeys }) => new TrainingSession(type, entriesOf(taskKeys)),
    });
    return values$;
  }

  /** Without the server the copy is all that knows which tests are done: it only loses this one. */
  invalidateAssessmentWithType(type: AssessmentType, doneKey: string): Promise<void> {
    const done = expandTaskKeys([doneKey]);
    return this.invalidate('Assessment', type.key, async (id) => {
      const copy = await this.database.getCopy<StoredProgramme>(id);
      const taskKeys = copy?.value.taskKeys.filter((key) => !done.includes(key)) ?? [];
      // After the last test all are open again.
      if (!copy || taskKeys.length === 0) return this.database.deleteCopy(id);
      return this.database.storeCopy(id, { ...copy.value, taskKeys });
    });
  }

  invalidateTrainingSessionWithType(type: TrainingSessionType): Promise<void> {
    return this.invalidate('TrainingSession', type.key, (id) => this.database.deleteCopy(id));
  }

  /** Delivers once, and again when the server's answer comes late. */
  private async load<T>(
    kind: Kind,
    typeKey: string,
    values$: Subject<Dated<T>>,
    { ask, makeUp, read }: Source<T>,
  ): Promise<void> {
    const load = this.loads.begin();
    this.newest.set(`${kind} ${typeKey}`, load);
    const isWanted = () => load.isCurrent && this.newest.get(`${kind} ${typeKey}`) === load;
    const id = storageKey(kind, load.userId, typeKey);
    const store = (value: StoredProgramme) => {
      void this.change(id, async () => {
        if (isWanted()) await this.database.storeCopy(id, value);
      });
      return { date: new Date(), value };
    };
    const deliver = async ({ date, value }: CachedCopy<StoredProgramme>) => {
      const programme = await read(value);
      if (isWanted()) values$.next([date, programme]);
    };

    const answer = ask().then(
      (value) => value && store(value),
      () => undefined,
    );
    await this.changes;
    const copy = await this.database.getCopy<StoredProgramme>(id).catch(() => undefined);
    const limitMs = copy ? patienceMs : patienceWithoutCopyMs;
    const inTime = await withTimeLimit(answer, limitMs).catch(() => undefined);
    await deliver(inTime ?? copy ?? store(makeUp()));
    const late = inTime ? undefined : await answer;
    if (late) await deliver(late);
  }

  private invalidate(
    kind: Kind,
    typeKey: string,
    correct: (id: string) => Promise<void>,
  ): Promise<void> {
    this.newest.delete(`${kind} ${typeKey}`);
    const id = storageKey(kind, this.loads.begin().userId, typeKey);
    return this.change(id, () => correct(id));
  }

  private change(id: string, run: () => Promise<void>): Promise<void> {
    const changed = this.changes
      .then(run)
      .catch((error: unknown) => console.warn(`The copy ${id} was not changed`, error));
    this.changes = changed;
    return changed;
  }

  private async askAssessmentSteps(type: AssessmentType): Promise<StoredProgramme | undefined> {
    // Read first: a result that gets through meanwhile is missing in the answer and no longer here.
    const done = await this.taskKeysDoneHere(type);
    const steps = await firstValueFrom(this.engine.getAssessmentSteps(type.key));
    const known = (keys: string[]) => entriesOf(expandTaskKeys(keys)).map(({ key }) => key);
    const all = known(steps.map(({ taskKey }) => taskKey));
    const open = known(steps.filter(({ finished }) => !finished).map(({ taskKey }) => taskKey));
    const taskKeys = open.filter((key) => !done.has(key));
    return all.length > 0 ? { taskKeys, numberOfTasks: all.length } : undefined;
  }

  private async askTrainingSteps(type: TrainingSessionType): Promise<StoredProgramme | undefined> {
    const keys = expandTaskKeys(await firstValueFrom(this.engine.getTrainingSteps(type.key)));
    const isValid =
      TrainingSession.areTasksValidForTraining(entriesOf(keys)) &&
      entriesOf(keys).length === keys.length;
    return isValid ? { taskKeys: keys, numberOfTasks: keys.length } : undefined;
  }

  /** Tests whose results still wait here, or are on their way, are done all the same. */
  private async taskKeysDoneHere(type: AssessmentType): Promise<Set<string>> {
    const { userId } = this.session;
    const results = await this.database.getStoredAssessmentResults(type.key).catch(() => []);
    const lastEnd = results.findLastIndex(({ isLastTask }) => isLastTask);
    // A page that was closed right after the end has stored the result, but not always this.
    if (lastEnd >= 0 && this.session.userId === userId) {
      this.session.userHasFinishedInitialAssessmentInDevice();
    }
    return new Set(expandTaskKeys(results.slice(lastEnd + 1).map(({ taskKey }) => taskKey)));
  }
}

function streamOf<T>(streams: Map<string, Subject<T>>, key: string): Subject<T> {
  const existing = streams.get(key);
  if (existing) return existing;

  const stream = new Subject<T>();
  streams.set(key, stream);
  return stream;
}
