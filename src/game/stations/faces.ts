import { line, oval, type Shape } from '../art/Shapes';

/** An eye that looks to the left, where the hero stands. */
export const eye = (x: number, y: number, size = 5): readonly Shape[] => [
  [oval(x, y, size, size * 1.1), '#FFFFFF', '#1E1B2E', 1.2],
  [oval(x - size * 0.35, y + size * 0.15, size * 0.48), '#1E1B2E'],
];

/** A crossed-out eye, for a tree or rock that is beaten. */
export const dazedEye = (x: number, y: number): Shape =>
  line(`M${x - 5} ${y - 5}L${x + 5} ${y + 5}M${x + 5} ${y - 5}L${x - 5} ${y + 5}`, '#1E1B2E', 3);

/** Eyebrows above two eyes. They look angry if `cross` is positive, and afraid if it is negative. */
export const brows = (left: number, right: number, y: number, cross: number): readonly Shape[] => [
  line(`M${left - 6} ${y - cross}L${left + 5} ${y + cross}`, '#1E1B2E', 2.6),
  line(`M${right - 5} ${y + cross}L${right + 6} ${y - cross}`, '#1E1B2E', 2.6),
];
