import { workWhileClosed } from '@/platform/notifications/workWhileClosed';
import { recordProgress } from '@/play/recordProgress';
import { registerWidgets } from '@/surfaces/widgets/registerWidgets';
import { readPhoneClock } from '@/ui/time/useClockPref';
import { loadNotes } from './launch/loadNotes';

// Widgets and notifications need the phone's time format, too, also when the application runs without a screen.
readPhoneClock();

// When the phone starts the application only to handle a notification, it loads just these files, without a screen.
const whileClosed = (): typeof import('@/surfaces/notices/whileClosed') =>
  require('@/surfaces/notices/whileClosed');
workWhileClosed({
  onAnswer: (answer) => whileClosed().onAnswer(answer),
  onDue: () => whileClosed().onDue(),
});

registerWidgets();
recordProgress();

// The database opens while the code of the first screen is loaded.
void loadNotes();
require('expo-router/entry');
