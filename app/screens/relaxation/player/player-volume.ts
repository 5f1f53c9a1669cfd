import { signal } from '@angular/core';
import { Howler } from 'howler';
import { MobileDeviceService } from '../../../core/device/mobile-device.service';

/** The sound library has one master volume for all sounds of the page: it belongs to the newest player. */
let newest = 0;

/** What the slider of a player moves: the volume of the device, or the library's where there is no such thing. */
export class PlayerVolume {
  readonly value = signal(0.5);
  private readonly number = ++newest;
  private readonly isOfDevice: boolean;

  constructor(private readonly device: MobileDeviceService) {
    Howler.autoSuspend = false;
    this.isOfDevice = device.listenToAudioVolumeUpdates((value) => {
      if (typeof value !== 'number') return;
      this.value.set(value);
      Howler.volume(1);
    });
    if (!this.isOfDevice) Howler.volume(this.value());
  }

  set(value: number): void {
    if (this.isOfDevice) {
      void this.device.setAudioVolume(value);
      return;
    }
    this.value.set(value);
    Howler.volume(value);
  }

  stopListening(): void {
    void this.device.stopListeningToAudioVolumeUpdates();
  }

  /** Once nothing sounds any more: games play their music through the same library. */
  release(): void {
    if (this.number !== newest) return;
    Howler.volume(1);
    Howler.autoSuspend = true;
  }
}
