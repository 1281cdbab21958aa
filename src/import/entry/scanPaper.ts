import type { ImportDoc } from '@/import/importDoc';
import { reader } from '@/platform/reader';

/** Lets the user photograph paper, and reads it; null when they cancel. */
export async function scanPaper(): Promise<ImportDoc | null> {
  const scanned = await reader.scanDocument();
  if (!scanned) return null;
  const { fragments, pages } = scanned;
  const { fragmentsToDoc } = await import('@/import/scans/fragmentsToDoc');
  return fragmentsToDoc(fragments, { type: 'scan', name: 'Scanned paper', pages });
}
