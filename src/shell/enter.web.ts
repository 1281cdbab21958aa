// What `import()` needs comes otherwise only with the application.
import 'expo/src/async-require/setup';
import 'expo/src/async-require/index';
import { onlyWindow } from '@/platform/onlyWindow';
import { openAhead } from '@/storage/launch/openAhead';
import { startAddress } from './keptSheet';
import { splash } from './launch/splash';
import { inItsTab } from './tabs/inItsTab';

// Once open, the router writes the short form again.
history.replaceState(history.state, '', inItsTab(startAddress()));

void openAhead(onlyWindow.isOnlyWindow());
void import('expo-router/entry');
splash.hold();

// The first one of a page takes the browser several milliseconds. Here it costs none: the rest is still on
// its way.
setTimeout(() => new Intl.DateTimeFormat(undefined, { hour: 'numeric' }));
