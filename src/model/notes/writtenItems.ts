import { perRecord } from '@/model/perRecord';
import type { Block, ListItem } from '@/model/records';

/** The note's checklist items that aren't blank. Cached: Today counts them with every typed character. */
export const writtenItems = perRecord((block: Block): readonly ListItem[] =>
  block.segments
    .flatMap((segment) => (segment.type === 'checklist' ? segment.items : []))
    .filter((item) => item.text.trim()),
);

/** Whether every written item of the note's checklists is ticked, and there is one. */
export function blockAllDone(block: Block): boolean {
  const items = writtenItems(block);
  return items.length > 0 && items.every((item) => item.done);
}
