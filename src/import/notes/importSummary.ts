import { howMany } from '@/model/text/howMany';

/** What a bulk import can't bring along. The functions that read the notes fill it in. */
export type LeftBehind = {
  /** The names of files that couldn't be read. */
  readonly unread: string[];
  /** Whether the notes have pictures or other files. Only their text is imported. */
  hasMedia: boolean;
};

export const nothingLeft = (): LeftBehind => ({ unread: [], hasMedia: false });

/** What a bulk import did. */
export type ImportResult = Partial<LeftBehind> & {
  /** Notes that came onto their days. */
  readonly notes: number;
  readonly pages: number;
  /** Notes that were here already. */
  readonly skipped: number;
  /** Removes what was added. Missing if that is nothing. */
  readonly undo?: () => void;
};

/** How many files are named. */
const MOST_NAMED = 5;

/**
 * What the user is told after a bulk import.
 *
 *     importSummary({ notes: 3, pages: 2, skipped: 1 })
 *     // 'Added 3 notes onto their days and 2 pages. 1 was already here.'
 */
export function importSummary(result: ImportResult): string {
  const { notes, pages, skipped, unread = [], hasMedia } = result;
  const added = [
    ...(notes > 0 ? [`${howMany(notes, 'note')} onto their days`] : []),
    ...(pages > 0 ? [howMany(pages, 'page')] : []),
  ];
  const summary = added.length > 0 ? `Added ${added.join(' and ')}.` : 'Nothing new to add.';
  const named = unread.slice(0, MOST_NAMED).join(', ');
  const others = unread.length > MOST_NAMED ? ` and ${unread.length - MOST_NAMED} more` : '';
  return [
    summary,
    skipped > 0 && `${howMany(skipped, 'was', 'were')} already here.`,
    unread.length > 0 && `Couldn’t be read: ${named}${others}.`,
    hasMedia && 'Pictures and attached files weren’t brought along, so keep the originals.',
  ]
    .filter(Boolean)
    .join(' ');
}
