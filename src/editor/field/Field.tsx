import { useIsFocused } from 'expo-router';
import { useEffect, useMemo, useRef } from 'react';
import type { StyleProp, TextStyle } from 'react-native';
import type { TextSelection } from '@/model/text/inlineEdits';
import { rawToVisible, toSpans } from '@/model/text/inlineMarks';
import { dropHalfCharacters } from '@/model/text/wholeCharacters';
import { type FocusRequest, useUI } from '@/state/useUI';
import { faceFromRight } from '@/theme/faceFromRight';
import { useTheme } from '@/theme/useTheme';
import { applyInline } from '../edits/applyInline';
import { finishEdit } from '../edits/editSession';
import { redoStep, undoStep } from '../edits/history';
import { leaveRowFor } from '../edits/typedRows';
import { inlineLooks } from './inlineLooks';
import { registerInput } from './inputRegistry';
import { TextBox } from './TextBox';
import type { FieldOptions, TextBoxHandle } from './types';
import { typeText } from './typeText';
import { useOwnUndo } from './useOwnUndo';

type FieldProps = FieldOptions & {
  /** The key under which the field is requested to take the focus. */
  focusKey: string;
  /** The stored text. */
  value: string;
  /** Shows inline styles and hides their markers: the text is edited as it is read. */
  rich?: boolean;
  /** Return calls `onReturn` and breaks no line. */
  returnSubmits?: boolean;
  /** The Tab key calls `onReturn`, too. */
  tabSubmits?: boolean;
  /**
   * The field belongs to no note: it has an Undo of its own, and focusing it ends the open edit.
   */
  outside?: boolean;
  style?: StyleProp<TextStyle>;
  onChangeText(text: string): void;
  /** Gets the selection, in visible characters. */
  onReturn?(selection: TextSelection): void;
  onBackspaceEmpty?(): void;
  /** Backspace at the start of a text that isn't empty. */
  onBackspaceStart?(): void;
  onFocus?(): void;
  onBlur?(): void;
};

/** The text field for everything in a note, and for the title and subtitle of a page. */
export function Field({
  focusKey,
  value,
  rich = false,
  returnSubmits = false,
  tabSubmits = false,
  outside = false,
  style,
  onChangeText,
  onReturn,
  onBackspaceEmpty,
  onBackspaceStart,
  onFocus,
  onBlur,
  ...options
}: FieldProps) {
  const theme = useTheme();
  // Screens behind this one may show the same note. Only the field in front takes the keyboard.
  const isInFront = useIsFocused();
  const box = useRef<TextBoxHandle>(null);
  const closedAt = useRef<number | null>(null);
  const spans = useMemo(
    () => (rich ? toSpans(value) : value ? [{ text: value }] : []),
    [value, rich],
  );
  const ownUndo = useOwnUndo(focusKey, value, onChangeText);
  // A request that comes while the application is locked waits: the user would type unseen.
  const request = useUI(({ appLocked, pendingFocus }) =>
    isInFront && !appLocked && pendingFocus?.key === focusKey ? pendingFocus : null,
  );

  useEffect(
    () => (isInFront && box.current ? registerInput(focusKey, box.current) : undefined),
    [focusKey, isInFront],
  );

  // A field that unmounts with its screen never reports a blur. For the fields of a note, the end
  // of the edit clears `focusedKey`.
  useEffect(() => {
    if (!outside) return;
    return () => {
      const { focusedKey, setFocused } = useUI.getState();
      if (focusedKey === focusKey) setFocused(null);
    };
  }, [outside, focusKey]);

  // A request may have been made before this field was there to take it.
  useEffect(() => {
    if (!request) return;
    // Not at once: the store is still notifying its listeners of the last change, and most of them
    // would render twice.
    queueMicrotask(() => {
      const { pendingFocus, clearPendingFocus } = useUI.getState();
      if (pendingFocus !== request) return;
      clearPendingFocus();
      box.current?.focus(visibleSelection(request, rich ? value : null));
    });
  }, [request, rich, value]);

  return (
    <TextBox
      {...options}
      ref={box}
      focusKey={focusKey}
      spans={spans}
      rich={rich}
      looks={inlineLooks(theme, value)}
      style={[{ color: theme.colors.text }, style, faceFromRight(value, style)]}
      placeholderColor={theme.colors.secondary}
      accentColor={theme.colors.accent}
      selectionColor={theme.colors.selection}
      isAwaited={request !== null}
      returnSubmits={returnSubmits}
      tabSubmits={tabSubmits}
      onEdit={(edited) => {
        const text = dropHalfCharacters(edited);
        if (outside) ownUndo.record(text);
        if (!rich) return onChangeText(text);
        const typed = typeText(value, text, closedAt.current);
        closedAt.current = typed.closedAt;
        onChangeText(typed.raw);
      }}
      onReturn={(selection) => onReturn?.(selection)}
      onBackspaceAtStart={() => {
        if (value === '') onBackspaceEmpty?.();
        else onBackspaceStart?.();
      }}
      onSelect={useUI.getState().setSelection}
      onFocus={() => {
        if (outside) finishEdit();
        useUI.getState().setFocused(focusKey);
        leaveRowFor(focusKey);
        onFocus?.();
      }}
      onBlur={() => {
        const { focusedKey, setFocused } = useUI.getState();
        if (focusedKey === focusKey) setFocused(null);
        onBlur?.();
      }}
      onStyle={(style) => {
        const { editing } = useUI.getState();
        if (editing) applyInline(editing.blockId, style);
      }}
      onUndo={outside ? ownUndo.undo : undoStep}
      onRedo={outside ? ownUndo.redo : redoStep}
    />
  );
}

/**
 * Converts a request's selection, which counts stored characters unless it says otherwise. A rich
 * field shows fewer, since it hides markers.
 */
function visibleSelection({ selection, visible }: FocusRequest, raw: string | null) {
  if (!selection || visible || raw === null) return selection;
  return { start: rawToVisible(raw, selection.start), end: rawToVisible(raw, selection.end) };
}
