import { appIcon } from '@/platform/appIcon';
import { type AppIcon, iconForNative } from './appIcons';

/** The icon that the phone shows now; the default one where it doesn't tell. */
export function currentAppIcon(): AppIcon {
  try {
    return iconForNative(appIcon.current());
  } catch {
    return iconForNative(null);
  }
}
