import { offsetAtPoint } from './domText';
import type { UseTapOffset } from './types';
// The text field would load this too late: the first click of a double click opens the field, and must be heard, too.
import './selectClickedWord';

// Asks the browser for the character under a tap. A key press has no position: the caret then goes
// to the end.
export const useTapOffset: UseTapOffset = () => ({
  offsetOf: ({ currentTarget, nativeEvent }) => {
    const { clientX, clientY } = nativeEvent as unknown as MouseEvent;
    return offsetAtPoint(currentTarget as unknown as Node, clientX, clientY) ?? undefined;
  },
});
