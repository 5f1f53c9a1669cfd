/*
 * Checks that a phone reaches customer care through the support form inside the app, and writes
 * exactly one mail when that form rejects.
 */
import { TestBed } from '@angular/core/testing';
import { expect, it, vi } from 'vitest';
import { AnalyticsService } from '../../core/analytics.service';
import { ChatService } from '../../core/chat.service';
import { MobileDeviceService } from '../../core/device/mobile-device.service';
import { CustomerCareService } from './customer-care.service';

it.each([
  { form: 'opens', showCasesInterface: () => Promise.resolve(), mails: 0 },
  { form: 'fails', showCasesInterface: () => Promise.reject('no plugin'), mails: 1 },
])(
  'a phone whose support form $form writes $mails mails',
  async ({ showCasesInterface, mails }) => {
    // With isDevice true and isDevHost false the service opens its mail through openUrl, so the
    // calls of this spy are the mails written.
    const openUrl = vi.fn();
    TestBed.configureTestingModule({
      providers: [
        { provide: AnalyticsService, useValue: { logContactUsClicked: vi.fn() } },
        { provide: ChatService, useValue: { showCasesInterface } },
        {
          provide: MobileDeviceService,
          useValue: { isDevice: true, isDevHost: () => false, openUrl },
        },
      ],
    });

    await TestBed.inject(CustomerCareService).showContactUsForm();
    expect(openUrl).toHaveBeenCalledTimes(mails);
    // The pattern asks for an address, a subject and a body that all have text. With 0 mails there
    // is no last call to look at.
    if (mails) expect(openUrl.mock.lastCall?.[0]).toMatch(/^mailto:[^?]+\?subject=.+&body=.+/);
  },
);
