import { own } from '@/model/own';
import { inked, line, oval, type Shape } from '../art/Shapes';

// The hero's body, in a box 96 wide and 128 high. What he wears may reach beyond it.

const SKIN_TONE = '#F5D0A9';
const TROUSERS = '#3F3A52';
const HEAD_LINE = '#173A7A';
const MOUSTACHE = '#3B2A1A';

/** The tuft on his head. Most hats cover it: see `coversCrest`. */
export const CREST: readonly Shape[] = [line('M34 9C35 -3 44 -3 46 4S55 10 60 -1', '#1E3A8A', 6)];

export const HEAD: readonly Shape[] = [
  ['M48 8L67 13L76 32L70 53L48 64L26 53L20 32L29 13Z', '#2F6FDB', HEAD_LINE, 2.4],
  ['M48 9L30 14L21 32L27 52L48 62Z', '#4C8DF6'],
  ['M48 9L66 14L75 32L50 36Z', '#3A7BEA'],
];

export const MOUTH: readonly Shape[] = [
  inked('M41 55Q49 66 58 55Z', '#7F1D1D'),
  ['M46 55H51V59.5H46Z', '#FFFFFF'],
];

const LEFT_EYE = oval(38, 30, 8.5, 9.5);
const RIGHT_EYE = oval(58.5, 29, 6.8, 7.8);

/** Two eyes of different sizes, because one brow is raised. */
export const EYES: readonly Shape[] = [
  inked(LEFT_EYE, '#FFFFFF'),
  inked(RIGHT_EYE, '#FFFFFF'),
  [oval(41.5, 32.5, 3), '#0F172A'],
  [oval(60, 27.5, 2.6), '#0F172A'],
  [oval(42.6, 31.3, 1), '#FFFFFF'],
  [oval(60.9, 26.5, 0.9), '#FFFFFF'],
];

/** The closed lids, drawn over the eyes. */
export const LIDS: readonly Shape[] = [
  inked(LEFT_EYE, '#4C8DF6'),
  inked(RIGHT_EYE, '#3A7BEA'),
  line('M30 33Q38 38 46 33M52 31.5Q58.5 36 65 31.5'),
];

/** The mouth while he sleeps, with two Zs. */
export const SNORES: readonly Shape[] = [
  inked(oval(50, 57, 3.5, 4), '#7F1D1D'),
  line('M76 8H85L76 18H85M88 -10H100L88 4H100', '#FFFFFF', 3),
];

export const BROWS_AND_NOSE: readonly Shape[] = [
  line('M27 21L44 18.5', '#1E293B', 4.4),
  line('M52 15Q59 9 68 16', '#1E293B', 4.4),
  ['M48 31C55 33 62 40 59 45C56 49 46 48 45 43C44 39 46 35 48 31Z', '#1F5BC4', HEAD_LINE, 1.6],
  ['M49 35C47 38 47 40 48 42', null, '#7FB0FF', 1.8],
];

/** His moustache. */
export const WHISKERS: readonly Shape[] = [
  [
    'M50 46C44 43 36 45 31 49C25 53 17 52 14 46C12 41 17 38 19 41.5C20 34 9 34 7 42C4 54 17 62 30 60C40 59 47 56 50 51C53 56 60 59 70 60C83 62 96 54 93 42C91 34 80 34 81 41.5C83 38 88 41 86 46C83 52 75 53 69 49C64 45 56 43 50 46Z',
    MOUSTACHE,
    '#1E130A',
    1.4,
  ],
  line('M44 49C37 52 30 56 20 55M56 49C63 52 70 56 80 55', '#6B4A2E', 1.5),
];

type Cloth = { readonly cloth: string; readonly trim: string };
const TUNIC: Cloth = { cloth: '#6B8E23', trim: '#4D6B19' };
const BODIES: Readonly<Record<string, Cloth>> = {
  scale_vest: { cloth: '#14B8A6', trim: '#0F766E' },
  star_armour: { cloth: '#E5E7EB', trim: '#F2D16B' },
};

const SCALES = [70, 76, 82].flatMap((y, row) =>
  [34, 42, 50, 58].map((x) => `M${x + 4 * (row % 2) - 2} ${y}q4 6 8 0`),
);

/** His tunic or armour, with trousers and one arm. */
export function bodyOf(worn: string | undefined): readonly Shape[] {
  const { cloth, trim } = own(BODIES, worn ?? '') ?? TUNIC;
  return [
    // The arm with its hand on his hip.
    line('M34 68C22 68 12 74 14 80S22 88 27 87', '#1E1B2E', 10),
    line('M34 68C22 68 12 74 14 80S22 88 27 87', cloth, 7),
    inked(
      'M27 88C24 98 27 109 37 109.5C44 110 47.5 107 48.5 102C49.5 107 53 110 60 109.5C70 109 73 98 70 88Z',
      TROUSERS,
    ),
    line('M34 97Q33 102 35 105.5M42 98V105M55 98V105M63 97Q64 102 62 105.5', '#6A6288', 1.8),
    inked('M34 62H63C72 70 76 82 73 93Q48 101 24 93C21 82 25 70 34 62Z', cloth),
    ['M50 62H63C72 70 76 82 73 93Q61 97 50 97Z', '#00000026'],
    ...(worn === 'scale_vest' ? [line(SCALES.join(''), '#0F766E', 1.4)] : []),
    worn === 'star_armour'
      ? inked('M48 67L50.6 73L57 73.6L52 78L53.6 84L48 80.7L42.4 84L44 78L39 73.6L45.4 73Z', trim)
      : line('M39 74Q42 69 45 74T51 74T57 73', trim, 3),
    line('M24.5 88Q48 96 72.5 88', '#1E1B2E', 7.4),
    line('M24.5 88Q48 96 72.5 88', trim, 4.8),
    inked('M43 87H54V97H43Z', '#F2D16B'),
    inked(oval(27, 87, 4.6), SKIN_TONE),
  ];
}

/** The arm that holds the tool, with its sleeve. */
export function armOf(worn: string | undefined): readonly Shape[] {
  const { cloth } = own(BODIES, worn ?? '') ?? TUNIC;
  return [
    line('M64 68C72 68 78 74 80 80', '#1E1B2E', 10),
    line('M64 68C72 68 78 74 80 80', cloth, 7),
  ];
}
export const HAND: readonly Shape[] = [inked(oval(81, 82, 5), SKIN_TONE)];

const BOOTS: Readonly<Record<string, string>> = { pebble_boots: '#9CA3AF', maple_boots: '#B45309' };

/** One leg with its boot. The hip is at 0, 0. */
export function legOf(worn: string | undefined): readonly Shape[] {
  return [
    inked('M-4.5 -2H4.5L3.5 18H-3.5Z', TROUSERS),
    inked('M-5 14H4.5V19C9 19 13 21 13 26H-6Z', own(BOOTS, worn ?? '') ?? '#5B3A1E'),
    line('M-6 26H13', '#1E1B2E', 2.6),
  ];
}

const CAPES: Readonly<Record<string, string>> = {
  leaf_cape: '#4D9E3A',
  royal_cape: '#7C3AED',
  glow_cape: '#4F46E5',
};

export function capeOf(worn: string | undefined): readonly Shape[] {
  if (!worn) return [];
  const isMastered = worn.startsWith('cape99_');
  const colour = isMastered ? '#D4A017' : (own(CAPES, worn) ?? '#B91C1C');
  const hem = 'M6 113Q14 108 22 114T40 114T58 114T76 114T92 111';
  return [
    inked(
      'M34 62H63C76 74 86 92 92 111Q84 118 76 114T58 114T40 114T22 114T6 113C10 92 20 74 34 62Z',
      colour,
    ),
    ...(isMastered || worn === 'royal_cape' ? [line(hem, '#FFF3C4', 4)] : []),
    ...(worn === 'glow_cape'
      ? (
          [
            [12, 104],
            [21, 92],
            [80, 96],
            [86, 108],
            [70, 108],
            [28, 107],
          ] as const
        ).map(([x, y]): Shape => [oval(x, y, 1.5), '#E0E7FF'])
      : []),
  ];
}
