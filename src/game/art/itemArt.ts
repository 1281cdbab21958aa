import { inked, line, oval, type Shape } from './Shapes';

export const ITEM_BOX = [-1, -1, 42, 42] as const;

const spark = (x: number, y: number, r = 4): Shape => [
  `M${x} ${y - r}L${x + r * 0.3} ${y - r * 0.3}L${x + r} ${y}L${x + r * 0.3} ${y + r * 0.3}L${x} ${y + r}L${x - r * 0.3} ${y + r * 0.3}L${x - r} ${y}L${x - r * 0.3} ${y - r * 0.3}Z`,
  '#FFF7C2',
];

const log = (bark: string, cut: string): readonly Shape[] => [
  inked('M9 11H32C39 11 39 30 32 30H9Z', bark),
  line('M18 17H25M21 24H31M28 16H33', '#00000055', 2),
  inked(oval(9, 20.5, 6, 9.5), cut),
  line(oval(9, 20.5, 2.6, 4.6), '#00000055', 1.5),
];

const fish = (body: string, belly: string, fin: string): readonly Shape[] => [
  inked('M14 12C17 3 26 5 28 13Z', fin),
  inked('M2 21C8 7 25 7 31 18L39 10C37 17 37 24 39 32L31 24C25 35 8 35 2 21Z', body),
  ['M4 23C12 32 24 31 30 24C21 27 12 27 4 23Z', belly],
  line('M18 16Q21 21 18 26', '#00000055', 1.8),
  [oval(10, 18, 3.2), '#FFFFFF', '#1E1B2E', 1.2],
  [oval(9.3, 18.4, 1.5), '#1E1B2E'],
];

const rock = (colour: string, ore?: string): readonly Shape[] => [
  inked('M5 33L2 21L11 9L25 6L36 16L38 32Z', colour),
  ['M11.500 10L24.500 7L20 18L4 21Z', '#FFFFFF44'],
  ['M36 17L37 31H24L20 18Z', '#00000022'],
  ...(ore
    ? [
        inked(oval(13, 24, 4.6, 3.6), ore),
        inked(oval(27, 15, 4, 3.4), ore),
        inked(oval(28, 27, 4.6, 3.4), ore),
      ]
    : []),
];

const served = (colour: string): readonly Shape[] => [
  inked(oval(20, 28, 19, 8), '#F8FAFC'),
  [oval(20, 28, 13, 4.6), '#D5DDE8'],
  inked('M6 21C11 9 25 9 29 18L36 11V28L29 23C25 32 11 32 6 21Z', colour),
  line('M13 17L16 26M19 15L22 27M25 17L26 23', '#00000066', 2),
];

const bowl = (soup: string): readonly Shape[] => [
  line('M14 8Q11 5 14 2M22 8Q19 5 22 2M30 8Q27 5 30 2', '#FFFFFFAA', 2),
  inked('M3 18H37C37 31 28 37 20 37S3 31 3 18Z', '#5B7FA8'),
  inked(oval(20, 18, 17, 6.5), soup),
  line('M9 27Q20 34 31 27', '#FFFFFF66', 2.4),
];

const packet = (colour: string): readonly Shape[] => [
  inked('M8 4H32V38H8Z', '#F3E6C4'),
  inked('M8 4H32V11H8Z', colour),
  inked('M20 34C12 30 12 21 20 19C28 21 28 30 20 34Z', colour),
  line('M20 19V14M20 16Q16 16 15 13M20 16Q24 16 25 13', '#3F7A2E', 2.2),
];

/** The drawings of all items, in a box 40 wide and high. */
export const ITEM_ART: Readonly<Record<string, readonly Shape[]>> = {
  twig: [
    line('M5 36L31 9M17 24L13 11M23 17L36 20', '#1E1B2E', 6),
    line('M5 36L31 9M17 24L13 11M23 17L36 20', '#9A6A3A', 3.2),
    inked('M31 9C30 2 36 0 39 1C40 6 37 10 31 9Z', '#7FCF57'),
    inked('M13 11C7 10 6 4 8 2C13 3 15 7 13 11Z', '#6FBF4A'),
  ],
  oak: log('#8B5E34', '#E8C793'),
  maple: [...log('#A0522D', '#F3C08A'), inked('M30 8L33 2L36 7L40 5L38 12L31 14Z', '#EA580C')],
  cedar: [
    ...log('#6B3A2A', '#E29A7A'),
    inked('M33 15L28 10H31L28 5H31L34 0L37 5H40L37 10H40Z', '#2F7D4A'),
  ],
  starwood: [...log('#5B4BB5', '#D9D0FF'), spark(32, 8, 7), spark(22, 34, 4)],

  minnow: fish('#8FB8DE', '#DCEBF8', '#6A95C2'),
  trout: [
    ...fish('#7FA653', '#F1C7A8', '#5E8238'),
    [oval(22, 14, 1.4), '#3B5220'],
    [oval(25, 19, 1.4), '#3B5220'],
    [oval(16, 13, 1.4), '#3B5220'],
  ],
  salmon: fish('#F08A6B', '#FBD0C0', '#C9604A'),
  tuna: [line('M22 30L29 38M22 12L29 3', '#F2C43D', 3.4), ...fish('#3F5C8A', '#C9D6E8', '#2C4367')],
  glowfin: [
    [oval(20, 21, 19, 17), '#FDE04744'],
    ...fish('#F7C948', '#FFF3B0', '#8B5CF6'),
    spark(33, 6, 5),
  ],

  pebble: rock('#A8A29E'),
  copper: rock('#7A6F65', '#E88345'),
  iron: rock('#7A6F65', '#B8C4D4'),
  silver: rock('#64707F', '#F4F7FB'),
  starstone: [
    inked('M20 1L30 13L26 38H13L9 14Z', '#9B7BF0'),
    ['M20 2L29 13L20 17Z', '#FFFFFF55'],
    ['M20 17L29 14L25.500 37H20Z', '#00000026'],
    inked('M30 24L37 19L39 29L35 38H27Z', '#C4B5FD'),
    spark(10, 7, 6),
  ],

  sausage: [
    inked('M5 12C3 25 14 36 28 35C36 34 37 26 30 25C22 24 17 19 16 11C15 3 6 4 5 12Z', '#C4492B'),
    line('M9 13C9 21 15 29 25 30', '#FFFFFF66', 2.4),
    line('M10 5L9 1M34 29L38 30', '#7A2A18', 2.6),
  ],
  hotdog: [
    inked('M4 16C8 8 32 8 36 16V25C34 34 6 34 4 25Z', '#E5A85B'),
    inked('M1 19C1 13 8 14 12 14H29C35 13 39 15 39 19S35 25 29 24H11C5 25 1 24 1 19Z', '#C4492B'),
    line('M5 19Q8 15 11 19T17 19T23 19T29 19T35 18', '#FDE047', 2.8),
  ],
  cooked_minnow: [
    line('M3 38L37 3', '#1E1B2E', 4.6),
    line('M3 38L37 3', '#D9B27C', 2.4),
    inked('M6 24C7 17 14 16 18 20L23 18L21 25C19 30 9 31 6 24Z', '#B9794A'),
    inked('M17 13C18 6 25 5 29 9L35 7L32 14C30 19 20 20 17 13Z', '#B9794A'),
    line('M11 20L13 27M22 9L24 16', '#00000066', 2),
  ],
  cooked_trout: served('#B98A4A'),
  cooked_salmon: served('#E8734F'),
  cooked_tuna: [
    inked(oval(20, 27, 19, 9), '#F8FAFC'),
    inked('M7 20C8 9 32 8 33 20C33 29 7 30 7 20Z', '#8A3B3B'),
    inked('M7 17C9 8 31 8 33 17C30 22 10 22 7 17Z', '#D9766B'),
    line('M13 13L17 20M20 12L24 20M27 13L29 18', '#4A1D1D', 2.2),
  ],
  cooked_glowfin: [...served('#F7C948'), spark(33, 7, 6), spark(6, 9, 4)],
  cheesy_potatoes: [
    ...bowl('#F7C948'),
    inked(oval(14, 16, 5, 3.6), '#E0B878'),
    inked(oval(25, 17, 5.5, 3.8), '#E0B878'),
    line('M11 17Q14 14 17 16M22 18Q25 15 28 17', '#FFD84D', 2.6),
  ],
  carrot_soup: [...bowl('#F08A3C'), line('M14 18Q20 14 25 18', '#FFF3D6', 2.6)],
  pumpkin_pie: [
    inked('M2 23L31 7C38 11 39 17 38 23Z', '#E07B2E'),
    inked('M2 23H38V33C26 35 12 35 2 33Z', '#E5B77A'),
    line('M2 28H38', '#B98556', 2),
    inked('M19 17C18 11 25 11 25 8C31 11 30 18 25 19Z', '#FFFFFF'),
  ],
  jam: [
    inked('M8 12H32V33Q32 38 27 38H13Q8 38 8 33Z', '#D92D45'),
    inked('M6 4H34V12H6Z', '#F4F6FA'),
    line('M13 4V12M20 4V12M27 4V12', '#E2483D', 3),
    inked('M12 19H28V31H12Z', '#FFF7E6'),
    ['M20 29C15 26 15 22 20 23C25 22 25 26 20 29Z', '#E2483D'],
  ],
  charcoal: [...rock('#3B3A42'), line('M12 25L18 20L23 26L29 21', '#F97316', 2.4)],

  potato: [
    inked('M5 24C3 12 15 5 25 7C37 10 39 22 33 30C24 38 7 36 5 24Z', '#D3A566'),
    ['M30 11C37 17 36 25 32 30C25 36 15 35 10 31C22 33 32 24 30 11Z', '#00000020'],
    line('M13 18L16 17M23 14L26 15M18 26L21 27M28 23L30 22', '#8A6234', 2.4),
  ],
  carrot: [
    inked('M25 13C23 5 29 0 33 1C33 4 39 5 39 9C37 14 31 16 27 15Z', '#5DAA45'),
    inked('M14 13C20 7 30 9 30 17C25 28 14 35 3 38C4 28 8 18 14 13Z', '#F08A24'),
    line('M14 18L19 21M21 26L16 24M11 28L13 30', '#B85C12', 2.2),
  ],
  pumpkin: [
    inked('M18 11C17 5 20 2 25 2L24 12Z', '#5E8238'),
    inked(oval(10, 24, 9, 12), '#E8751A'),
    inked(oval(30, 24, 9, 12), '#E8751A'),
    inked(oval(20, 24, 9, 13.5), '#F59331'),
  ],
  strawberry: [
    inked('M20 38C8 31 3 19 7 12C13 7 27 7 33 12C37 19 32 31 20 38Z', '#E02D3C'),
    line('M13 18V20M20 17V19M27 18V20M16 25V27M24 25V27M20 31V32', '#FDE68A', 2.2),
    inked('M20 3L24 8L33 7L28 14L20 12L12 14L7 7L16 8Z', '#5DAA45'),
  ],
  golden_turnip: [
    inked('M20 13C12 10 12 3 15 1C19 3 20 6 20 6C21 3 25 0 28 2C28 8 26 12 20 13Z', '#5DAA45'),
    inked('M20 39C17 34 6 32 6 21C8 11 32 11 34 21C34 32 23 34 20 39Z', '#F6C437'),
    ['M10 19C12 15 19 14 22 14C16 17 13 21 13 26C10 25 9 22 10 19Z', '#FFF3B0'],
    spark(34, 10, 6),
  ],

  seed_potato: packet('#D3A566'),
  seed_carrot: packet('#F08A24'),
  seed_pumpkin: packet('#E05A1A'),
  seed_strawberry: packet('#E02D3C'),
  seed_golden_turnip: packet('#F6C437'),
};

/** Shown on the stove when there is nothing to cook. */
export const EMPTY_JAR: readonly Shape[] = [
  inked('M8 12H32V33Q32 38 27 38H13Q8 38 8 33Z', '#BFE3F5AA'),
  inked('M6 4H34V12H6Z', '#9AA6B5'),
  line('M13 17V30M18 17V22', '#FFFFFFCC', 2.6),
  line('M15 29Q20 25 25 29', '#1E1B2E', 1.8),
  [oval(16, 23, 1.6), '#1E1B2E'],
  [oval(24, 23, 1.6), '#1E1B2E'],
];

export const COIN: readonly Shape[] = [
  inked(oval(20, 20, 17), '#F6C437'),
  line(oval(20, 20, 12), '#C48A12', 2.4),
  line('M12 22Q15 13 19 19T28 17', '#8A5A0A', 3.6),
  line('M8 14Q11 7 18 6', '#FFF3B0', 2.6),
];
