// `import()` needs this. Otherwise it would only be loaded with the application.
import 'expo/src/async-require/setup';
import 'expo/src/async-require/index';
import { onlyWindow } from '@/platform/onlyWindow';
import { openAhead } from '@/storage/launch/openAhead';
import { startAddress } from './keptSheet';
import { splash } from './launch/splash';
import { inItsTab } from './tabs/inItsTab';

// The router replaces this with the short address again once it has started.
history.replaceState(history.state, '', inItsTab(startAddress()));

void openAhead(onlyWindow.isOnlyWindow());
void import('expo-router/entry');
splash.hold();

// The first `DateTimeFormat` of a page takes several milliseconds. Create it here, while the browser still waits for
// other files.
setTimeout(() => new Intl.DateTimeFormat(undefined, { hour: 'numeric' }));
