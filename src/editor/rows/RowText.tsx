import type { StyleProp, TextStyle } from 'react-native';
import { DoneStrike } from '@/brand/strike/DoneStrike';
import { focusKeys } from '@/model/notes/focusKeys';
import type { Row } from '@/model/records';
import { useTheme } from '@/theme/useTheme';
import { InlineText } from '../reading/InlineText';
import type { CardAccess, StartEdit } from '../reading/segmentViewProps';
import { TapToWrite } from '../reading/TapToWrite';
import { useTapCaret } from '../reading/useTapCaret';
import { wordsLayout } from './rowLayout';

type RowTextProps = {
  row: Row;
  /** What stands for an empty text. */
  empty: string;
  /** Ticked off, and so struck through. */
  done?: boolean;
  style?: StyleProp<TextStyle>;
  startEdit: StartEdit;
  /** Left out in a row that speaks for itself as a whole. */
  a11y?: CardAccess;
};

/** The text of a row while it is read. A tap opens it with the caret where it fell. */
export function RowText({ row, empty, done = false, style, startEdit, a11y }: RowTextProps) {
  const { content, colors } = useTheme();
  const { onTextLayout, caretAt } = useTapCaret(row.text);
  const text = row.text || empty;
  const color = !row.text ? colors.endLine : done ? colors.doneText : colors.text;
  return (
    <TapToWrite
      a11y={a11y}
      style={wordsLayout()}
      onTap={(tap) => startEdit(focusKeys.item(row.id), caretAt(tap))}
    >
      <InlineText
        text={text}
        style={[content.body, { color }, style]}
        onTextLayout={onTextLayout}
      />
      <DoneStrike done={done} style={content.body}>
        <InlineText text={text} />
      </DoneStrike>
    </TapToWrite>
  );
}
