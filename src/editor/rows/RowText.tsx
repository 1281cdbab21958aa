import type { StyleProp, TextStyle } from 'react-native';
import { DoneStrike } from '@/brand/strike/DoneStrike';
import { focusKeys } from '@/model/notes/focusKeys';
import type { Row } from '@/model/records';
import { useTheme } from '@/theme/useTheme';
import { InlineText } from '../reading/InlineText';
import type { CardAccess, StartEdit } from '../reading/segmentViewProps';
import { WritableText } from '../reading/WritableText';
import { wordsLayout } from './rowLayout';
import { emptySide } from './rowSides';

type RowTextProps = {
  row: Row;
  /** What stands for an empty text. */
  empty: string;
  /** Ticked off, and so struck through. */
  done?: boolean;
  style?: StyleProp<TextStyle>;
  /** With less width than this, what stands beside the text goes below it. */
  narrowest?: number;
  startEdit: StartEdit;
  /** Left out in a row that speaks for itself as a whole. */
  a11y?: CardAccess;
  /** Said in place of the text. */
  label?: string;
};

/** The text of a row while it is read. */
export function RowText({ row, empty, done, style, narrowest, ...tapped }: RowTextProps) {
  const { content, colors } = useTheme();
  return (
    <WritableText
      {...tapped}
      text={row.text}
      empty={empty}
      focusKey={focusKeys.item(row.id)}
      layout={wordsLayout(narrowest)}
      style={[emptySide(row), done && { color: colors.doneText }, style]}
    >
      <DoneStrike done={done === true} style={content.body}>
        <InlineText text={row.text || empty} />
      </DoneStrike>
    </WritableText>
  );
}
