import { answerWhileClosed } from '@/platform/notifications/answerWhileClosed';
import { openNotes } from './openNotes';

// For a button under a notification, the phone runs this file alone and shows nothing.
answerWhileClosed(async (answer) => {
  const { answerNotice } = await import('@/surfaces/notices/answerNotice');
  await answerNotice(answer);
});

// The database opens beside everything that the first screen is made of.
void openNotes();
require('expo-router/entry');
