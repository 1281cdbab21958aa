import type { ColumnsSegment } from '@/model/records';
import { makeStyles } from '@/theme/makeStyles';
import { readable } from '@/theme/palette';

export type ColumnProps = { seg: ColumnsSegment; side: 'left' | 'right' };

/** A column looks the same read and written. */
export const columnStyles = makeStyles(({ content, colors, dark }) => {
  const { background, text } = colors;
  const title = { ...content.body, ...content.bodyBold };
  return {
    column: { gap: 4 },
    left: { ...title, color: readable(dark ? '#4ADE80' : '#15803D', [background], text) },
    right: { ...title, color: colors.destructive },
    item: { flexDirection: 'row' },
  };
});
