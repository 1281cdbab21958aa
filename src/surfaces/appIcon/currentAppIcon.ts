import { appIcon } from '@/platform/appIcon';
import { type AppIcon, iconForNative } from './appIcons';

/** The icon that the phone shows now, or the default one if it can't be read. */
export function currentAppIcon(): AppIcon {
  try {
    return iconForNative(appIcon.current());
  } catch {
    return iconForNative(null);
  }
}
