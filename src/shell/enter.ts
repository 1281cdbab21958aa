import { answerWhileClosed } from '@/platform/notifications/answerWhileClosed';
import { openNotes } from './openNotes';

type AnswerNotice = typeof import('@/surfaces/notices/answerNotice');

// For a button under a notification, the phone starts just these files and shows nothing.
answerWhileClosed((answer) => {
  const { answerNotice }: AnswerNotice = require('@/surfaces/notices/answerNotice');
  return answerNotice(answer);
});

// The database opens beside everything that the first screen is made of.
void openNotes();
require('expo-router/entry');
