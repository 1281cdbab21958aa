import { type DayRange, monthRange, yearRange } from '@/print/bookOfDays';
import { type OnPhoto, shareBookPdf, wasCancelled } from '@/print/printOut';
import { useNotes } from '@/state/useNotes';
import { ask, tell } from '@/ui/dialog/dialog';
import { pickFrom } from '../pick';

/** The books that people make: of what is just over, and of what is going on. */
export function bookRanges(today: Date): readonly DayRange[] {
  const year = today.getFullYear();
  const month = today.getMonth();
  const monthBefore = month === 0 ? monthRange(year - 1, 11) : monthRange(year, month - 1);
  return [monthRange(year, month), monthBefore, yearRange(year), yearRange(year - 1)];
}

/** Asks for the days of a book and makes it. `begin` is called once the questions are answered. */
export async function exportBook(begin: () => void, onPhoto: OnPhoto): Promise<void> {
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
    [{ label: 'Cancel', kind: 'cancel' }, { label: 'Just Notes' }, { label: 'Notes and Pages' }],
  );
  if (answer === 'Cancel') return;
  begin();
  const { printFooter } = useNotes.getState().settings;
  try {
    await shareBookPdf(range, answer === 'Notes and Pages', printFooter, onPhoto);
  } catch (error) {
    if (!wasCancelled(error)) {
      await tell('Couldn’t make the book', 'Try again, or a shorter range.');
    }
  }
}
