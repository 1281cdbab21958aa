import { inked, line, oval, type Shape } from '../art/Shapes';

export const PLOT_BOX = [0, 0, 56, 56] as const;

const SOIL: readonly Shape[] = [
  ['M13 2H43Q54 2 54 13V43Q54 54 43 54H13Q2 54 2 43V13Q2 2 13 2Z', '#6B4526', '#3A2413', 2.6],
  line('M8 18Q28 13 48 18M8 32Q28 27 48 32M8 46Q28 41 48 46', '#4A2E17', 3),
];

/** A plot with a plant, grown from 0 to 1. Without a plant it has a hole for a seed. */
export function plotOf(grown: number | null): readonly Shape[] {
  if (grown === null) return [...SOIL, [oval(28, 30, 9, 5.5), '#2B1A0D', '#8B6238', 1.6]];
  if (grown >= 1) return SOIL;
  const top = 38 - 20 * grown;
  const leaf = 7 + 8 * grown;
  return [
    ...SOIL,
    [oval(28, 40, 9, 4), '#8B6238'],
    line(`M28 40V${top}`, '#1E1B2E', 5),
    line(`M28 40V${top}`, '#6FBF4B', 2.6),
    inked(
      `M28 ${top}q${-leaf} ${-leaf} ${-1.5 * leaf} 0q${leaf} ${0.7 * leaf} ${1.5 * leaf} 0Z`,
      '#7FCF57',
    ),
    inked(
      `M28 ${top}q${leaf} ${-leaf} ${1.5 * leaf} 0q${-leaf} ${0.7 * leaf} ${-1.5 * leaf} 0Z`,
      '#5FAF3D',
    ),
  ];
}
