import type { ReactNode } from 'react';
import type { StyleProp, TextStyle, ViewStyle } from 'react-native';
import { useTheme } from '@/theme/useTheme';
import { InlineText } from './InlineText';
import type { StartEdit } from './segmentViewProps';
import { TapToWrite, type TapToWriteProps } from './TapToWrite';
import { useTapCaret } from './useTapCaret';

type WritableTextProps = Pick<TapToWriteProps, 'a11y' | 'role' | 'label'> & {
  text: string;
  /** The field in which it is written. */
  focusKey: string;
  /** What stands for an empty text. */
  empty?: string;
  /** How the text looks, and how it is laid out. */
  style?: StyleProp<TextStyle>;
  layout?: StyleProp<ViewStyle>;
  startEdit: StartEdit;
  /** Drawn over the text. */
  children?: ReactNode;
};

/** A text of a note while it is read. A tap opens its field, with the caret where the tap fell. */
export function WritableText({ text, focusKey, empty = '', ...rest }: WritableTextProps) {
  const { style, layout, startEdit, children, ...spoken } = rest;
  const { content, colors } = useTheme();
  const { onTextLayout, caretAt } = useTapCaret(text);
  return (
    <TapToWrite {...spoken} style={layout} onTap={(tap) => startEdit(focusKey, caretAt(tap))}>
      <InlineText
        text={text || empty}
        style={[content.body, { color: colors.text }, style, !text && { color: colors.endLine }]}
        onTextLayout={onTextLayout}
      />
      {children}
    </TapToWrite>
  );
}
