import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  ElementRef,
  inject,
  input,
  signal,
  viewChild,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { MobileDeviceService } from '../../core/device/mobile-device.service';
import { BrowserService } from '../../core/page/browser.service';
import { keepPageStill } from '../../core/page/keep-page-still';
import { DeviceOrientationComponent } from '../../core/shell/device-orientation.component';
import { ActivityOverlayComponent } from '../../elements/activity-overlay.component';
import { StatusBarComponent } from '../../elements/status-bar.component';
import { ScoreBarMeasures } from './playing-area';
import { backgroundImageForApp, Styles } from './task-background';

/** Where a task plays: its background, the frame, the score bar inside the element, and a cover while it loads. */
@Component({
  selector: 'qrv-task-stage',
  imports: [
    ActivityOverlayComponent,
    DeviceOrientationComponent,
    StatusBarComponent,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './task-stage.component.html',
  styleUrl: './task-stage.component.css',
})
export class TaskStageComponent {
  /** Name of the task, a translation key. */
  readonly name = input.required<string>();
  readonly showActivityOverlay = input.required<boolean>();
  /** In percent, where the task tells it. */
  readonly loadingProgress = input<number>();

  protected readonly taskClasses = signal('');
  protected readonly taskStyles = signal<Styles>({});
  protected readonly scoreBarClass = computed(() => {
    const placement = this.isVertical ? 'scoreBarContainerVertical' : 'scoreBarContainer';
    return `${placement} ${sides.get(this.orientation() ?? '') ?? ''}`;
  });

  private readonly mobileDeviceService = inject(MobileDeviceService);
  private readonly browserService = inject(BrowserService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly isVertical = this.mobileDeviceService.isScoreBarVertical;
  private readonly orientation = toSignal(this.mobileDeviceService.screenOrientation$, {
    initialValue: screen.orientation?.type,
  });
  private readonly background = viewChild.required<ElementRef<HTMLElement>>('background');
  private readonly scoreBar = viewChild.required<ElementRef<HTMLElement>>('scoreBar');

  constructor() {
    keepPageStill();
  }

  get width(): number {
    return this.background().nativeElement.offsetWidth;
  }

  measureScoreBar(): ScoreBarMeasures {
    const { width, height, right } = getComputedStyle(this.scoreBar().nativeElement);
    return {
      isVertical: this.isVertical,
      width: parseInt(width, 10),
      height: parseInt(height, 10),
      right: parseInt(right, 10),
    };
  }

  /** A task's picture covers the whole stage, so it can't stay in the frame. */
  showBackground(image = '', classNames = '', styles: Styles = {}): void {
    const ownImage = backgroundImageForApp(image);
    if (classNames) this.taskClasses.set(classNames);
    this.taskStyles.update((earlier) => ({
      ...earlier,
      ...styles,
      ...(ownImage && { 'background-image': ownImage }),
    }));
  }

  /** The task's style sheets hold here, too, as long as the stage stands. */
  async addCss(cssText: string): Promise<void> {
    const style = await this.browserService.addCss(cssText);
    if (this.destroyRef.destroyed) style.remove();
    else this.destroyRef.onDestroy(() => style.remove());
  }
}

const sides = new Map([
  ['landscape-primary', 'landscapeLeft'],
  ['landscape-secondary', 'landscapeRight'],
]);
