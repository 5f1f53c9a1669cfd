import { parseAddress } from '../web-address';

/** A message to the user, as the inbox shows it. */
export class NotificationRecord {
  /** Set once the record is stored. */
  _id?: string;
  _rev?: string;

  readonly imageUrl?: string;
  /** Milliseconds since 1970. */
  readonly timestamp: number;
  readonly messageId: string;
  /** The message as it was received, as JSON text. */
  readonly raw: string;

  constructor(
    readonly title: string,
    readonly subtitle: string,
    readonly body: string,
    readonly iconClass: string,
    imageUrl: string | undefined,
    public hasBeenHandled: boolean,
    rawRecord: object,
  ) {
    const { timestamp, values, _r } = rawRecord as {
      timestamp?: unknown;
      values?: { _r?: unknown };
      _r?: unknown;
    };
    this.imageUrl = imageUrl && !isExampleAddress(imageUrl) ? imageUrl : undefined;
    this.timestamp = typeof timestamp === 'number' ? timestamp : Date.now();
    const messageId = [values?._r, _r].find((id) => typeof id === 'string');
    this.messageId = (messageId as string) ?? `${this.timestamp}_${Math.random()}`;
    this.raw = JSON.stringify(rawRecord);
  }

  static initFromDeserializedObject(stored: object): NotificationRecord {
    return Object.assign(Object.create(NotificationRecord.prototype), stored);
  }

  get hasImage(): boolean {
    return this.imageUrl?.startsWith('https://') ?? false;
  }
}

/** Senders leave the picture of their template in place. */
function isExampleAddress(address: string): boolean {
  return /(^|\.)example\.com$/.test(parseAddress(address)?.hostname ?? '');
}
