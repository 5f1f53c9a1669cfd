import { inject, Injectable } from '@angular/core';
import { MobileDeviceService } from './device/mobile-device.service';
import { nativeBridge } from './device/native-bridge';
import { SETTINGS } from './settings';

/** The support form of the chat's native plugin. */
@Injectable({ providedIn: 'root' })
export class ChatService {
  private readonly device = inject(MobileDeviceService);
  private readonly settings = inject(SETTINGS);
  private isSetUp = false;

  setupInDevice(): void {
    const { chat } = nativeBridge();
    const { chatSettings } = this.settings;
    if (this.isSetUp || !this.device.isDevice || !chat || !chatSettings) return;

    this.isSetUp = true;
    // Opening the form fails, then, and the screen that asked for it offers a mail instead.
    chat.initialise(chatSettings).catch(() => undefined);
  }

  async showCasesInterface(): Promise<void> {
    if (this.device.isDevice) await nativeBridge().chat?.openCases();
  }
}
