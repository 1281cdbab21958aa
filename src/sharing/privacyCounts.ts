import { valuesOf } from '@/model/layeredMap';
import { blockIsEmpty } from '@/model/notes/emptiness';
import type { Block, NoteData } from '@/model/records';

export type PrivacyCounts = {
  readonly notes: number;
  readonly pages: number;
  readonly photos: number;
  /** Shared pages, and shared notes that aren't on a page. */
  readonly shared: number;
};

/** How many notes, pages and photos there are, and how many of them other people can see. */
export function privacyCounts({ blocks, pages }: NoteData): PrivacyCounts {
  const allNotes = valuesOf(blocks);
  const allPages = Object.values(pages);
  const onDays = allNotes.filter(({ pageId }) => !pageId);
  return {
    notes: onDays.filter((note) => !note.movedTo && !blockIsEmpty(note)).length,
    pages: allPages.length,
    photos: allNotes.reduce((sum, note) => sum + photosIn(note), 0),
    shared: [...onDays, ...allPages].filter(({ shared }) => shared).length,
  };
}

const photosIn = ({ segments }: Block) => segments.filter(({ type }) => type === 'photo').length;
