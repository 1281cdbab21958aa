import { describe, expect, it } from 'vitest';
import { draws } from '@/testing/draws';
import { frozen } from '@/testing/notes';
import { drawGem, gemsLabel } from './gems';
import { type Geode, hitsNeeded, logFind, nextGeode } from './geodes';

describe('a geode', () => {
  it('holds the rarest gem and small rocks for the lowest draws', () => {
    const geode = nextGeode(() => 0);
    expect(geode).toEqual({
      hardness: 3,
      find: { kind: 'gem', gem: 'royalhotdog' },
      glint: null,
      event: {
        kind: 'cluster',
        rocks: [
          { x: 0.38, y: 0.24, hardness: 1 },
          { x: 0.62, y: 0.3, hardness: 1 },
          { x: 0.84, y: 0.26, hardness: 1 },
        ],
      },
    });
    expect(hitsNeeded(geode)).toBe(3);
  });

  it('only draws random numbers for a false glint if there is one', () => {
    const crystal = { kind: 'crystal', crystal: 'aqua', shimmer: false } as const;
    expect(nextGeode(draws(0.99, 0.5, 0.99, 0.5, 0.5, 0.99))).toEqual({
      hardness: 6,
      find: crystal,
      glint: null,
      event: { kind: 'none' },
    });
    const glinting = nextGeode(draws(0, 0.5, 0.99, 0.5, 0.1, 0.4, 0.3, 0, 0, 0, 0, 0.5, 0.5));
    expect(glinting).toMatchObject({ find: crystal, glint: 'ruby', event: { kind: 'weakspot' } });
  });

  it.each([
    [0.0009, 'royalhotdog'],
    [0.001, 'opal'],
    [0.0678, 'sapphire'],
    [0.0679, null],
  ])('holds for a draw of %d: %s', (roll, gem) => {
    expect(drawGem(roll)).toBe(gem);
  });

  it('is counted by what was in it', () => {
    const amethyst = (shimmer: boolean): Geode => ({
      ...nextGeode(() => 0.99),
      find: { kind: 'crystal', crystal: 'amethyst', shimmer },
    });
    const log = [true, false, true].reduce(
      (kept, shimmer) => logFind(kept, amethyst(shimmer)),
      frozen({ cracked: 0, shelf: {} }),
    );
    expect(log).toEqual({ cracked: 3, shelf: { 'amethyst*': 2, amethyst: 1 } });
  });
});

it('counts the gems that geodes hold', () => {
  expect(gemsLabel(['ruby', 'wiggleton', 'ruby', 'opal'])).toBe('2/6 unlocked');
});
