import { type ComponentRef, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { Text, TextInput } from 'react-native';
import { visibleOf } from '@/model/text/inlineMarks';
import type { TextSelection } from '@/state/useUI';
import { piecesOf } from './pieces';
import type { TextBoxProps } from './types';
import { useLateLetters } from './useLateLetters';

/** A deletion is told within this time after its key, or before it. */
const DELETED_MS = 40;

/** The phone's own input, whose text is given to it as styled children. */
export function TextBox({
  ref,
  focusKey: _focusKey,
  spans,
  looks,
  style,
  placeholderColor,
  accentColor,
  returnSubmits,
  onEdit,
  onReturn,
  onBackspaceAtStart,
  onSelect,
  onFocus,
  onBlur,
  onStyle: _onStyle,
  onUndo: _onUndo,
  onRedo: _onRedo,
  ...options
}: TextBoxProps) {
  const input = useRef<ComponentRef<typeof TextInput>>(null);
  /** As last told. An input that was only just entered may not have told it: then it is at the end. */
  const caret = useRef<TextSelection>(null);
  const focusing = useRef<ReturnType<typeof setTimeout>>(undefined);
  const joining = useRef<ReturnType<typeof setTimeout>>(undefined);
  const changedAt = useRef(-DELETED_MS);
  const text = visibleOf(spans);
  const lateLetters = useLateLetters(text, onEdit);
  const end: TextSelection = { start: text.length, end: text.length };
  // A caret that was asked for is held until the input has taken it; then the user moves freely.
  const [imposed, impose] = useState<TextSelection>();

  useEffect(
    () => () => {
      clearTimeout(focusing.current);
      clearTimeout(joining.current);
    },
    [],
  );

  useImperativeHandle(ref, () => ({
    // A field that has just been put into the note is laid out first.
    focus: (selection) => {
      clearTimeout(focusing.current);
      focusing.current = setTimeout(() => {
        input.current?.focus();
        caret.current = selection ?? end;
        impose(selection ?? end);
      });
    },
    measureInWindow: (report) => input.current?.measureInWindow(report),
  }));

  return (
    <TextInput
      {...options}
      ref={input}
      multiline
      scrollEnabled={false}
      textAlignVertical="top"
      underlineColorAndroid="transparent"
      placeholderTextColor={placeholderColor}
      selectionColor={accentColor}
      cursorColor={accentColor}
      submitBehavior={returnSubmits ? 'submit' : 'newline'}
      selection={imposed}
      style={[{ margin: 0, padding: 0 }, style]}
      onChangeText={(next) => {
        clearTimeout(joining.current);
        changedAt.current = performance.now();
        impose(undefined);
        // Also when it is what was last drawn: a letter may be typed and taken back in between.
        onEdit(lateLetters.hold(next));
      }}
      onFocus={() => {
        onFocus();
        lateLetters.reach();
      }}
      onSubmitEditing={() => {
        const selection = caret.current ?? end;
        if (selection.start === text.length) lateLetters.leave();
        onReturn(selection);
      }}
      onBlur={() => {
        caret.current = null;
        onBlur();
      }}
      onKeyPress={({ nativeEvent }) => {
        if (nativeEvent.key !== 'Backspace' || (caret.current ?? end).end !== 0) return;
        // Keyboards that underline the word being typed delete first, and tell their key then.
        if (performance.now() - changedAt.current < DELETED_MS) return;
        // Not every move of the caret is told. If something is deleted after all, it wasn't at the start.
        joining.current = setTimeout(onBackspaceAtStart, text ? DELETED_MS : 0);
      }}
      onSelectionChange={({ nativeEvent }) => {
        caret.current = nativeEvent.selection;
        impose(undefined);
        onSelect(nativeEvent.selection);
      }}
    >
      {piecesOf(spans).map(({ text: words, style: inline }, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a piece is nothing but its place and text.
        <Text key={index} style={inline && looks[inline]}>
          {words}
        </Text>
      ))}
    </TextInput>
  );
}
