import { StyleSheet } from 'react-native';
import type { ListItem, ListSegment } from '@/model/records';

/** What an item knows of its note: only ids, so that a change elsewhere doesn't draw it again. */
export type ListRowProps = {
  readonly blockId: string;
  readonly segId: string;
  readonly kind: ListSegment['type'];
  readonly item: ListItem;
  readonly index: number;
};

/** What an empty item says. */
export const emptyItemText = (index: number) => (index === 0 ? 'List item' : 'Next thing');

export const listRow = StyleSheet.create({
  row: { flexDirection: 'row', paddingVertical: 3 },
  text: { flex: 1 },
});
