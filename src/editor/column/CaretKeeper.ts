import { useIsFocused } from 'expo-router';
import { useCallback, useEffect, useRef } from 'react';
import { type EdgeInsets, useSafeAreaInsets } from 'react-native-safe-area-context';
import { useCaret } from '@/platform/caret';
import type { Caret } from '@/platform/caret/types';
import { after } from '@/platform/clock';
import { windowHeight } from '@/platform/keyboard';
import { useUI } from '@/state/useUI';
import { inputRegistry } from '../field/inputRegistry';
import { ACCESSORY_HEIGHT } from './accessoryHeight';
import { caretBand, type Edges, scrollForCaret, scrollForField } from './caretBand';
import { coveredHeight } from './coveredHeight';

/**
 * How long to wait for the keyboard, and for the note to show its fields, before scrolling to the
 * caret.
 */
const SETTLE_MS = 180;

/** The part of the window that nothing covers. */
export const clearBand = (insets: EdgeInsets, keyboard: number, writing: boolean): Edges =>
  caretBand({
    windowHeight: windowHeight(),
    insets,
    keyboard,
    accessory: writing ? ACCESSORY_HEIGHT : 0,
    toast: useUI.getState().toastReach,
  });

type CaretKeeperProps = { scrollBy(distance: number): void };

/**
 * Scrolls so that the field being written in, and its caret, are never behind anything. It renders
 * nothing and is a component of its own, so that a change of focus doesn't re-render the whole
 * column.
 */
export function CaretKeeper({ scrollBy }: CaretKeeperProps): null {
  const insets = useSafeAreaInsets();
  // Screens behind this one have a column too, which must stay where it was scrolled to.
  const isInFront = useIsFocused();
  const focusKey = useUI((ui) =>
    isInFront ? (ui.focusedKey ?? ui.picker?.returnKey ?? null) : null,
  );
  const keyboard = useUI(coveredHeight);
  const writing = useUI((ui) => ui.editing !== null);
  const hasToast = useUI((ui) => ui.toastReach > 0);
  const lastCaret = useRef<{ readonly key: string; readonly caret: Caret }>(null);

  const bandNow = useCallback(
    () => clearBand(insets, keyboard, writing),
    [insets, keyboard, writing],
  );

  const followCaret = useCallback(() => {
    const last = lastCaret.current;
    if (!focusKey || last?.key !== focusKey) return;
    measureField(focusKey, ({ top }) => {
      const { caret } = last;
      scrollBy(scrollForCaret({ top: top + caret.top, bottom: top + caret.bottom }, bandNow()));
    });
  }, [focusKey, bandNow, scrollBy]);

  useCaret(
    useCallback(
      (caret) => {
        if (!focusKey) return;
        lastCaret.current = { key: focusKey, caret };
        followCaret();
      },
      [focusKey, followCaret],
    ),
  );

  useEffect(() => {
    if (!focusKey) return;
    return after(SETTLE_MS, () =>
      measureField(focusKey, (field) => {
        const distance = scrollForField(field, bandNow());
        if (distance === null) followCaret();
        else scrollBy(distance);
      }),
    );
  }, [focusKey, bandNow, followCaret, scrollBy]);

  // A toast may cover the caret. When it goes, nothing scrolls back.
  useEffect(() => {
    if (hasToast) followCaret();
  }, [hasToast, followCaret]);

  return null;
}

function measureField(focusKey: string, report: (field: Edges) => void): void {
  inputRegistry
    .get(focusKey)
    ?.measureInWindow((_x, top, _width, height) => report({ top, bottom: top + height }));
}
