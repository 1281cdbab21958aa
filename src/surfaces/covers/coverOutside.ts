import { currentAppState, onAppState } from '@/platform/appState';
import { forbidPictures } from '@/platform/screenPicture';
import { useNotes } from '@/state/useNotes';
import { hideOutside } from './covers';

const PICTURES = 'lock';

/** Forbids screenshots, and pictures in the list of recent applications, as the application's lock asks. */
export function coverOutside(): () => void {
  let isForbidden = false;

  const follow = () => {
    const { settings } = useNotes.getState();
    // Even if the user allows screenshots, the list of recent applications doesn't show a locked one.
    const isLeft = settings.lockRuvo && currentAppState() !== 'active';
    const isForbiddenNow = isLeft || hideOutside(settings);
    if (isForbiddenNow !== isForbidden) forbidPictures(PICTURES, isForbiddenNow);
    isForbidden = isForbiddenNow;
  };

  follow();
  const stopNotes = useNotes.subscribe(follow);
  const stopAppState = onAppState(follow);
  return () => {
    stopNotes();
    stopAppState();
    // The application's next window allows screenshots until this job starts again.
    if (isForbidden) forbidPictures(PICTURES, false);
  };
}
