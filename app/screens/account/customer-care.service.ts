/*
 * Leads the user to customer care by a way that suits the platform. A device gets the form inside
 * the app and, if that rejects, a mail; a browser gets the mail at once. The fixed contact mail
 * and mails with a given subject and body are both built as mailto links by one helper, and one
 * method decides how such a link is opened.
 */
import { inject, Injectable } from '@angular/core';
import { AnalyticsService } from '../../core/analytics.service';
import { ChatService } from '../../core/chat.service';
import { MobileDeviceService } from '../../core/device/mobile-device.service';
import { SETTINGS } from '../../core/settings';

/** The ways to customer care: a form inside the app, a mail, the help center. */
@Injectable({ providedIn: 'root' })
export class CustomerCareService {
  private readonly settings = inject(SETTINGS);
  private readonly chatService = inject(ChatService);
  private readonly analyticsService = inject(AnalyticsService);
  private readonly mobileDeviceService = inject(MobileDeviceService);

  /**
   * Field initialisers run from top to bottom, so settings has to stay above this line:
   * addressMail reads it at once.
   */
  readonly contactMail = this.addressMail('Solvaro support', 'I need help with...');

  /** In the frame of another page only a plain link may open the mail program. */
  get needsPlainLink(): boolean {
    return this.mobileDeviceService.isInsideIframe() || this.mobileDeviceService.isDevHost();
  }

  setupInDevice(): void {
    this.chatService.setupInDevice();
  }

  async showContactUsForm(): Promise<void> {
    // Logged before either way is tried, so the click counts even when the form fails.
    this.analyticsService.logContactUsClicked();
    try {
      if (!this.mobileDeviceService.isDevice) return this.openMail(this.contactMail);
      await this.chatService.showCasesInterface();
    } catch {
      this.openMail(this.contactMail);
    }
  }

  showHelpCenter(): void {
    const { helpCenterUrl } = this.settings;
    if (this.mobileDeviceService.isDevice) {
      void this.mobileDeviceService.openUrlInAppBrowser(helpCenterUrl);
    } else {
      window.open(helpCenterUrl, '_blank', 'noopener');
    }
  }

  mailToSupportAddress(subject: string, body: string): void {
    this.openMail(this.addressMail(subject, body));
  }

  private addressMail(subject: string, body: string): string {
    return `mailto:${this.settings.customerCareAddress}?subject=${subject}&body=${body}`;
  }

  private openMail(link: string): void {
    const { isDevice } = this.mobileDeviceService;
    // On a development host the link goes to the page's location even if isDevice is true.
    if (isDevice && !this.mobileDeviceService.isDevHost()) {
      void this.mobileDeviceService.openUrl(link);
    } else {
      window.location.href = link;
    }
  }
}
