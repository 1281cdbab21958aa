import { Platform } from 'react-native';
import { syncLockScreen } from './lockScreen/followChecklist';
import { syncPlanned } from './notices/syncPlanned';
import { refreshAndroidWidgets } from './widgets/refreshAndroidWidgets';

/** The condition keeps what only phones show out of the browser's bundle. */
const onPhones = Platform.OS === 'web' ? [] : [refreshAndroidWidgets, syncLockScreen];

/**
 * Updates widgets and notifications from the notes. While a screen is open, jobs do so. Code that changes notes
 * without a screen must call this and wait for it, because the phone stops the application right after.
 */
export async function syncOutside(): Promise<void> {
  await Promise.all([syncPlanned(), ...onPhones.map((sync) => sync())]);
}
