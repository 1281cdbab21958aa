import { after } from '@/platform/clock';
import { nameTab } from './nameTab';
import { openNotes } from './openNotes';

nameTab();

// The browser hands a call to another thread only when this one has a moment. So everything that the
// first screen is made of is loaded when the database is on its way, and meets it there.
void openNotes(() => after(0, () => require('expo-router/entry')));
