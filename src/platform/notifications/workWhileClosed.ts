import type { NotificationTaskPayload } from 'expo-notifications';
import { defineTask } from 'expo-task-manager';
import { readTimeZone } from '../locale/timeZone';
import { readResponse } from './readResponse';
import type { WorkWhileClosed } from './types';

/** Never change this name: phones keep it as long as the application is installed. */
export const CLOSED_TASK = 'notices';

export const workWhileClosed: WorkWhileClosed = ({ onAnswer, onDue }) =>
  defineTask<NotificationTaskPayload>(CLOSED_TASK, async ({ data }) => {
    if (!('actionIdentifier' in data)) {
      readTimeZone();
      return onDue();
    }
    await onAnswer(readResponse(data));
    // The package keeps the answer for when the user opens the application. By then the notice may have come again.
    (await import('expo-notifications')).clearLastNotificationResponse();
  });
