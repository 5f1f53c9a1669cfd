import {
  ChangeDetectionStrategy,
  Component,
  OnDestroy,
  OnInit,
  inject,
  input,
} from '@angular/core';
import { MobileDeviceService } from '../core/device/mobile-device.service';

/** Sets the device's status bar as the screen wants it, and back when the screen goes. */
@Component({
  selector: 'qrv-status-bar',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class StatusBarComponent implements OnInit, OnDestroy {
  readonly isVisible = input(true);
  /** Dark text on iOS, for light screens. */
  readonly showDefaultStatusBar = input(false);
  readonly resetOnDestroy = input(true);

  private readonly mobileDeviceService = inject(MobileDeviceService);
  private readonly wasVisible = this.mobileDeviceService.isStatusBarVisible;
  private readonly wasDefault = this.mobileDeviceService.isDefaultStatusBar;

  ngOnInit(): void {
    this.show(this.isVisible(), this.showDefaultStatusBar());
  }

  ngOnDestroy(): void {
    if (this.resetOnDestroy() && this.isVisible() !== this.wasVisible) {
      this.show(this.wasVisible, this.wasDefault);
    }
  }

  private show(isVisible: boolean, wantsDefaultStyle: boolean): void {
    if (isVisible) void this.mobileDeviceService.showStatusBar(wantsDefaultStyle);
    else void this.mobileDeviceService.hideStatusBar();
  }
}
