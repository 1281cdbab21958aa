import { type StyleProp, type TextStyle, View } from 'react-native';
import { DoneStrike } from '@/brand/strike/DoneStrike';
import { focusKeys } from '@/model/notes/focusKeys';
import type { Row } from '@/model/records';
import { useTheme } from '@/theme/useTheme';
import { goOnWriting } from '../edits/editSession';
import { backspaceAtStart, backspaceEmptyItem, changeItem, returnInItem } from '../edits/rowEdits';
import { Field } from '../field/Field';
import { InlineText } from '../reading/InlineText';
import { rowActions } from './rowActions';
import { wordsLayout } from './rowLayout';
import { emptySide } from './rowSides';
import { askedBy, type RowPlace, type RowWords } from './rowWords';

type RowFieldProps = RowPlace & {
  row: Row;
  words: RowWords;
  accessibilityLabel?: string;
  /** For rows whose field has another key than `focusKeys.item`, as in columns. */
  focusKey?: string;
  /**
   * What the actions that move the row call it. Left out where the order has a meaning, as in a
   * log.
   */
  moves?: 'item' | 'row';
  /** Ticked off, and so struck through. */
  done?: boolean;
  style?: StyleProp<TextStyle>;
  /** Instead of going on to the next row. */
  onReturn?: () => void;
};

/** The field for the text of a row, in a list of any kind. */
export function RowField({ blockId, segId, index, row, words, moves, ...field }: RowFieldProps) {
  const { content, colors } = useTheme();
  const { done = false } = field;
  return (
    <View style={wordsLayout()}>
      <Field
        rich
        returnSubmits
        focusKey={field.focusKey ?? focusKeys.item(row.id)}
        value={row.text}
        placeholder={askedBy(words, index)}
        accessibilityLabel={field.accessibilityLabel ?? `${words.name} ${index + 1}`}
        actions={moves && rowActions({ blockId, segId, index, name: words.name, what: moves })}
        autoCapitalize="sentences"
        style={[content.body, emptySide(row), done && { color: colors.doneText }, field.style]}
        onFocus={() => goOnWriting(blockId)}
        onChangeText={(text) => changeItem(blockId, segId, row.id, text)}
        onReturn={
          field.onReturn ?? ((selection) => returnInItem(blockId, segId, row.id, selection))
        }
        onBackspaceStart={() => backspaceAtStart(blockId, segId, row.id)}
        onBackspaceEmpty={() => backspaceEmptyItem(blockId, segId, row.id)}
      />
      <DoneStrike done={done} style={content.body}>
        <InlineText text={row.text || ' '} />
      </DoneStrike>
    </View>
  );
}
