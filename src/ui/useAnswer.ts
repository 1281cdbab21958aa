import { useEffect, useState } from 'react';

/** The result of an asynchronous question; false until it resolves, and if it fails. */
export function useAnswer(question: () => Promise<boolean>): boolean {
  const [answer, setAnswer] = useState(false);
  useEffect(() => {
    question().then(setAnswer, () => {});
  }, [question]);
  return answer;
}
