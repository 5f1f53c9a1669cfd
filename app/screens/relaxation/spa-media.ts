import { inject } from '@angular/core';
import { MobileDeviceService } from '../../core/device/mobile-device.service';

/** Pictures and videos come in two forms: only the app on phones shows the upright ones. */
export function injectOrientation(): 'Portrait' | 'Landscape' {
  const { isDevice, isTablet } = inject(MobileDeviceService);
  return isDevice && !isTablet ? 'Portrait' : 'Landscape';
}
