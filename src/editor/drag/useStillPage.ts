import type { Drag } from './types';

/** While a row is dragged the page neither scrolls nor selects text. A phone does neither by itself. */
export const useStillPage = (_drag: Drag): void => {};
