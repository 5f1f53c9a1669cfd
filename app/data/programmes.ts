import { inject, Injectable } from '@angular/core';
import { firstValueFrom, Observable, Subject } from 'rxjs';
import { AssessmentType, TrainingSessionType } from '../core/model/programmes';
import { expandTaskKeys } from '../tasks/catalogue/catalogue';
import { Assessment } from '../tasks/records/assessment';
import { TrainingSession } from '../tasks/records/training-session';
import { DataLoads, Load } from './data-load';
import { EngineService } from './engine.service';
import { drawTrainingTaskKeys, entriesOf, localAssessmentTaskKeys } from './local-programmes';
import { LocalDatabaseService } from './local-database.service';
import { PendingAssessmentResult } from './pending-results';
import { Dated } from './statistics';
import { storageKey } from './storage-keys';

/** What is stored of an assessment or a training session. */
interface StoredProgramme {
  readonly taskKeys: string[];
  readonly numberOfTasks: number;
}

interface Source {
  ask(): Promise<StoredProgramme | undefined>;
  makeUp(): StoredProgramme;
  /** The server doesn't know yet what waits on this device to be sent: ask again next time. */
  isSoonOutOfDate?: boolean;
}

interface ProgrammeCopy {
  readonly date: Date;
  readonly value: StoredProgramme;
  readonly isLocal: boolean;
}

/** Assessments and training sessions: from the server, kept on the device, made up here when need be. */
@Injectable({ providedIn: 'root' })
export class Programmes {
  private readonly loads = inject(DataLoads);
  private readonly engine = inject(EngineService);
  private readonly database = inject(LocalDatabaseService);

  private readonly assessments = new Map<string, Subject<Dated<Assessment>>>();
  private readonly sessions = new Map<string, Subject<Dated<TrainingSession>>>();
  /** The load that may deliver, by kind and type; an invalidated one may not. */
  private readonly running = new Map<string, Load>();

  getAssessmentWithType(type: AssessmentType): Observable<Dated<Assessment>> {
    const id = `Assessment ${type.key}`;
    const values$ = streamOf(this.assessments, type.key);
    if (!this.running.get(id)?.isCurrent) {
      void this.deliver(id, values$, (load) => this.loadAssessment(type, load));
    }
    return values$;
  }

  getTrainingSessionWithType(type: TrainingSessionType): Observable<Dated<TrainingSession>> {
    const id = `TrainingSession ${type.key}`;
    const values$ = streamOf(this.sessions, type.key);
    void this.deliver(id, values$, (load) => this.loadTrainingSession(type, load));
    return values$;
  }

  invalidateAssessmentWithType(type: AssessmentType): Promise<void> {
    return this.invalidate('Assessment', type.key);
  }

  invalidateTrainingSessionWithType(type: TrainingSessionType): Promise<void> {
    return this.invalidate('TrainingSession', type.key);
  }

  private async deliver<T>(
    id: string,
    values$: Subject<Dated<T>>,
    read: (load: Load) => Promise<Dated<T>>,
  ): Promise<void> {
    const load = this.loads.begin();
    this.running.set(id, load);
    const value = await read(load);
    const mayDeliver = load.isCurrent && this.running.get(id) === load;
    if (this.running.get(id) === load) this.running.delete(id);
    if (mayDeliver) values$.next(value);
  }

  private async invalidate(kind: 'Assessment' | 'TrainingSession', typeKey: string): Promise<void> {
    this.running.delete(`${kind} ${typeKey}`);
    await this.database
      .deleteCopy(storageKey(kind, this.loads.begin().userId, typeKey))
      .catch((error: unknown) => console.warn(`${kind} ${typeKey} was not deleted`, error));
  }

  private async loadAssessment(type: AssessmentType, load: Load): Promise<Dated<Assessment>> {
    const results = await this.database.getStoredAssessmentResults(type.key).catch(() => []);
    const copy = await this.readOrAsk('Assessment', type.key, load, {
      ask: () => this.askAssessmentSteps(type),
      makeUp: () => ({
        taskKeys: localAssessmentTaskKeys,
        numberOfTasks: localAssessmentTaskKeys.length,
      }),
      isSoonOutOfDate: results.length > 0,
    });
    const done = await this.taskKeysDoneHere(results);
    const open = copy.value.taskKeys.filter((key) => !done.has(key));
    return [copy.date, new Assessment(type, entriesOf(open), copy.value.numberOfTasks)];
  }

  private async loadTrainingSession(
    type: TrainingSessionType,
    load: Load,
  ): Promise<Dated<TrainingSession>> {
    const copy = await this.readOrAsk('TrainingSession', type.key, load, {
      ask: () => this.askTrainingSteps(type),
      makeUp: () => {
        const taskKeys = expandTaskKeys(drawTrainingTaskKeys(type));
        return { taskKeys, numberOfTasks: taskKeys.length };
      },
    });
    return [copy.date, new TrainingSession(type, entriesOf(copy.value.taskKeys))];
  }

  /** A copy that was made up on the device gives way as soon as the server answers. */
  private async readOrAsk(
    kind: 'Assessment' | 'TrainingSession',
    typeKey: string,
    load: Load,
    { ask, makeUp, isSoonOutOfDate = false }: Source,
  ): Promise<ProgrammeCopy> {
    const id = storageKey(kind, load.userId, typeKey);
    const stored = (await this.database.getCopy(id).catch(() => undefined)) as
      ProgrammeCopy | undefined;
    if (stored && !stored.isLocal) return stored;

    const answer = await ask().catch(() => undefined);
    if (!answer && stored) return stored;

    const value = answer ?? makeUp();
    const copy = { date: new Date(), value, isLocal: !answer || isSoonOutOfDate };
    if (this.running.get(`${kind} ${typeKey}`) === load && load.isCurrent) {
      await this.database
        .storeCopy(id, value, copy.isLocal)
        .catch((error: unknown) => console.warn(`${kind} ${typeKey} was not stored`, error));
    }
    return copy;
  }

  private async askAssessmentSteps(type: AssessmentType): Promise<StoredProgramme | undefined> {
    const steps = await firstValueFrom(this.engine.getAssessmentSteps(type.key));
    const known = (keys: string[]) => entriesOf(expandTaskKeys(keys)).map(({ key }) => key);
    const all = known(steps.map(({ taskKey }) => taskKey));
    const open = known(steps.filter(({ finished }) => !finished).map(({ taskKey }) => taskKey));
    return all.length > 0 ? { taskKeys: open, numberOfTasks: all.length } : undefined;
  }

  private async askTrainingSteps(type: TrainingSessionType): Promise<StoredProgramme | undefined> {
    const keys = expandTaskKeys(await firstValueFrom(this.engine.getTrainingSteps(type.key)));
    const isValid =
      TrainingSession.areTasksValidForTraining(entriesOf(keys)) &&
      entriesOf(keys).length === keys.length;
    return isValid ? { taskKeys: keys, numberOfTasks: keys.length } : undefined;
  }

  /** Tests whose results still wait here, or are on their way, are done all the same. */
  private async taskKeysDoneHere(results: PendingAssessmentResult[]): Promise<Set<string>> {
    const lastEnd = results.findLastIndex(({ isLastTask }) => isLastTask);
    const done = expandTaskKeys(results.slice(lastEnd + 1).map(({ taskKey }) => taskKey));
    const half = await this.database.getPartialAssessmentResultsAndDeleteThem(false);
    if (half) done.push('THE_BLUE_SQUARE');
    return new Set(done);
  }
}

function streamOf<T>(streams: Map<string, Subject<T>>, key: string): Subject<T> {
  const existing = streams.get(key);
  if (existing) return existing;

  const stream = new Subject<T>();
  streams.set(key, stream);
  return stream;
}
