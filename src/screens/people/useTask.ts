import { useRef, useState } from 'react';
import { announce } from '@/platform/announce';

/** Something that the server has a part in: whether it is being done, and what the user is to know about it. */
export function useTask() {
  const [busy, setBusy] = useState(false);
  const [message, setMessage] = useState('');
  const isRunning = useRef(false);

  const say = (words: string) => {
    setMessage(words);
    if (words) announce(words);
  };

  /** Does it, unless it is being done already. What goes wrong becomes the message. */
  async function run(work: () => Promise<void>): Promise<void> {
    if (isRunning.current) return;
    isRunning.current = true;
    setBusy(true);
    setMessage('');
    try {
      await work();
    } catch (error) {
      say(reasonOf(error));
    }
    isRunning.current = false;
    setBusy(false);
  }

  return { busy, message, say, run };
}

/** Whatever people do with each other fails with a sentence for them. */
export const reasonOf = (error: unknown): string => (error instanceof Error ? error.message : '');
