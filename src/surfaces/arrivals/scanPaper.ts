import type { ImportDoc } from '@/import/importDoc';
import { CameraRefused } from '@/platform/photos/CameraRefused';
import { reader } from '@/platform/reader';
import { ask, during, tell } from '@/ui/dialog/dialog';

const A_MOMENT = 'This takes a moment.';

/** Lets the user photograph paper, and reads it; null when they cancel. */
export async function scanPaper(): Promise<ImportDoc | null> {
  const scanned = await scan();
  if (!scanned) return null;
  const { fragments, pages } = scanned;
  const { fragmentsToDoc } = await import('@/import/scans/fragmentsToDoc');
  return fragmentsToDoc(fragments, { type: 'scan', name: 'Scanned paper', pages });
}

async function scan() {
  try {
    return await during('Reading the paper', ({ signal, say }) =>
      reader.scanDocument({
        signal,
        wantsMore,
        onPage: (page, pages) => say(pages > 1 ? `Page ${page} of ${pages}` : A_MOMENT),
      }),
    );
  } catch (error) {
    if (!(error instanceof CameraRefused)) throw error;
    await tell('Couldn’t scan', error.message);
    return null;
  }
}

async function wantsMore(photographed: number): Promise<boolean> {
  const title = photographed === 1 ? 'One page is ready' : `${photographed} pages are ready`;
  const answer = await ask(title, 'Is there another one?', [
    { label: 'Read Now', kind: 'cancel' },
    { label: 'Next Page' },
  ]);
  return answer === 'Next Page';
}
