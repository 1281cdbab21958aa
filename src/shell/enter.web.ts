import { after } from '@/platform/clock';
import { inItsTab } from './inItsTab';
import { openNotes } from './openNotes';

// Once open, the router writes the short form again.
const address = location.pathname + location.search + location.hash;
history.replaceState(history.state, '', inItsTab(address));

// The browser hands a call to another thread only when this one has a moment. So everything that the
// first screen is made of is loaded when the database is on its way, and meets it there.
void openNotes(() => after(0, () => require('expo-router/entry')));
