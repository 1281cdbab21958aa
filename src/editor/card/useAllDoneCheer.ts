import { useEffect, useRef } from 'react';
import { AccessibilityInfo } from 'react-native';
import { blockAllDone } from '@/model/notes/noteOperations';
import type { Block } from '@/model/records';
import { useUI } from '@/state/useUI';
import { impactAsync } from '@/ui/haptics';
import { say } from '@/voice/say';

const SECOND_BEAT_MS = 110;

/** Celebrates the moment in which the last item of a note is ticked, and not a note that was done. */
export function useAllDoneCheer(block: Block): void {
  const isDone = blockAllDone(block);
  const wasDone = useRef(isDone);
  useEffect(() => {
    if (isDone && !wasDone.current) cheer();
    wasDone.current = isDone;
  }, [isDone]);
}

function cheer(): void {
  AccessibilityInfo.announceForAccessibility('All done');
  void impactAsync('medium');
  setTimeout(() => void impactAsync('heavy'), SECOND_BEAT_MS);
  const message = say('allDone');
  if (message) useUI.getState().showToast({ kind: 'fun', message, durationMs: 2200 });
}
