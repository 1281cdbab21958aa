import { describe, expect, it, vi } from 'vitest';

describe('newId', () => {
  it('counts from one, has the same length for small numbers, and starts over', async () => {
    vi.resetModules(); // The count begins with the application, and other tests have ids made too.
    const { newId } = await import('./newId');
    const now = Date.UTC(2026, 0, 1);
    const time = now.toString(36);
    expect(newId(now, 0)).toBe(`${time}0001000000`);
    expect(newId(now, 0.999_999_999_999)).toBe(`${time}0002zzzzzz`);
    for (let count = 3; count < 36 ** 4; count++) newId(now, 0);
    expect(newId(now, 0)).toBe(`${time}0000000000`);
    expect(newId(now, 0)).toBe(`${time}0001000000`);
  });

  it('has the time at which the id was made', async () => {
    const { newId, timeOfId } = await import('./newId');
    const now = Date.UTC(2026, 0, 1);
    expect([newId(now), 'list0', 'imp7aigaz22ci'].map(timeOfId)).toEqual([
      now,
      undefined,
      undefined,
    ]);
  });
});
