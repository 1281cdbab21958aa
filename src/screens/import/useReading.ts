import { useEffect, useRef, useState } from 'react';
import { readLink } from '@/import/entry/readLink';
import { review } from '@/import/entry/review';
import { failMessage } from '@/import/failMessage';
import type { ImportDoc } from '@/import/importDoc';
import { readsAnySite } from '@/platform/webPage';
import { tell } from '@/ui/dialog/dialog';

/** What is being read. */
export type ReadKind = 'link' | 'file' | 'scan' | 'keep' | 'apple' | 'notion' | 'gdocs';

const CHECK_IT = 'Vellumary couldn’t read that. Check the link or file and try again.';
const NOT_HERE =
  'A browser can’t read most sites for you. Save the page from there and import the file, or import the link on your phone.';

type Task = (signal: AbortSignal) => Promise<ImportDoc | null>;

/**
 * Reads one thing at a time, and opens the review of it. Reading a link may take long, so it is aborted when the user
 * chooses something else. Leaving the screen aborts any read.
 */
export function useReading() {
  const [busy, setBusy] = useState<ReadKind | null>(null);
  /** Aborts the latest read. */
  const latest = useRef<AbortController>(null);
  useEffect(() => () => latest.current?.abort(), []);

  /** Call this before a read. Returns false if another one is running, unless that is a link, which is aborted. */
  const begin = (kind: ReadKind): boolean => {
    if (busy !== null && busy !== 'link') return false;
    latest.current?.abort();
    setBusy(kind);
    return true;
  };
  const end = () => setBusy(null);

  /** With `hasBegun`, the caller has called `begin` itself. */
  const run = async (kind: ReadKind, task: Task, { hasBegun = false } = {}): Promise<void> => {
    if (!hasBegun && !begin(kind)) return;
    const stopper = new AbortController();
    const { signal } = stopper;
    latest.current = stopper;
    try {
      const doc = await task(signal);
      if (doc && !signal.aborted) review(doc);
    } catch (error) {
      if (signal.aborted) return;
      const why = kind === 'link' && !readsAnySite ? NOT_HERE : CHECK_IT;
      void tell('Couldn’t import', failMessage(error, why));
    } finally {
      if (!signal.aborted) end();
    }
  };

  const readFrom = (link: string): Promise<void> => run('link', (signal) => readLink(link, signal));

  return { busy, begin, end, run, readFrom };
}

export type Reading = ReturnType<typeof useReading>;
