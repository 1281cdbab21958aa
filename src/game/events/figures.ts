import type { EventId } from '@/model/game/events';
import { inked, line, oval, type Shape } from '../art/Shapes';

export const FIGURE_BOX = [-5, -5, 58, 50] as const;

const INK = '#1E1B2E';
/** An eye that looks in the figure's direction: `to` is 1 for right and -1 for left. */
const eye = (x: number, y: number, size = 4, to = 1): readonly Shape[] => [
  [oval(x, y, size, size * 1.1), '#FFFFFF', INK, 1.2],
  [oval(x + to * size * 0.35, y + 0.5, size * 0.48), INK],
];

/** The drawings of what crosses the scene in each event. */
export const FIGURES: Readonly<Partial<Record<EventId, readonly Shape[]>>> = {
  squirrel: [
    inked('M16 34C-3 38 -6 12 6 6C16 2 20 14 12 18C10 23 14 26 20 25Z', '#B9562A'),
    line('M20 34L14 39M29 34L35 39', INK, 4),
    inked('M13 35C10 23 20 17 28 18C35 20 37 28 33 35Z', '#D97B3F'),
    inked('M27 9L26 -2L34 5Z', '#D97B3F'),
    inked(oval(34, 13, 10, 9), '#D97B3F'),
    ['M35 20C37 15 43 14 44 15C43 20 39 22 35 20Z', '#F6D9B8'],
    [oval(44, 13, 1.8), INK],
    ...eye(36, 10),
    inked('M27 24H47V32H27Z', '#8B5E38'),
    inked(oval(47, 28, 3, 4), '#F1C98B'),
    inked(oval(32, 28, 3.5, 3), '#D97B3F'),
  ],
  goldfish: [
    inked('M11 22L-4 9L-1 22L-4 36Z', '#F08A1D'),
    inked('M20 12C22 4 32 4 34 12Z', '#F08A1D'),
    inked('M7 22C14 6 37 6 46 21C37 38 14 38 7 22Z', '#FFC23D'),
    line('M19 17Q23 22 19 27M25 15Q30 22 25 29', '#D98A12', 1.8),
    ['M13 17C20 10 31 10 38 14C30 13 20 14 13 17Z', '#FFFFFF99'],
    ...eye(36, 19, 4.5),
    line('M42 27Q39 29 37 27', INK, 1.8),
    inked('M24 9L22 -3L28 2L32 -4L35 2L41 -1L38 10Z', '#FDE047'),
  ],
  mole: [
    inked('M8 36C4 14 14 4 24 4S44 14 40 36Z', '#E8ECF2'),
    inked(oval(10, 11, 4), '#2F3340'),
    inked(oval(38, 11, 4), '#2F3340'),
    ['M17 6C21 10 21 20 18 33H11C9 20 10 10 17 6Z', '#2F3340'],
    ['M31 6C27 10 27 20 30 33H37C39 20 38 10 31 6Z', '#2F3340'],
    ...eye(16, 17, 3.6),
    ...eye(32, 17, 3.6),
    inked(oval(24, 23, 3.6, 2.8), INK),
    inked('M17 31L21 27H28L32 31L24.5 40Z', '#7DD3FC'),
    ['M17 31L21 27L24 31Z', '#FFFFFFAA'],
    inked('M-3 42C2 34 10 34 14 38C20 41 29 41 34 38C39 34 46 34 51 42Z', '#6B4526'),
  ],
  cart: [
    line('M38 24H50V19', INK, 3.4),
    inked('M0 21H40V36H0Z', '#DC2626'),
    ['M8 22H16V35H8ZM24 22H32V35H24Z', '#FFF3D6'],
    inked(oval(9, 38, 5.5), '#4B505E'),
    inked(oval(31, 38, 5.5), '#4B505E'),
    [oval(9, 38, 1.8), '#FDE047'],
    [oval(31, 38, 1.8), '#FDE047'],
    inked(
      'M-3 14C-4 6 4 5 8 5H32C38 5 45 6 44 14C43 21 38 21 32 21H8C3 21 -2 21 -3 14Z',
      '#E5A85B',
    ),
    inked(
      'M-5 10C-5 4 2 3 6 4H36C42 3 47 5 46 10C45 15 39 14 35 14H6C2 15 -4 15 -5 10Z',
      '#C4492B',
    ),
    line('M2 10Q6 5 10 9T18 9T26 9T34 9T40 8', '#FDE047', 2.6),
  ],
  frog: [
    inked('M2 39C-4 28 6 24 10 30ZM46 39C52 28 42 24 38 30Z', '#3F9A44'),
    inked('M5 40C2 22 11 15 24 15S46 22 43 40Z', '#5DBB55'),
    inked(oval(13, 12, 8), '#5DBB55'),
    inked(oval(35, 12, 8), '#5DBB55'),
    ...eye(13, 12, 5, -1),
    ...eye(35, 12, 5, -1),
    inked('M13 27C16 21 21 22 24 25C27 22 32 21 35 27C31 35 17 35 13 27Z', '#EF5DA8'),
    line('M14 27Q24 30 34 27', INK, 1.6),
    inked('M24 6C20 2 21 -4 24 -1C27 -4 28 2 24 6Z', '#EF4444'),
  ],
  ghost: [
    inked('M5 42C5 22 6 2 24 2S43 22 43 42L37 36L30 42L24 36L18 42L11 36Z', '#F4F6FF'),
    ['M34 6C41 14 42 28 42 40L37 35L33 38C36 26 38 14 34 6Z', '#C9CFEE'],
    ...eye(17, 17, 5.5),
    ...eye(31, 17, 5.5),
    inked(oval(24, 29, 4, 5), '#4A3B6B'),
    [oval(11, 25, 3, 2), '#F9A8D4'],
    [oval(37, 25, 3, 2), '#F9A8D4'],
  ],
  merchant: [
    inked('M0 36V14C0 6 19 6 19 14V36Z', '#8B5E38'),
    inked('M-4 7C-4 1 1 1 4 1H18C23 1 23 11 18 11H2C-2 11 -4 10 -4 7Z', '#C4492B'),
    line('M3 20H16M9 20V27', '#F2B632', 2.4),
    line('M35 27L46 17', INK, 7),
    line('M35 27L46 17', '#6D4AA8', 4.2),
    inked(oval(47, 14, 3.6), '#F2C9A1'),
    inked('M14 42C12 28 18 20 26 20S40 28 38 42Z', '#6D4AA8'),
    inked(oval(28, 14, 9), '#F2C9A1'),
    inked('M19 16C20 30 36 32 38 17C33 20 25 20 19 16Z', '#E5E7EB'),
    ...eye(27, 12, 3.2),
    ...eye(34, 12, 3.2),
    inked('M13 8C20 7 20 -4 27 -4S36 7 45 7C38 12 20 12 13 8Z', '#2F8F7A'),
  ],
  meteor: [
    line('M10 7L1 0M18 4L14 -2M6 15L-2 12', '#FFF3B0', 2.6),
    inked('M24 3L30 16L44 17L33 27L37 41L24 33L11 41L15 27L4 17L18 16Z', '#FFD84D'),
    ...eye(20, 21, 3.2),
    ...eye(28, 21, 3.2),
    line('M20 27Q24 31 28 27', INK, 1.8),
  ],
  yeti: [
    line('M11 7L4 0M19 4L16 -2M6 15L-2 11', '#FFFFFFBB', 2.6),
    inked(oval(25, 23, 16), '#FFFFFF'),
    ['M37 13C44 26 35 39 21 38C33 34 39 26 37 13Z', '#BFD5E8'],
    line('M15 19Q18 14 23 13', '#DCE9F4', 2.6),
  ],
  crows: [
    line('M23 34V42H18M31 34V42H26', INK, 2.2),
    inked('M14 18C18 9 26 14 33 19L50 17L42 24L49 28C41 36 18 39 14 27Z', '#3B3F58'),
    inked(oval(16, 13, 10), '#3B3F58'),
    inked('M7 10L-4 16L8 18Z', '#F2B632'),
    line('M24 25Q31 31 39 25', '#8088AE', 2),
    ...eye(14, 11, 4, -1),
    line('M8 4L19 8', INK, 2.6),
  ],
};

export const DISCO_BALL: readonly Shape[] = [
  line('M24 -5V6', INK, 2),
  inked(oval(24, 22, 16), '#C5D0E6'),
  ['M10 14A16 16 0 0 1 24 6V22H8A16 16 0 0 1 10 14Z', '#F4A6D7'],
  ['M24 22H40A16 16 0 0 1 24 38Z', '#7FE3F5'],
  line(
    'M8 22H40M11 13Q24 18 37 13M11 31Q24 36 37 31M24 6V38M24 6Q10 22 24 38Q38 22 24 6',
    INK,
    1.2,
  ),
  ['M14 9l1.5 4l4 1.500l-4 1.500l-1.500 4l-1.500 -4l-4 -1.500l4 -1.500Z', '#FFFFFF'],
];
