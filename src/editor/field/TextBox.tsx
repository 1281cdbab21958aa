import { type ComponentRef, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { Text, TextInput } from 'react-native';
import { visibleOf } from '@/model/inlineMarks';
import type { TextSelection } from '@/ui/useUI';
import { piecesOf } from './pieces';
import type { TextBoxProps } from './types';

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
  onStyle: _onStyle,
  onUndo: _onUndo,
  onRedo: _onRedo,
  ...options
}: TextBoxProps) {
  const input = useRef<ComponentRef<typeof TextInput>>(null);
  const caret = useRef<TextSelection>({ start: 0, end: 0 });
  const focusing = useRef<ReturnType<typeof setTimeout>>(undefined);
  // A caret that was asked for is held until the input has taken it; then the user moves freely.
  const [imposed, impose] = useState<TextSelection>();

  useEffect(() => () => clearTimeout(focusing.current), []);

  useImperativeHandle(ref, () => ({
    // A field that has just been put into the note is laid out first.
    focus: (selection) => {
      clearTimeout(focusing.current);
      focusing.current = setTimeout(() => {
        input.current?.focus();
        if (selection) impose(selection);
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
      onChangeText={(text) => {
        if (text !== visibleOf(spans)) onEdit(text);
      }}
      onSubmitEditing={() => onReturn(caret.current)}
      onKeyPress={({ nativeEvent }) => {
        const { start, end } = caret.current;
        if (nativeEvent.key === 'Backspace' && start === 0 && end === 0) onBackspaceAtStart();
      }}
      onSelectionChange={({ nativeEvent }) => {
        caret.current = nativeEvent.selection;
        impose(undefined);
        onSelect(nativeEvent.selection);
      }}
    >
      {piecesOf(spans).map(({ text, style: inline }, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a piece is nothing but its place and text.
        <Text key={index} style={inline && looks[inline]}>
          {text}
        </Text>
      ))}
    </TextInput>
  );
}
