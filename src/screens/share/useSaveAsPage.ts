import { useEffect, useRef, useState } from 'react';
import { readLink } from '@/import/entry/readLink';
import { reviewInstead } from '@/import/entry/review';
import { failMessage, isStopped } from '@/import/failMessage';
import { parseText } from '@/import/text/parseText';
import { tell } from '@/ui/dialog/dialog';

type Shared = { readonly url: string; readonly title: string; readonly text: string };

/** Reads what was shared, and shows it as the page it would become. Leaving the screen ends that. */
export function useSaveAsPage() {
  const [isReading, setReading] = useState(false);
  const request = useRef<AbortController>(null);
  useEffect(() => () => request.current?.abort(), []);

  const saveAsPage = async ({ url, title, text }: Shared): Promise<void> => {
    if (isReading) return;
    const next = new AbortController();
    const { signal } = next;
    request.current = next;
    setReading(true);
    try {
      const name = title.trim() || 'Shared text';
      const doc = url ? await readLink(url, signal) : parseText(text, { type: 'text', name });
      if (signal.aborted) return;
      reviewInstead(doc);
    } catch (error) {
      if (isStopped(error) || signal.aborted) return;
      void tell('Couldn’t read that', failMessage(error, 'Try adding it to Today instead.'));
    } finally {
      setReading(false);
    }
  };
  return { isReading, saveAsPage };
}
