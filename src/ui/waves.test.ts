import { describe, expect, it } from 'vitest';
import { waveFor, wavePath } from './waves';

describe('waves', () => {
  it('gives a key the same wave every time', () => {
    expect(waveFor('').wobble).toBe(0);
    expect(waveFor('a')).toBe(waveFor('ab'));
    expect(waveFor('2026-01-15')).toBe(waveFor('2026-01-15r'));
    expect(waveFor('2026-01-15').length).toBe(19);
  });

  it.each([
    [40, '', 'M0 4 q8 -3 16 0 q8 -3 16 0 q8 -3 16 0 q8 -3 16 0'],
    [30, 'a', 'M-5.4 4 q9 -3.1 18 0 q9 -2.57 18 0 q9 -2.11 18 0'],
    [0, '', ''],
    [-3, 'a', ''],
  ])('draws a line of width %d', (width, key, path) => {
    expect(wavePath(width, waveFor(key))).toBe(path);
  });
});
