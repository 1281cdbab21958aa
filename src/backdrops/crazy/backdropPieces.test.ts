import { expect, it } from 'vitest';
import { THEMES } from '@/theme/catalogue/themes';
import { backdropPieces } from './backdropPieces';
import { BACKDROPS } from './backdropSpecs';

it('has a backdrop for every theme with decorations', () => {
  const decorated = THEMES.filter(({ plus }) => plus).map(({ id }) => id);
  expect(Object.keys(BACKDROPS).sort()).toEqual(decorated.sort());
});

it.each([
  ['cat', 8, { x: 0.1101, y: 0.6889, size: 29, delay: 0, sway: 4, spin: 0, opacity: 0.14 }],
  [
    'autumn',
    12,
    { x: 0.073, y: 0.6196, size: 26, delay: 0.2241, sway: -28, spin: 91, opacity: 0.19 },
  ],
])('places the pieces of %s the same on every phone', (theme, count, first) => {
  const spec = BACKDROPS[theme];
  const pieces = spec ? backdropPieces(theme, spec) : [];
  expect(pieces).toHaveLength(count);
  for (const [name, value] of Object.entries(first)) {
    expect(pieces[0]).toHaveProperty(name, expect.closeTo(value, 3));
  }
});
