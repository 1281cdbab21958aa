import { describe, expect, it } from 'vitest';
import { newId } from './newId';

describe('newId', () => {
  it('counts from one, keeps its shape with small numbers and wraps', () => {
    const now = Date.UTC(2026, 0, 1);
    const time = now.toString(36);
    expect(newId(now, 0)).toBe(`${time}0001000000`);
    expect(newId(now, 0.999_999_999_999)).toBe(`${time}0002zzzzzz`);
    for (let count = 3; count < 36 ** 4; count++) newId(now, 0);
    expect(newId(now, 0)).toBe(`${time}0000000000`);
    expect(newId(now, 0)).toBe(`${time}0001000000`);
  });
});
