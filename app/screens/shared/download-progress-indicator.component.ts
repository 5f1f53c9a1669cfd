/*
 * Turns state and progress of one of two installs, tasks or relaxation media, into a labelled
 * progress bar. Both services are followed all the time, and isForAssets picks the one whose
 * signals the computed values use, so the display follows when the input or a stream changes.
 * While the chosen install is idle, nothing is rendered.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import {
  AssetsSyncService,
  State as AssetsState,
} from '../../tasks/installation/assets-sync.service';
import { State, TasksSyncService } from '../../tasks/installation/tasks-sync.service';

/**
 * The task states that get a title. In another state that isn't idle the bar shows without one.
 */
const working = [State.downloadingData, State.loadingInMemory, State.decodingData];

/** Shows how far an install is, and nothing at other times. */
@Component({
  selector: 'qrv-download-progress-indicator',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @if (isOperationInProgress()) {
      <label>
        {{ title() }}
        <progress class="yard-progress" max="100" [attr.value]="value()"></progress>
      </label>
    }
  `,
  styles: `
    :host {
      display: block;
    }
    label {
      display: grid;
      gap: var(--yard-2);
      padding: var(--yard-3) 0;
      font-weight: 700;
    }
    :host(.atFoot) label {
      position: relative;
      z-index: 2;
      padding: var(--yard-3) var(--yard-edge) calc(var(--yard-3) + var(--safe-bottom));
      background: var(--yard-surface);
      box-shadow: var(--yard-e2);
    }
  `,
  host: { '[class.atFoot]': '!showInline()' },
})
export class DownloadProgressIndicatorComponent {
  /** Among other content, instead of as a bar below the part that scrolls. */
  readonly showInline = input(true);

  /** Follows the relaxation media instead of the tasks. */
  readonly isForAssets = input(false);

  private readonly tasks = inject(TasksSyncService);
  /**
   * requireSync spares the undefined of a signal without a first value, but throws unless the
   * stream emits at once on subscription, as a BehaviorSubject does. The same holds for the three
   * others.
   */
  private readonly state = toSignal(this.tasks.installOmnibusState$, { requireSync: true });
  private readonly progress = toSignal(this.tasks.installOmnibusProgress$, { requireSync: true });

  private readonly assets = inject(AssetsSyncService);
  private readonly assetsState = toSignal(this.assets.installAssetsState$, { requireSync: true });
  private readonly assetsProgress = toSignal(this.assets.installAssetsProgress$, {
    requireSync: true,
  });

  /**
   * Null removes the value attribute, and a progress element without one shows work of unknown
   * length. At a progress of 40, downloadingData gives 40 but loadingInMemory null.
   */
  protected readonly value = computed(() => {
    if (this.isForAssets()) return this.assetsProgress();
    // Nobody knows how far a system program is with an archive.
    return this.state() === State.loadingInMemory ? null : this.progress();
  });
  /**
   * Each service has its own State type, so each state must be compared with the idle of its own.
   */
  protected readonly isOperationInProgress = computed(() =>
    this.isForAssets() ? this.assetsState() !== AssetsState.idle : this.state() !== State.idle,
  );
  protected readonly title = computed(() => {
    if (this.isForAssets()) return 'Initialising Spa';
    return working.includes(this.state()) ? 'Initialising Tasks & Games' : '';
  });
}
