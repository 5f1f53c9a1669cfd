import { inject, Injectable } from '@angular/core';
import { Params } from '@angular/router';
import { CloudLogService } from '../../core/cloud-log.service';
import { MobileDeviceService } from '../../core/device/mobile-device.service';
import { parentWebView } from '../../core/device/native-bridge';
import { appSwitches } from '../../core/settings';
import { LocalDatabaseService } from '../../data/local-database.service';
import { errorText } from '../installation/install-errors';
import { QueueService } from '../queue/queue.service';
import {
  RoutesSequenceService,
  SequenceType,
  SkillsByTaskKey,
} from '../sequence/routes-sequence.service';

/** What the second web view needs to know of the sequence that its game belongs to. */
export interface ParentContext {
  readonly taskKey: string;
  readonly url: string;
  readonly queryParams: Params;
  readonly routesSequenceType: SequenceType;
  readonly routesAssociatedKey?: string;
  readonly routesSequenceSkillsByTaskKey: SkillsByTaskKey;
  readonly routesSequenceContext: Record<string, unknown>;
}

type GlobalState = ParentContext & typeof appSwitches;

/** How the game in the second web view has ended. A finished one adds its score, time and level. */
export interface CloneOutcome extends Params {
  readonly didAbort: boolean;
  readonly shouldRemoveFeedbackStep: boolean;
  /** Why it was broken off. */
  readonly output?: unknown;
}

const stateName = '__$quorvane$__globalState';
const runSequenceName = '__$quorvane$__runSequence';

const cloneWindow = window as unknown as Record<string, unknown>;

/**
 * What this app and its copy in a second web view say to each other. They are two pages, which share
 * nothing but the device's store.
 */
@Injectable({ providedIn: 'root' })
export class WebViewMessagesService {
  private readonly mobileDeviceService = inject(MobileDeviceService);
  private readonly routesSequenceService = inject(RoutesSequenceService);
  private readonly localDatabaseService = inject(LocalDatabaseService);
  private readonly queueService = inject(QueueService);
  private readonly cloudLogService = inject(CloudLogService);

  // For the page that waits

  /** Resolves with the last message of the second web view, which is then being closed. */
  async runTaskInWebViewClone(
    taskKey: string,
    url: string,
    queryParams: Params,
  ): Promise<{ payload?: CloneOutcome } | undefined> {
    const device = this.mobileDeviceService;
    const command = this.commandFor(taskKey, url, queryParams);
    await device.createWebViewClone();
    await device.showWebViewClone();
    const message = await device.loadTaskInWebViewCloneWithJsCommand(command);
    void this.dismissClone().then(() => this.sendResults(taskKey));
    return message as { payload?: CloneOutcome } | undefined;
  }

  async dismissClone(): Promise<void> {
    try {
      await this.mobileDeviceService.dismissWebViewClone();
    } catch (error) {
      this.cloudLogService.logError(`dismissWebViewClone error: ${errorText(error)}`);
    }
  }

  // For the second web view

  /** Offers the function that the parent page's command calls. The answer takes it away again. */
  offerToRun(runSequence: () => void): () => void {
    cloneWindow[runSequenceName] = runSequence;
    return () => delete cloneWindow[runSequenceName];
  }

  processContextFromParentWebView(): ParentContext | undefined {
    const state = cloneWindow[stateName] as GlobalState | null | undefined;
    if (typeof state !== 'object' || state === null) return undefined;

    const { isShortTrainingTaskDurationEnabled, isTutorialOfferForced, ...context } = state;
    const switches = { isShortTrainingTaskDurationEnabled, isTutorialOfferForced };
    for (const [name, value] of Object.entries(switches)) {
      if (typeof value === 'boolean') appSwitches[name as keyof typeof appSwitches] = value;
    }
    return context;
  }

  notifyWeAreUpAndRunning(): void {
    this.postMessage('UP_AND_RUNNING');
  }

  notifyTrainingTaskFinished(outcome: CloneOutcome): void {
    this.postMessage('TRAINING_TASK_FINISHED', outcome);
  }

  postMessage(title: string, payload: unknown = ''): void {
    parentWebView()?.postMessage({ title, payload });
  }

  private commandFor(taskKey: string, url: string, queryParams: Params): string {
    const { type, associatedKey, skillsByTaskKey, context } = this.routesSequenceService;
    const state: GlobalState = {
      ...appSwitches,
      taskKey,
      url: url.replace('training-task-in-web-view-clone', 'training-task-direct'),
      queryParams,
      routesSequenceType: type,
      routesAssociatedKey: associatedKey,
      routesSequenceSkillsByTaskKey: skillsByTaskKey,
      routesSequenceContext: context,
    };
    // Older web views take these two for ends of lines, which break a text in a script.
    const json = JSON.stringify(state).replace(/[\u2028\u2029]/g, (end) =>
      end === '\u2028' ? '\\u2028' : '\\u2029',
    );
    return `window.${stateName} = ${json}; window.${runSequenceName}();`;
  }

  /** Closing cuts off what the second web view was sending. */
  private async sendResults(taskKey: string): Promise<void> {
    await this.localDatabaseService.releaseItemsBeingSynced();
    // What isn't sent now waits in the store for a later time.
    this.queueService.flushTrainingTaskResults(taskKey).subscribe({ error: () => undefined });
  }
}
