import { useEffect, useEffectEvent } from 'react';
import { onClosing } from '@/platform/appState';
import { useOnUnmount } from './useOnUnmount';

/** Runs `keep` when the view unmounts or the application closes, to save typed text without the Return key. */
export function useOnUnmountOrClose(keep: () => void): void {
  useOnUnmount(keep);
  const lastKeep = useEffectEvent(keep);
  useEffect(() => onClosing(lastKeep), []);
}
