import type {
  Block,
  ListItem,
  ListSegment,
  NoteData,
  Page,
  PageDate,
  ShareInfo,
} from '@/model/records';

/** Freezes a value deeply, so that a rule that mutates its input throws. */
export function frozen<T>(value: T): T {
  if (typeof value === 'object' && value !== null && !Object.isFrozen(value)) {
    Object.freeze(value);
    Object.values(value).forEach(frozen);
  }
  return value;
}

/** A note with defaults for all fields that the test doesn't need. */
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

/** A page with defaults. `noteData` fills in its notes. */
export const aPage = (id: string, fields: Partial<Page> = {}): Page => ({
  id,
  title: '',
  subtitle: '',
  createdAt: 1,
  updatedAt: 1,
  blockIds: [],
  ...fields,
});

/** The date of a page that shows on Today, without notifications. */
export const aPageDate = (start: string, fields: Partial<PageDate> = {}): PageDate => ({
  start,
  showOnToday: true,
  liveActivity: false,
  remind: false,
  ...fields,
});

/** What a note or page of the user knows about its share, before anyone has joined. */
export const aShare = (fields: Partial<ShareInfo> = {}): ShareInfo => ({
  id: 's',
  mine: true,
  role: 'owner',
  with: [],
  version: 1,
  sent: '',
  ...fields,
});

export const aText = (id: string, text: string) => ({ id, type: 'text', text }) as const;

/** aChecklist('list', ['Milk', '✓ Bread']) // items 'list0' and 'list1' */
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

/** Frozen data with each note on the day or page in its own fields, in the order given. */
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
