// The push service makes these records, too, so the class lives a layer below.
export { NotificationRecord } from '../core/model/notification-record';
