/*
 * Chooses the style rules that art-section puts into the game's frame on a device. A tablet gets
 * one block of its own, while a phone gets a common block plus additions for iOS and for small
 * screens.
 */
import { MobileDeviceService } from '../../../core/device/mobile-device.service';

const tablet = `
  @media (min-width: 960px) and (max-width: 1280px) {
    .color-bar-wrapper:not(.portrait) .current-color { left: 5vh; }
    .color-bar-wrapper:not(.portrait) .selected .color { left: 4.7vh; }
    .color-bar-wrapper:not(.portrait) .palette { height: 70.9%; }
  }`;

const phone = `
  @media (max-width: 959px) {
    .portrait .palette { width: 63vw; }
    .portrait .palette .color-wrapper {
      top: 3vw;
      left: 0;
      width: 5.4vw;
      height: 5.4vw;
      margin-inline: 0.8vw;
    }
    .portrait .color { box-shadow: 0 1px 3px rgba(64, 64, 64, 0.3); }
    .portrait .selected .color { border: 3px solid white; }
    .portrait .cb-arrow-bottom { right: 4.5%; }
  }`;

const iosPhone = `
  .portrait .bar-background-wrapper { bottom: 5%; }`;

const smallPhone = `
  @media (max-width: 959px) and (max-height: 568px) {
    .portrait .palette .color-wrapper {
      top: 2.8vw;
      left: 0;
      width: 5.7vw;
      height: 5.7vw;
      margin-inline: 1.1vw;
    }
  }`;

/** Fits the game's colour bar to the app's screens on a device. */
export function barStyles(device: MobileDeviceService): string {
  if (device.isTablet) return tablet;
  // Both limits count: 320 by 568 is small, 375 by 667 is not.
  const isSmall = device.screenHeightInPortrait <= 568 && device.screenWidthInPortrait <= 959;
  // The small-phone rules come last because they repeat selectors of the phone block, and of equal
  // selectors the later one wins.
  return phone + (device.isiOS ? iosPhone : '') + (isSmall ? smallPhone : '');
}
