import { useEffect, useRef, useState } from 'react';
import { readLink } from '@/import/entry/readLink';
import { review } from '@/import/entry/review';
import type { ImportDoc } from '@/import/importDoc';
import { tell } from '@/ui/dialog/dialog';
import { failMessage, isStopped } from './failMessage';

/** What is being read. */
export type ReadKind = 'link' | 'file' | 'scan' | 'keep' | 'apple' | 'notion' | 'gdocs';

type Task = () => Promise<ImportDoc | null>;

/** Reads one thing at a time, and shows what it would become. Nothing of it outlives the screen. */
export function useReading() {
  const [busy, setBusy] = useState<ReadKind | null>(null);
  const request = useRef<AbortController>(null);
  /** The read that counts: null once the screen is gone. */
  const latest = useRef<Task | null>(null);
  useEffect(
    () => () => {
      latest.current = null;
      request.current?.abort();
    },
    [],
  );

  /** A forced read takes the place of the one that is running. */
  const run = async (kind: ReadKind, task: Task, { force = false } = {}): Promise<void> => {
    if (busy && !force) return;
    latest.current = task;
    setBusy(kind);
    try {
      const doc = await task();
      if (doc && latest.current === task) review(doc);
    } catch (error) {
      if (isStopped(error) || latest.current !== task) return;
      const otherwise = 'Vellumary couldn’t read that. Check the link or file and try again.';
      void tell('Couldn’t import', failMessage(error, otherwise));
    } finally {
      if (latest.current === task) setBusy(null);
    }
  };

  const readFrom = (link: string): Promise<void> => {
    request.current?.abort();
    const next = new AbortController();
    request.current = next;
    return run('link', () => readLink(link, next.signal), { force: busy === 'link' });
  };

  return { busy, setBusy, run, readFrom };
}

export type Reading = ReturnType<typeof useReading>;
