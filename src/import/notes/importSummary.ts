import { howMany } from '@/model/text/howMany';

/** What a bulk import did. */
export type ImportResult = {
  /** Notes that came onto their days. */
  readonly notes: number;
  readonly pages: number;
  /** Notes that were here already. */
  readonly skipped: number;
};

/**
 * What the user is told after a bulk import.
 *
 *     importSummary({ notes: 3, pages: 2, skipped: 1 })
 *     // 'Added 3 notes onto their days and 2 pages. 1 was already here.'
 */
export function importSummary({ notes, pages, skipped }: ImportResult): string {
  const added = [
    ...(notes > 0 ? [`${howMany(notes, 'note')} onto their days`] : []),
    ...(pages > 0 ? [howMany(pages, 'page')] : []),
  ];
  const summary = added.length > 0 ? `Added ${added.join(' and ')}.` : 'Nothing new to add.';
  if (skipped === 0) return summary;
  return `${summary} ${howMany(skipped, 'was', 'were')} already here.`;
}
