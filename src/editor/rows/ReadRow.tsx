import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { focusKeys } from '@/model/notes/focusKeys';
import type { CardAccess, StartEdit } from '../reading/segmentViewProps';
import { TapToWrite } from '../reading/TapToWrite';

type ReadRowProps = {
  rowId: string;
  /** What assistive technology says for the whole row. */
  label: string;
  startEdit: StartEdit;
  a11y: CardAccess;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
};

/** A row of several parts that is read as one, and opens for typing wherever it is tapped. */
export function ReadRow({ rowId, label, startEdit, a11y, style, children }: ReadRowProps) {
  return (
    <TapToWrite
      a11y={a11y}
      role="listitem"
      label={label}
      style={[styles.row, style]}
      onTap={() => startEdit(focusKeys.item(rowId))}
    >
      {children}
    </TapToWrite>
  );
}

const styles = StyleSheet.create({ row: { flexDirection: 'row', paddingVertical: 3 } });
