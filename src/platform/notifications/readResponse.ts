import type { NotificationRequest, NotificationResponse } from 'expo-notifications';
import { isPlainRecord, isText } from '@/model/exchange/checkValues';
import type { KnownNotice, NoticeAnswer } from './types';

/** The package's name for a tap on the notification itself. */
const TAP = 'expo.modules.notifications.actions.DEFAULT';

export function readRequest({ identifier, content }: NotificationRequest): KnownNotice {
  const { title, body } = content;
  return { id: identifier, title: title ?? '', body: body ?? '', data: dataOf(content) };
}

/** While the application is closed, the package passes the data as JSON text. */
function dataOf(content: object): KnownNotice['data'] {
  const { data, dataString } = content as { data?: unknown; dataString?: unknown };
  const read = !isPlainRecord(data) && isText(dataString) ? JSON.parse(dataString) : data;
  return isPlainRecord(read) ? read : {};
}

export const readResponse = (response: NotificationResponse, atStart = false): NoticeAnswer => ({
  ...readRequest(response.notification.request),
  button: response.actionIdentifier === TAP ? null : response.actionIdentifier,
  postedAt: response.notification.date,
  atStart,
});
