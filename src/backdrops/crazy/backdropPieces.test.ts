import { expect, it } from 'vitest';
import { backdropPieces } from './backdropPieces';
import { BACKDROPS } from './backdropSpecs';

it.each([
  ['cat', 8, { x: 0.1101, y: 0.6889, size: 29, delay: 0, sway: 4, spin: 0, opacity: 0.14 }],
  [
    'autumn',
    12,
    { x: 0.073, y: 0.6196, size: 26, delay: 0.2241, sway: -28, spin: 91, opacity: 0.19 },
  ],
] as const)('places the pieces of %s the same on every phone', (theme, count, first) => {
  const pieces = backdropPieces(theme, BACKDROPS[theme]);
  expect(pieces).toHaveLength(count);
  for (const [name, value] of Object.entries(first)) {
    expect(pieces[0]).toHaveProperty(name, expect.closeTo(value, 3));
  }
});
