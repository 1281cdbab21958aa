import { StyleSheet } from 'react-native';
import type { Sided } from '@/editor/rows/rowSides';
import type { TableRow } from '@/model/records';
import { makeStyles } from '@/theme/makeStyles';

export type TableRowProps = {
  segId: string;
  row: TableRow;
  /** The row's place; the first is the header. */
  index: number;
  columns: number;
  /** Where the first column stands. */
  side: Sided;
};

/** A table looks the same read and written. */
export const tableStyles = makeStyles(({ brand, content, colors }) => {
  const line = { borderColor: colors.divider };
  const text = { ...content.body, fontSize: 15, lineHeight: 21, color: colors.text };
  return {
    frame: { ...line, borderWidth: StyleSheet.hairlineWidth, borderRadius: 10, overflow: 'hidden' },
    row: { flexDirection: 'row' },
    header: { backgroundColor: colors.subtle },
    below: { ...line, borderTopWidth: StyleSheet.hairlineWidth },
    // A line high, also where nothing is written: an empty text may have no height at all.
    cell: { flex: 1, minHeight: text.lineHeight + 12 },
    beside: { ...line, borderLeftWidth: StyleSheet.hairlineWidth },
    // Whatever is tapped in a cell belongs to its text.
    inside: { flexGrow: 1, paddingHorizontal: 8, paddingVertical: 6 },
    // In a narrow column the buttons stand below the number, which stays whole.
    phone: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 4 },
    number: { flexGrow: 1, flexShrink: 1 },
    phoneButtons: { flexDirection: 'row', gap: 10 },
    phoneButton: { borderRadius: 8 },
    contacts: { alignSelf: 'flex-start', flexDirection: 'row', alignItems: 'center', gap: 6 },
    text,
    headerText: { ...text, ...content.bodyBold },
    written: { gap: 8 },
    tools: { flexDirection: 'row', alignItems: 'center', gap: 18 },
    between: { flex: 1 },
    add: { ...brand.secondaryStrong, fontSize: 14 },
  };
});
