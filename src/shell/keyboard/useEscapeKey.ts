import { router, useSegments } from 'expo-router';
import { useEffect } from 'react';
import { own } from '@/model/own';
import { SHEETS } from '../sheets';

/** Elements that handle Escape themselves. */
const TAKES_IT = 'input, textarea, [contenteditable], [role="menu"], dialog';

/** Lets Escape close the sheet on top, as going back does on a phone. */
export function useEscapeKey(): void {
  const [route] = useSegments();
  const isSheet = own(SHEETS, route) !== undefined;

  useEffect(() => {
    if (!isSheet) return;
    const pressed = ({ key, target, defaultPrevented }: KeyboardEvent) => {
      const isTaken = defaultPrevented || (target instanceof Element && target.closest(TAKES_IT));
      if (key === 'Escape' && !isTaken) router.back();
    };
    document.addEventListener('keydown', pressed);
    return () => document.removeEventListener('keydown', pressed);
  }, [isSheet]);
}
