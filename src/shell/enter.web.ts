// `import()` needs this. Otherwise it would only be loaded with the application.
import 'expo/src/async-require/setup';
import 'expo/src/async-require/index';
import type { Millis } from '@/model/records';
import { after } from '@/platform/clock';
import { onlyWindow } from '@/platform/onlyWindow';
import { openAhead } from '@/storage/launch/openAhead';
import { startAddress } from './keptSheet';
import { splash } from './launch/splash';
import { inItsTab } from './tabs/inItsTab';

const RETRY_MS: Millis = 3000;

// The router replaces this with the short address again once it has started.
history.replaceState(history.state, '', inItsTab(startAddress()));

void openAhead(onlyWindow.isOnlyWindow());
void loadApplication();
splash.hold();

/** Loads the application. If the connection fails during the first visit, it tries again until it succeeds. */
async function loadApplication(): Promise<void> {
  try {
    await import('expo-router/entry');
  } catch (error) {
    // Any other error is one of the application itself.
    if ((error as Error).name !== 'AsyncRequireError') throw error;
    after(RETRY_MS, () => void loadApplication());
  }
}

// The first `DateTimeFormat` of a page takes several milliseconds. Create it here, while the browser still waits for
// other files.
setTimeout(() => new Intl.DateTimeFormat(undefined, { hour: 'numeric' }));
