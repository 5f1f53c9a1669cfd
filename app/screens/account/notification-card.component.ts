/*
 * Draws one stored message as a button and follows its link on a click. The record comes in as an
 * input and decides the look: hasBeenHandled chooses between the read and unread style, and
 * subtitle and image appear only if present. A click parses the raw text of the record, hands the
 * result to the marketing service, and then has the same record marked as handled.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { toLongDate } from '../../core/dates';
import { UserLocaleService } from '../../core/language/user-locale.service';
import { MarketingCloudService } from '../../core/marketing-cloud.service';
import { NotificationRecord } from '../../core/model/notification-record';

/** One message. The whole card follows its link, and counts as read from then on. */
@Component({
  selector: 'qrv-notification-card',
  imports: [TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <button
      type="button"
      class="yard-card"
      [class]="notification().hasBeenHandled ? 'cf_pushNotRead' : 'cf_pushNotunRead'"
      (click)="performAction()"
    >
      <span class="icon" [class]="notification().iconClass"></span>
      <span class="text">
        @if (!notification().hasBeenHandled) {
          <span class="yard-label unread">{{ 'NOTIFICATION_UNREAD' | translate }}</span>
        }
        <strong class="yard-card-title">{{ notification().title }}</strong>
        @if (notification().subtitle) {
          <strong>{{ notification().subtitle }}</strong>
        }
        <span>{{ notification().body }}</span>
        @if (notification().hasImage) {
          <img [src]="notification().imageUrl" alt="" />
        }
        <span class="yard-small yard-soft">{{ date() }}</span>
      </span>
    </button>
  `,
  styles: `
    .yard-card {
      display: flex;
      gap: var(--yard-4);
      padding: var(--yard-4);
    }
    .cf_pushNotRead {
      background: transparent;
      box-shadow: inset 0 0 0 1.5px var(--yard-line);
    }
    .icon {
      flex: none;
      width: 48px;
      height: 48px;
    }
    .text {
      flex: 1;
      display: grid;
      gap: var(--yard-1);
      min-width: 0;
      overflow-wrap: anywhere;
    }
    .unread {
      justify-self: start;
      padding: 2px 10px;
      border-radius: 10px;
      background: var(--yard-alert);
      color: #fff;
    }
    img {
      width: 100%;
      margin-block: var(--yard-1);
      border-radius: var(--yard-r-s);
    }
  `,
})
export class NotificationCardComponent {
  readonly notification = input.required<NotificationRecord>();

  private readonly marketingCloudService = inject(MarketingCloudService);
  private readonly userLocaleService = inject(UserLocaleService);

  /**
   * Computed, so the date is formatted again when another record comes in, not at each check of
   * the view.
   */
  protected readonly date = computed(() =>
    toLongDate(new Date(this.notification().timestamp), this.userLocaleService.localeIdentifier),
  );

  /**
   * A record whose raw text cannot be parsed does nothing on a click and stays unread, because the
   * method returns before marking it.
   */
  protected performAction(): void {
    const record = this.notification();
    // Declared outside the try block so that only the parsing is covered by the catch. Text that
    // breaks off, such as {"a":, ends there, while errors of the service calls below are not
    // swallowed.
    let payload: unknown;
    try {
      payload = JSON.parse(record.raw);
    } catch {
      return; // Nobody knows where it was to lead.
    }
    // Not awaited: the record is marked as handled without waiting to learn whether the link could
    // be followed.
    void this.marketingCloudService.handleNotification(payload, true);
    this.marketingCloudService.markNotificationAsHandled(record);
  }
}
