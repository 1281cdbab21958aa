import { startTransition, useEffect, useState } from 'react';
import { useUI } from './useUI';

const isWriting = () => useUI.getState().editing !== null;

/**
 * Whether somebody writes, for all that only makes room for it and comes back later. They are told a moment
 * after the note has opened or closed: it never waits for them.
 */
export function useWriting(): boolean {
  const [writing, tell] = useState(isWriting);
  useEffect(() => {
    const follow = () => startTransition(() => tell(isWriting()));
    follow();
    return useUI.subscribe(({ editing }, before) => {
      if ((editing === null) !== (before.editing === null)) follow();
    });
  }, []);
  return writing;
}
