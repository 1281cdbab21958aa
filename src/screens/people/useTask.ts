import { useRef, useState } from 'react';
import { announce } from '@/platform/announce';

/** Runs a request to the server: `busy` while it runs, and `message` for what went wrong. */
export function useTask() {
  const [busy, setBusy] = useState(false);
  const [message, setMessage] = useState('');
  const isRunning = useRef(false);

  const say = (words: string) => {
    setMessage(words);
    if (words) announce(words);
  };

  /** Runs the request, unless one is running. An error becomes the message. */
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

/** Errors of `src/people` have messages that can be shown to the user. */
export const reasonOf = (error: unknown): string => (error instanceof Error ? error.message : '');
