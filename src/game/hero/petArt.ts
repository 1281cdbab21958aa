import type { PetId } from '@/model/game/pets';
import { inked, line, oval, type Shape } from '../art/Shapes';

const eye = (x: number, y: number): readonly Shape[] => [
  [oval(x, y, 2.4), '#FFFFFF'],
  [oval(x + 0.7, y, 1.4), '#0F172A'],
];

/** All pets, looking to the right. Each is in a box 30 wide, with its feet at y = 30. */
export const PET_ART: Readonly<Record<PetId, readonly Shape[]>> = {
  beaver: [
    inked('M9 24C2 26 -3 21 0 17S8 18 10 21Z', '#5A3A22'),
    inked('M7 29C3 16 9 6 17 6S28 14 25 29Z', '#9B6237'),
    inked(oval(12, 7, 2.6), '#9B6237'),
    inked(oval(25, 15, 4, 3), '#C99062'),
    ['M23 17H28V22H23Z', '#FFFFFF', '#1E1B2E', 1],
    [oval(27.5, 13, 1.7), '#1E1B2E'],
    ...eye(20, 11),
  ],
  otter: [
    inked('M10 27C0 30 -5 25 -3 20C2 25 6 22 9 20Z', '#6E4A31'),
    inked('M8 29C5 18 9 3 17 3S27 12 24 29Z', '#8A5F41'),
    ['M15 28C13 21 16 15 20 15S24 22 22 28Z', '#E2C4A0'],
    inked(oval(23, 10, 4, 3), '#E2C4A0'),
    [oval(25.5, 8.5, 1.6), '#1E1B2E'],
    ...eye(18, 7),
    inked('M15 21Q22 15 29 20L33 17V24L29 21Q22 26 15 21Z', '#60A5FA'),
  ],
  hedgehog: [
    inked('M1 27L-2 22L2 21L0 15L5 15L5 9L10 11L12 5L16 9L21 6L21 13L25 15L23 27Z', '#6B5344'),
    inked('M17 28C14 20 19 14 24 17L31 23C32 26 29 28 26 28Z', '#E8C9A6'),
    [oval(31, 23, 1.9), '#1E1B2E'],
    ...eye(23, 20),
    line('M6 28V30M12 28V30M21 28V30', '#1E1B2E', 2.4),
  ],
  dragon: [
    inked('M9 25C1 30 -4 25 -2 19L2 22Q6 21 8 18Z', '#3FA35B'),
    inked('M11 14C6 2 0 3 -2 6L2 9L-1 12L5 14L4 18Z', '#F59E0B'),
    inked('M7 29C4 18 8 5 17 5C26 4 31 9 30 14C30 17 25 18 23 17L24 29Z', '#4CBF6C'),
    ['M15 28C14 22 17 19 21 20L21 28Z', '#F9E7A0'],
    inked('M10 7L9 1L14 5L16 0L19 5Z', '#F59E0B'),
    ...eye(20, 9.5),
    inked('M31 15Q37 10 41 15Q37 21 31 17Z', '#FB923C'),
  ],
  robot: [
    line('M15 3V-3', '#1E1B2E', 2),
    inked(oval(15, -4, 2.5), '#EF4444'),
    line('M5 22H-1M-2 18V26', '#F2B632', 3.4),
    inked('M6 16H25V27H6Z', '#7D8CA3'),
    inked('M4 3H27V16H4Z', '#B4C2D6'),
    ...eye(12, 9),
    ...eye(21, 9),
    line('M10 13H22', '#1E1B2E', 1.6),
    line('M10 28V29.5M21 28V29.5', '#1E1B2E', 4),
  ],
  snail: [
    inked(
      'M-3 29C4 22 16 25 21 22C23 18 23 14 26 12C31 13 31 20 30 24C29 28 24 29 20 29Z',
      '#F0C987',
    ),
    line('M26 13L24 6M29 14L31 7', '#1E1B2E', 1.8),
    ...eye(24, 5),
    ...eye(31, 6),
    inked(oval(11, 16, 10.5), '#E2725B'),
    line('M11 16C13 13 16 17 12 19S4 16 8 11S20 10 19 18', '#8C3A2B', 2),
  ],
  gobbles: [
    line('M3 17C-3 14 -4 8 -1 5', '#1E1B2E', 6),
    line('M3 17C-3 14 -4 8 -1 5', '#C98A4B', 3.4),
    inked('M1 29V15H22V29H17V23H7V29Z', '#D69A5B'),
    inked('M15 4C15 -3 30 -4 32 3L37 8C38 14 34 16 29 16C20 17 15 13 15 4Z', '#D69A5B'),
    inked('M17 0C11 0 10 8 13 14C18 13 19 6 17 0Z', '#7A4A22'),
    [oval(36.5, 7.5, 2.4), '#1E1B2E'],
    inked('M26 14C26 22 32 22 31.5 14Z', '#F472B6'),
    ...eye(26, 4.5),
    line('M16 17L22 17', '#EF4444', 3),
  ],
};
