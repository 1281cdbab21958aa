import { useEffect, useState } from 'react';

/** What a question comes to: false until there is an answer, and when there is none. */
export function useAnswer(question: () => Promise<boolean>): boolean {
  const [answer, setAnswer] = useState(false);
  useEffect(() => {
    question().then(setAnswer, () => {});
  }, [question]);
  return answer;
}
