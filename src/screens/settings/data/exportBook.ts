import { bookRanges } from '@/print/bookOfDays';
import { shareBookPdf, wasCancelled } from '@/print/printOut';
import { useNotes } from '@/state/useNotes';
import { ask, tell } from '@/ui/dialog/dialog';
import { pickFrom } from '../pick';

/** Asks for the days of a book and makes it. A year with its photos takes a while. */
export async function exportBook(begin: (step?: string) => void): Promise<void> {
  const ranges = bookRanges(new Date());
  const chosen = await pickFrom(
    'Make a PDF book of',
    ranges.map(({ label }) => label),
  );
  const range = ranges[chosen ?? -1];
  if (!range) return;
  const answer = await ask(
    'Include your pages?',
    `Pages dated or edited in ${range.label}. Locked pages are left out.`,
    [{ label: 'Just Notes' }, { label: 'Notes and Pages' }],
  );
  begin();
  const { printFooter } = useNotes.getState().settings;
  try {
    await shareBookPdf(range, answer === 'Notes and Pages', printFooter, (done, all) =>
      begin(`Photo ${done} of ${all}`),
    );
  } catch (error) {
    if (!wasCancelled(error)) {
      await tell('Couldn’t make the book', 'Try again, or a shorter range.');
    }
  }
}
