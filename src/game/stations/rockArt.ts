import { inked, line, oval, type Shape } from '../art/Shapes';
import { brows, dazedEye, eye } from './faces';

export const ROCK_BOX = [0, 4, 120, 90] as const;

/** The colours of the ores, by tier. */
export const ORES = ['#E5E7EB', '#F59E0B', '#94A3B8', '#E2E8F0', '#C4B5FD'] as const;

/** A boulder with ore, a crack for each hit, and a face: angry at first, then afraid, then dazed. */
export const rockOf = (tier: number, hits: number, needed: number): readonly Shape[] => [
  inked('M12 90L5 56L24 24L58 8L92 18L115 54L107 90Z', '#7A6F65'),
  ['M24.500 24.500L58 9L67 46Z', '#FFFFFF30'],
  ['M92 19L114 54L67 46Z', '#00000022'],
  ['M114 55L106 89L67 46Z', '#0000003A'],
  line('M67 46L24 24M67 46L58 8M67 46L92 18M67 46L115 54M67 46L107 90M67 46L12 90', '#00000026', 1),
  ...[
    [20, 58, 4],
    [88, 35, 4.5],
    [97, 68, 5],
    [46, 22, 3.5],
    [28, 78, 3],
  ].map(
    ([x = 0, y = 0, r = 0]): Shape => [
      oval(x, y, r, r * 0.75),
      ORES[tier] ?? '#E5E7EB',
      '#00000055',
      1,
    ],
  ),
  ...faceOf(needed - hits),
  ...Array.from({ length: hits }, (_, at): Shape => {
    const rise = at % 2 === 0 ? -1 : 1;
    const [x, y] = [66 + 6 * at, rise < 0 ? 36 : 66];
    return line(`M${x} ${y}l6 ${rise * 5}l-2 ${rise * 5}l7 ${rise * 6}`, '#1E1B2E', 2.4);
  }),
];

function faceOf(hitsLeft: number): readonly Shape[] {
  if (hitsLeft <= 0) {
    return [dazedEye(38, 60), dazedEye(60, 60), line('M40 78Q44 74 49 78T58 78', '#1E1B2E', 2.4)];
  }
  const eyes = [...eye(38, 60, 6.5), ...eye(60, 60, 6.5)];
  return hitsLeft > 1
    ? [...eyes, ...brows(38, 60, 50, 3), line('M39 79Q49 73 60 79', '#1E1B2E', 2.4)]
    : [...eyes, ...brows(38, 60, 48, -3), inked('M40 84Q49 69 59 84Z', '#4A1D1D')];
}
