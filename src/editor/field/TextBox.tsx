import {
  type ComponentRef,
  useEffect,
  useImperativeHandle,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import { type NativeSyntheticEvent, Text, TextInput } from 'react-native';
import type { TextSelection } from '@/model/text/inlineEdits';
import { visibleOf } from '@/model/text/inlineMarks';
import { passKeyboardOn } from './KeyboardHolder';
import { forgetDrawn, onceDrawn } from './onceDrawn';
import { piecesOf } from './pieces';
import type { TextBoxProps } from './types';
import { useBackspace } from './useBackspace';
import { useLateLetters } from './useLateLetters';

const endOf = ({ length }: string): TextSelection => ({ start: length, end: length });

/** Some keyboards report one press of Return twice, within this time. */
const SAME_RETURN_MS = 150;

/** The phone's own input, whose text is given to it as styled children. */
export function TextBox({
  ref,
  focusKey: _focusKey,
  spans,
  rich: _rich,
  looks,
  style,
  placeholderColor,
  accentColor,
  selectionColor,
  isAwaited,
  returnSubmits,
  tabSubmits: _tabSubmits,
  onEdit,
  onReturn,
  onBackspaceAtStart,
  onSelect,
  onFocus,
  onBlur,
  onStyle: _onStyle,
  onUndo: _onUndo,
  onRedo: _onRedo,
  actions,
  ...options
}: TextBoxProps) {
  const input = useRef<ComponentRef<typeof TextInput>>(null);
  /** The last reported selection: the phone reports every change while the input has the focus. */
  const caret = useRef<TextSelection>({ start: 0, end: 0 });
  // If the focus was requested before the input mounted, it takes the keyboard with its first render.
  const [wasAwaited] = useState(isAwaited);
  /** Whether the phone shows the input already. */
  const isDrawn = useRef(!isAwaited);
  const returnedAt = useRef(-SAME_RETURN_MS);
  const text = visibleOf(spans);
  const shown = useRef(text);
  const backspace = useBackspace(onBackspaceAtStart);
  const lateLetters = useLateLetters(text, onEdit);

  useEffect(() => {
    shown.current = text;
  }, [text]);

  useLayoutEffect(
    () => () => {
      if (input.current?.isFocused()) passKeyboardOn();
    },
    [],
  );

  useImperativeHandle(ref, () => ({
    focus: (selection) => {
      const { start, end } = selection ?? endOf(shown.current);
      const take = () => {
        input.current?.focus();
        input.current?.setSelection(start, end);
      };
      if (isDrawn.current) take();
      onceDrawn(take, isDrawn.current);
      isDrawn.current = true;
    },
    measureInWindow: (report) => input.current?.measureInWindow(report),
  }));

  /** The input supports `onKeyDown`, though its types lack it. */
  const hardwareKeys = {
    onKeyDown: ({ nativeEvent }: NativeSyntheticEvent<{ key: string }>) => {
      if (nativeEvent.key === 'Backspace') backspace.struck(caret.current.end === 0);
    },
  };

  return (
    <TextInput
      {...options}
      {...hardwareKeys}
      ref={input}
      accessibilityActions={actions?.map(({ name, label }) => ({ name, label }))}
      onAccessibilityAction={({ nativeEvent }) =>
        actions?.find(({ name }) => name === nativeEvent.actionName)?.run()
      }
      autoFocus={wasAwaited}
      multiline
      scrollEnabled={false}
      disableFullscreenUI
      importantForAutofill="no"
      textAlignVertical="top"
      placeholderTextColor={placeholderColor}
      selectionColor={selectionColor}
      selectionHandleColor={accentColor}
      cursorColor={accentColor}
      submitBehavior={returnSubmits ? 'submit' : 'newline'}
      returnKeyType={returnSubmits ? 'next' : undefined}
      style={[{ margin: 0, padding: 0 }, style]}
      onChangeText={(next) => {
        forgetDrawn();
        backspace.changed(next.length < shown.current.length);
        shown.current = next;
        // Also when the text equals the last render: a letter may have been typed and deleted in
        // between.
        onEdit(lateLetters.hold(next));
      }}
      onFocus={() => {
        backspace.entered();
        onFocus();
        onSelect(caret.current);
        lateLetters.reach();
      }}
      onSubmitEditing={() => {
        const now = performance.now();
        if (now - returnedAt.current < SAME_RETURN_MS) return;
        returnedAt.current = now;
        if (caret.current.start === shown.current.length) lateLetters.leave(shown.current);
        onReturn(caret.current);
      }}
      onBlur={onBlur}
      onKeyPress={({ nativeEvent }) => {
        if (nativeEvent.key === 'Backspace') backspace.pressed(caret.current.end === 0);
      }}
      onSelectionChange={({ nativeEvent }) => {
        caret.current = nativeEvent.selection;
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
