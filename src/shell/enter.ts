import { workWhileClosed } from '@/platform/notifications/workWhileClosed';
import { recordProgress } from '@/play/recordProgress';
import { registerWidgets } from '@/surfaces/widgets/registerWidgets';
import { readPhoneClock } from '@/ui/time/useClockPref';
import { openNotes } from './launch/openNotes';

// What is planned or drawn without a screen goes by the phone's clock, too.
readPhoneClock();

// For its notifications alone, a phone starts just these files and shows nothing.
const whileClosed = (): typeof import('@/surfaces/notices/whileClosed') =>
  require('@/surfaces/notices/whileClosed');
workWhileClosed({
  onAnswer: (answer) => whileClosed().onAnswer(answer),
  onTimeZone: () => whileClosed().onTimeZone(),
});

registerWidgets();
recordProgress();

// The database opens beside everything that the first screen is made of.
void openNotes();
require('expo-router/entry');
