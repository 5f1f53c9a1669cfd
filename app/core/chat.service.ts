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
    // Opening the form then fails too.
    chat.initialise(chatSettings).catch(() => undefined);
  }

  /** Fails where there is no form: the screen that asked for it offers a mail instead. */
  async showCasesInterface(): Promise<void> {
    const { chat } = nativeBridge();
    if (!this.device.isDevice || !chat) throw new Error('There is no support form here');
    await chat.openCases();
  }
}
