import { inked, line, oval, type Shape } from '../art/Shapes';
import { brows, dazedEye, eye } from './faces';

export const TREE_BOX = [0, -6, 90, 130] as const;

/** The colours of the trees, by tier. */
const CROWNS = ['#4E8F3A', '#3F7A2E', '#C2410C', '#2F5D3A', '#7C6CF0'];
const MOST_NOTCHES = 6;

/** A tree with a face, which looks unhappier with each chop. */
export const treeOf = (tier: number, chops: number, needed: number): readonly Shape[] => [
  inked('M36 70L35 111C32 116 27 119 22 122H69C63 119 58 116 56 110L54 70Z', '#7A5230'),
  ['M46 76L47 121H68C62 118 57 115 55 110L53 76Z', '#00000030'],
  ...Array.from({ length: Math.min(chops, MOST_NOTCHES) }, (_, at): Shape => {
    const y = 114 - 7 * at;
    return [`M33 ${y}L46 ${y - 3}L34 ${y - 5}Z`, '#F1C98B', '#2B1B10', 1.2];
  }),
  inked('M45 6L82 40L72 80H18L8 40Z', CROWNS[tier] ?? '#4E8F3A'),
  ['M45 7L9 40L18.500 79H45Z', '#FFFFFF24'],
  ['M45 7L81 40L45 38Z', '#00000024'],
  line('M45 38L18 79M45 38L72 79M9 40L45 38L81 40', '#00000022', 1.2),
  line('M45 6C44 0 50 -4 57 -3C56 3 51 7 45 6', '#1E1B2E', 1.6),
  ['M45 6C44 0 50 -4 57 -3C56 3 51 7 45 6Z', '#A7D46F'],
  ...(tier === 4 ? STARS : []),
  ...faceOf(chops, needed),
];

const STARS: readonly Shape[] = [
  [20, 34],
  [68, 32],
  [64, 72],
  [27, 73],
].map(([x, y]) => [`M${x} ${y}m0 -4l1 3l3 1l-3 1l-1 3l-1 -3l-3 -1l3 -1Z`, '#FFF7C2']);

function faceOf(chops: number, needed: number): readonly Shape[] {
  if (chops >= needed) {
    return [
      dazedEye(35, 50),
      dazedEye(55, 50),
      inked('M44 66Q44 76 49 76T52 65.5Z', '#F472B6'),
      line('M37 66Q45 68 54 64', '#1E1B2E', 2.2),
    ];
  }
  const eyes = [...eye(35, 50, 6), ...eye(55, 50, 6)];
  if (chops === 0) {
    return [
      ...eyes,
      // Half-closed lids.
      ['M28 49.500A7 7 0 0 1 42 49.500Z', '#00000066', '#1E1B2E', 1.4],
      ['M48 49.500A7 7 0 0 1 62 49.500Z', '#00000066', '#1E1B2E', 1.4],
      line('M38 65Q45 70 52 64', '#1E1B2E', 2.2),
    ];
  }
  if (needed - chops > 1) {
    return [...eyes, ...brows(35, 55, 41, 2.5), line('M38 68Q45 62 52 68', '#1E1B2E', 2.2)];
  }
  return [
    ...eyes,
    ...brows(35, 55, 39, -2.5),
    [oval(45, 68, 5, 6), '#4A1D1D', '#1E1B2E', 1.6],
    ['M68 44C64 50 65 54 68 54S72 50 68 44Z', '#BFE3FF', '#1E1B2E', 1],
  ];
}
