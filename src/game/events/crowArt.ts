import { inked, line, oval, type Shape } from '../art/Shapes';

export const CROW_BOX = [-7, 0, 48, 36] as const;
export const CROW: readonly Shape[] = [
  line('M18 28V34H14M25 28V34H21', '#1E1B2E', 2),
  inked('M10 15C14 8 20 12 26 16L39 15L33 20L38 23C32 30 14 32 11 22Z', '#3B3F58'),
  inked(oval(12, 11, 8), '#3B3F58'),
  inked('M5 9L-5 13L5 15Z', '#F2B632'),
  line('M18 20Q24 25 31 20', '#8088AE', 1.8),
  [oval(10, 9, 3.4), '#FFFFFF'],
  [oval(9, 9.6, 1.6), '#1E1B2E'],
  line('M6 5L14 7', '#1E1B2E', 2),
];
