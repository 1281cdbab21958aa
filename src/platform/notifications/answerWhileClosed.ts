import type { NotificationTaskPayload } from 'expo-notifications';
import { defineTask } from 'expo-task-manager';
import { readResponse } from './readResponse';
import type { AnswerWhileClosed } from './types';

/** The phone keeps this name for as long as the application is installed. */
export const ANSWER_TASK = 'notice-answers';

export const answerWhileClosed: AnswerWhileClosed = (onAnswer) =>
  defineTask<NotificationTaskPayload>(ANSWER_TASK, async ({ data }) => {
    if ('actionIdentifier' in data) await onAnswer(readResponse(data));
  });
