import type { Block, ListItem, ListSegment, NoteData, Page } from '@/model/records';

/** The value, frozen with all it holds: a rule that changes its input in place throws. */
export function frozen<T>(value: T): T {
  if (typeof value === 'object' && value !== null && !Object.isFrozen(value)) {
    Object.freeze(value);
    Object.values(value).forEach(frozen);
  }
  return value;
}

/** A note, with only what the test is about spelled out. */
export const aNote = (id: string, fields: Partial<Block> = {}): Block => ({
  id,
  dayKey: '2026-03-02',
  createdAt: 1,
  updatedAt: 1,
  title: '',
  segments: [],
  saved: false,
  ...fields,
});

/** A page; `noteData` fills in its notes. */
export const aPage = (id: string, fields: Partial<Page> = {}): Page => ({
  id,
  title: '',
  subtitle: '',
  createdAt: 1,
  updatedAt: 1,
  blockIds: [],
  ...fields,
});

/** aChecklist('list', ['Milk', '✓ Bread']): the items' ids are their places, 'list0' and 'list1'. */
export const aChecklist = (id: string, texts: readonly string[]): ListSegment => ({
  id,
  type: 'checklist',
  items: texts.map(
    (text, index): ListItem => ({
      id: `${id}${index}`,
      text: text.replace('✓ ', ''),
      done: text.startsWith('✓ '),
    }),
  ),
});

/** Frozen data in which each note stands where its own fields say, in the order given. */
export function noteData(blocks: readonly Block[], pages: readonly Page[] = []): NoteData {
  const days: Record<string, string[]> = {};
  for (const block of blocks) {
    if (block.pageId || block.standalone) continue;
    days[block.dayKey] = [...(days[block.dayKey] ?? []), block.id];
  }
  const listed = pages.map((page) => ({
    ...page,
    blockIds: blocks.filter((block) => block.pageId === page.id).map((block) => block.id),
  }));
  return frozen({
    blocks: Object.fromEntries(blocks.map((block) => [block.id, block])),
    days,
    pages: Object.fromEntries(listed.map((page) => [page.id, page])),
  });
}
