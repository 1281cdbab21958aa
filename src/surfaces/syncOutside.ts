import { Platform } from 'react-native';
import { syncPlanned } from './notices/syncPlanned';
import { refreshAndroidWidgets } from './widgets/refreshAndroidWidgets';

/** The browser's files come without widgets. */
const refreshWidgets = Platform.OS === 'web' ? async () => {} : refreshAndroidWidgets;

/**
 * Brings what is seen of the notes outside in line with them. Screens see to that by themselves; whoever
 * changes notes without one calls this, and waits: the phone stops the application right after.
 */
export async function syncOutside(): Promise<void> {
  await Promise.all([syncPlanned(), refreshWidgets()]);
}
