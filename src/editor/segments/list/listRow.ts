import { StyleSheet } from 'react-native';
import type { RowPlace, RowWords } from '@/editor/rows/rowWords';
import type { ListItem, ListSegment } from '@/model/records';

export type ListRowProps = RowPlace & {
  readonly kind: ListSegment['type'];
  readonly item: ListItem;
  /** The user's text size: a long list asks for it once and not in every row. */
  readonly fontScale: number;
};

const ASKED = { first: 'List item', next: 'Next thing' };

export const LIST_WORDS: Readonly<Record<ListSegment['type'], RowWords>> = {
  checklist: { name: 'Checklist item', ...ASKED },
  bullets: { name: 'List item', ...ASKED },
  numbered: { name: 'List item', ...ASKED },
};

export const listRow = StyleSheet.create({
  row: { flexDirection: 'row', paddingVertical: 3 },
});
