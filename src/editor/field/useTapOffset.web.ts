import { offsetAtPoint } from './domText';
import type { UseTapOffset } from './types';

// The browser knows best which character is where. A key press has no place: the caret goes to the end.
export const useTapOffset: UseTapOffset = () => ({
  offsetOf: ({ currentTarget, nativeEvent }) => {
    const { clientX, clientY } = nativeEvent as unknown as MouseEvent;
    return offsetAtPoint(currentTarget as unknown as Node, clientX, clientY) ?? undefined;
  },
});
