import type { StyleProp, TextStyle } from 'react-native';
import { focusKeys } from '@/model/notes/focusKeys';
import type { Row } from '@/model/records';
import { changeItem, returnInColumn } from '../edits/rowEdits';
import { Field } from '../field/Field';
import { focusEnd } from './focusEnd';
import { inOneLine, type RowPlace } from './rowWords';

type TimeFieldProps = Pick<RowPlace, 'blockId' | 'segId'> & {
  row: Row;
  /** As it is shown: how it was typed, until the note is left. */
  time: string;
  placeholder?: string;
  accessibilityLabel: string;
  style: StyleProp<TextStyle>;
  onChange(time: string): void;
  onBackspaceEmpty?: () => void;
};

/** The field for the time of a row, in any way that people write times. */
export function TimeField({ blockId, segId, row, time, onChange, ...field }: TimeFieldProps) {
  return (
    <Field
      {...field}
      returnSubmits
      focusKey={focusKeys.label(row.id)}
      value={time}
      autoCapitalize="none"
      autoCorrect={false}
      spellCheck={false}
      keyboardType="numbers-and-punctuation"
      onChangeText={(typed) => {
        // Return moves to this field first, so several lines pasted here are meant as rows.
        if (typed.includes('\n') && !time && !row.text) {
          return changeItem(blockId, segId, row.id, typed);
        }
        onChange(inOneLine(typed));
      }}
      onReturn={() =>
        returnInColumn(blockId, segId, row.id, () => focusEnd(focusKeys.item(row.id), row.text))
      }
    />
  );
}
