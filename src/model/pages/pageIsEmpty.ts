import { blockIsEmpty } from '@/model/notes/emptiness';
import type { NoteData, Page } from '@/model/records';
import { pageFolders } from './folders';
import { pageBlocks } from './pages';

/**
 * Whether the page holds nothing worth keeping: no words, and nothing that its user has chosen for it,
 * such as a date, a colour, a folder or people.
 */
export function pageIsEmpty(data: NoteData, page: Page): boolean {
  const { title, subtitle, date, color, emoji, coverPhoto, pinned, locked, tags, shared } = page;
  const isNamed = title.trim() !== '' || subtitle.trim() !== '';
  const isDressed = [date, color, emoji, coverPhoto, pinned, locked, shared, tags?.length];
  return (
    !isNamed &&
    !isDressed.some(Boolean) &&
    pageFolders(page).length === 0 &&
    pageBlocks(data, page.id).every(blockIsEmpty)
  );
}
