import { type ComponentRef, useEffect, useRef } from 'react';
import type { View } from 'react-native';
import { registerInput } from '@/editor/field/inputRegistry';
import { focusKeys } from '@/model/notes/focusKeys';
import { dismissKeyboard } from '@/platform/keyboard';
import { useUI } from '@/state/useUI';
import { focusPaper } from './focusPaper';

/** Lets a sketch take the focus as a field does. It needs no keyboard, and the note stays open. */
export function useSketchFocus(segId: string) {
  const focusKey = focusKeys.sketch(segId);
  const paper = useRef<ComponentRef<typeof View>>(null);
  const board = useRef<ComponentRef<typeof View>>(null);
  const isAsked = useUI((ui) => ui.pendingFocus?.key === focusKey);

  // `CaretKeeper` measures the focused field to scroll to it. Here that is the paper with its
  // tools.
  useEffect(
    () =>
      registerInput(focusKey, {
        focus: () => focusPaper(paper.current),
        measureInWindow: (report) => board.current?.measureInWindow(report),
      }),
    [focusKey],
  );

  useEffect(() => {
    if (!isAsked) return;
    const { clearPendingFocus, setFocused } = useUI.getState();
    clearPendingFocus();
    dismissKeyboard();
    setFocused(focusKey);
    focusPaper(paper.current);
  }, [isAsked, focusKey]);

  return {
    board,
    paper: {
      ref: paper,
      dataSet: { sketch: '' },
      tabIndex: -1,
      onFocus: () => useUI.getState().setFocused(focusKey),
      onBlur: () => {
        const { focusedKey, setFocused } = useUI.getState();
        if (focusedKey === focusKey) setFocused(null);
      },
    },
  } as const;
}
