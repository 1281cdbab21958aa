import { canCallSheet, printPage, sharePagePdf, usualPaper, wasCancelled } from '@/print/printOut';
import { useNotes } from '@/state/useNotes';
import { mayLeave } from '@/surfaces/pageLock/mayLeave';
import { ask, tell } from '@/ui/dialog/dialog';

/** Asks how a page is to leave on paper, and sends it there. */
export async function askToPrint(
  title: string,
  pageId: string,
  { orCallSheet = false } = {},
): Promise<void> {
  const { data, settings } = useNotes.getState();
  const paper = usualPaper();
  const callSheet = `Call sheet (${paper})` as const;
  const withCallSheet = orCallSheet && canCallSheet(data, pageId);
  const answer = await ask(title, '', [
    { label: 'Cancel', kind: 'cancel' },
    { label: 'Save as PDF' },
    ...(withCallSheet ? [{ label: callSheet }] : []),
    { label: 'Print' },
  ]);
  if (answer === 'Cancel' || !(await mayLeave({ pageId }))) return;
  const { printFooter } = settings;
  try {
    if (answer === 'Print') await printPage(pageId, printFooter);
    else await sharePagePdf(pageId, printFooter, answer === callSheet ? paper : undefined);
  } catch (error) {
    if (wasCancelled(error)) return;
    await tell('Couldn’t make the PDF', 'Your page is fine. Try again in a moment.');
  }
}
