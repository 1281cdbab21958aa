import { canCallSheet, printPage, sharePagePdf, usualPaper, wasCancelled } from '@/print/printOut';
import { useNotes } from '@/state/useNotes';
import { askPermit } from '@/surfaces/pageLock/askPermit';
import { ask, tell } from '@/ui/dialog/dialog';

/** Asks whether to print a page or save it as a PDF, and does so. */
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
  const permit = answer !== 'Cancel' && (await askPermit({ pageId }));
  if (!permit) return;
  const { printFooter } = settings;
  try {
    if (answer === 'Print') await printPage(pageId, printFooter, permit);
    else await sharePagePdf(pageId, printFooter, answer === callSheet ? paper : undefined, permit);
  } catch (error) {
    if (wasCancelled(error)) return;
    await tell('Couldn’t make the PDF', 'Your page is fine. Try again in a moment.');
  }
}
