import type { NotificationRequest, NotificationResponse } from 'expo-notifications';
import { isPlainRecord, isText } from '@/model/exchange/checkValues';
import type { KnownNotice, NoticeAnswer } from './types';

/** How the package names a tap on the notification itself. */
const TAP = 'expo.modules.notifications.actions.DEFAULT';

export function readRequest({ identifier, content }: NotificationRequest): KnownNotice {
  const { title, body } = content;
  return { id: identifier, title: title ?? '', body: body ?? '', data: dataOf(content) };
}

/** What comes while the application is closed has its data as text, which the package reads elsewhere. */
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
