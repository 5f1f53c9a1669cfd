import { ChangeDetectionStrategy, Component, OnInit, inject, input } from '@angular/core';
import { MobileDeviceService } from '../device/mobile-device.service';

/** Asks for the orientation that a screen needs. The next screen asks for its own. */
@Component({
  selector: 'qrv-device-orientation',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class DeviceOrientationComponent implements OnInit {
  readonly allowedOrientation = input<'natural' | 'landscape'>();

  private readonly mobileDeviceService = inject(MobileDeviceService);

  ngOnInit(): void {
    const wish = this.allowedOrientation();
    // Some devices and most browsers refuse to be locked; the screen works either way.
    if (wish) this.mobileDeviceService.setAllowedOrientation(wish).catch(() => undefined);
  }
}
