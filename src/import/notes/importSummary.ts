import { howMany } from '@/model/text/howMany';

/** What a bulk import did. */
export type ImportResult = {
  /** Notes that came onto their days. */
  readonly notes: number;
  readonly pages: number;
  /** Notes that were here already. */
  readonly skipped: number;
  /** The names of files that couldn't be read. */
  readonly unread?: readonly string[];
};

/** How many files are named. */
const MOST_NAMED = 5;

/**
 * What the user is told after a bulk import.
 *
 *     importSummary({ notes: 3, pages: 2, skipped: 1 })
 *     // 'Added 3 notes onto their days and 2 pages. 1 was already here.'
 */
export function importSummary({ notes, pages, skipped, unread = [] }: ImportResult): string {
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
  ]
    .filter(Boolean)
    .join(' ');
}
