import { computed, Directive, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { MobileDeviceService } from '../../../core/device/mobile-device.service';

/** Empties the field to the eye while the app is in the background, where the system keeps a picture of it. */
@Directive({
  selector: '[qrvSensitiveField]',
  host: { '[style.opacity]': 'shouldHideSensitiveData() ? 0 : 1' },
})
export class SensitiveFieldDirective {
  private readonly isAppActive = toSignal(inject(MobileDeviceService).appLifeCycleActive$, {
    initialValue: true,
  });
  readonly shouldHideSensitiveData = computed(() => !this.isAppActive());
}
