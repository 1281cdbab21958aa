import { useEffect, useRef, useState } from 'react';
import { readLink } from '@/import/entry/readLink';
import { reviewInstead } from '@/import/entry/review';
import { failMessage, isStopped } from '@/import/failMessage';
import type { ImportDoc } from '@/import/importDoc';
import { parseText } from '@/import/text/parseText';
import { tell } from '@/ui/dialog/dialog';

type Shared = Readonly<Record<'url' | 'title' | 'text' | 'pageTitle', string>>;

/**
 * Reads what was shared, and opens the review of the page it would become. Leaving the screen
 * aborts that, as does `stop`.
 */
export function useSaveAsPage(shared: Shared) {
  const [isReading, setReading] = useState(false);
  const request = useRef<AbortController>(null);
  useEffect(() => () => request.current?.abort(), []);
  // The user may write on while the link is read.
  const latest = useRef(shared);
  useEffect(() => {
    latest.current = shared;
  });

  const saveAsPage = async (): Promise<void> => {
    if (isReading) return;
    const next = new AbortController();
    const { signal } = next;
    request.current = next;
    setReading(true);
    try {
      const { url, title, text } = shared;
      const name = title.trim() || 'Shared text';
      const doc = url ? await readLink(url, signal) : parseText(text, { type: 'text', name });
      if (!signal.aborted) reviewInstead(url ? withWords(doc, latest.current) : doc);
    } catch (error) {
      if (isStopped(error) || signal.aborted) return;
      void tell('Couldn’t read that', failMessage(error, 'Try adding it to Today instead.'));
    } finally {
      if (!signal.aborted) setReading(false);
    }
  };
  const stop = () => {
    request.current?.abort();
    setReading(false);
  };
  return { isReading, saveAsPage, stop };
}

/**
 * Adds the user's own title and text to the page. Text that only repeats the link or its title is
 * left out: many applications send that along.
 */
function withWords(doc: ImportDoc, { url, title, text, pageTitle }: Shared): ImportDoc {
  const remark = text.replace(url, '').trim();
  return {
    ...doc,
    ...(title.trim() && { title }),
    ...(![doc.title, pageTitle].includes(remark) && { remark }),
  };
}
