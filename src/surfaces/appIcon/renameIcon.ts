import { appIcon } from '@/platform/appIcon';
import { renamedNative } from './appIcons';

/** A job: a phone that saved its icon under an old name chooses the same icon again, under today's name. */
export function renameIcon(): () => void {
  const ignore = () => {};
  try {
    const present = appIcon.supported ? renamedNative(appIcon.current()) : null;
    if (present) appIcon.choose(present).catch(ignore);
  } catch {
    // The icon can't be read: leave it as it is.
  }
  return ignore;
}
