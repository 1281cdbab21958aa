import { startTransition, useEffect, useState } from 'react';
import { useUI } from './useUI';

const isWriting = () => useUI.getState().editing !== null;

/**
 * Whether the user is writing in a note, for views that hide meanwhile. It changes in a transition, a moment
 * after the note has opened or closed, so that the note never waits for them.
 */
export function useWriting(): boolean {
  const [writing, setWriting] = useState(isWriting);
  useEffect(() => {
    const follow = () => startTransition(() => setWriting(isWriting()));
    follow();
    return useUI.subscribe(({ editing }, before) => {
      if ((editing === null) !== (before.editing === null)) follow();
    });
  }, []);
  return writing;
}
