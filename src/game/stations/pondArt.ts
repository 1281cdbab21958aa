import { inked, line, oval, type Shape } from '../art/Shapes';

export const POND_BOX = [0, -6, 190, 68] as const;
export const POND: readonly Shape[] = [
  inked(oval(95, 32, 92, 28), '#2E6F95'),
  [oval(88, 27, 66, 15), '#FFFFFF1C'],
  line(
    'M30 40Q37 36 44 40T58 40M122 48Q129 44 136 48T150 48M120 18Q126 15 132 18',
    '#FFFFFF55',
    1.8,
  ),
  line('M168 24V2M174 28V8', '#1E1B2E', 4.4),
  line('M168 24V2M174 28V8', '#5E9950', 2.4),
  inked(oval(168, 3, 3, 7), '#7A5230'),
  inked(oval(174, 9, 2.6, 6), '#7A5230'),
];

export const FLOAT_BOX = [-1, 0, 26, 42] as const;
export const FLOAT: readonly Shape[] = [
  line('M12 0V16', '#F3F4F6', 1.6),
  inked(oval(12, 28, 11), '#FFFFFF'),
  inked('M1 28A11 11 0 0 1 23 28Z', '#EF4444'),
  inked('M9.500 12H14.500V18H9.500Z', '#F2B632'),
  line('M5 23Q7 20 10 19', '#FFFFFFBB', 1.8),
];

export const FISH_BOX = [-2, 0, 56, 31] as const;
/** The fish before it bites. */
export const WARY_FISH: readonly Shape[] = [
  inked('M3 30C2 4 46 2 50 30Z', '#F59E5B'),
  ['M27 8C36 8 46 16 49 29H36Z', '#00000018'],
  inked('M24 8C28 -3 38 -2 42 4L38 12Z', '#E2725B'),
  [oval(14, 15, 7), '#FFFFFF', '#1E1B2E', 1.3],
  [oval(30, 15, 7), '#FFFFFF', '#1E1B2E', 1.3],
  [oval(10.5, 16, 3), '#1E1B2E'],
  [oval(26.5, 16, 3), '#1E1B2E'],
  ['M7 14A7 7 0 0 1 21 14Z', '#E88C47', '#1E1B2E', 1.3],
  ['M23 14A7 7 0 0 1 37 14Z', '#E88C47', '#1E1B2E', 1.3],
];
/** The tail of the fish that has bitten. */
export const TAIL: readonly Shape[] = [
  inked('M20 30C19 22 14 14 6 10C16 4 24 8 26 15C30 7 38 5 46 10C38 14 33 22 32 30Z', '#F59E5B'),
  line('M6 26L1 18M46 26L51 18M12 22L8 17', '#DBF0FF', 2.4),
];
