import { Platform } from 'react-native';
import { syncLockScreen } from './lockScreen/followChecklist';
import { syncPlanned } from './notices/syncPlanned';
import { refreshAndroidWidgets } from './widgets/refreshAndroidWidgets';

/** The browser's files come without what only a phone shows. */
const onPhones = Platform.OS === 'web' ? [] : [refreshAndroidWidgets, syncLockScreen];

/**
 * Brings what is seen of the notes outside in line with them. Screens see to that by themselves; whoever
 * changes notes without one calls this, and waits: the phone stops the application right after.
 */
export async function syncOutside(): Promise<void> {
  await Promise.all([syncPlanned(), ...onPhones.map((sync) => sync())]);
}
