import { useEffect } from 'react';
import { currentAppState, onAppState } from '@/platform/appState';
import { forbidPictures } from '@/platform/screenPicture';
import { useNotes } from '@/state/useNotes';
import { hideOutside } from './covers';

const PICTURES = 'lock';

/** A job for the whole application: keeps what is seen of it from outside as covered as its lock asks. */
export function useOutsideCover(): void {
  useEffect(coverOutside, []);
}

export function coverOutside(): () => void {
  let isForbidden = false;

  const follow = () => {
    const { settings } = useNotes.getState();
    // Whoever allows pictures still leaves none of an application that is locked in the list of recent ones.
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
    // The next window of the application knows nothing of what this one forbade, and has to be told.
    if (isForbidden) forbidPictures(PICTURES, false);
  };
}
