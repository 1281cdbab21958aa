import { appIcon } from '@/platform/appIcon';
import { renamedNative } from './appIcons';

/** A job: a phone that knows its icon by an older name gets the same icon by its present one. */
export function renameIcon(): () => void {
  const ignore = () => {};
  try {
    const present = appIcon.supported ? renamedNative(appIcon.current()) : null;
    if (present) appIcon.choose(present).catch(ignore);
  } catch {
    // The phone doesn't tell; it keeps the icon that it has.
  }
  return ignore;
}
