import type { NotificationTaskPayload } from 'expo-notifications';
import { defineTask } from 'expo-task-manager';
import { readTimeZone } from '../locale/timeZone';
import { readResponse } from './readResponse';
import type { WorkWhileClosed } from './types';

/** Never change this name: phones keep it as long as the application is installed. */
export const CLOSED_TASK = 'notices';

export const workWhileClosed: WorkWhileClosed = ({ onAnswer, onTimeZone }) =>
  defineTask<NotificationTaskPayload>(CLOSED_TASK, ({ data }) => {
    if ('actionIdentifier' in data) return onAnswer(readResponse(data));
    readTimeZone();
    return onTimeZone();
  });
