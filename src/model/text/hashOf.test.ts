import { expect, it } from 'vitest';
import { fnv1a, hashOf } from './hashOf';

it('returns the same numbers as earlier versions', () => {
  expect([hashOf(''), hashOf('abc'), hashOf('abc', 5381, 33)]).toEqual([0, 96354, 193485963]);
  expect([fnv1a(''), fnv1a('abc')]).toEqual([0x811c9dc5, 0x1a47e90b]);
  const long = '😀'.repeat(40);
  expect([hashOf(long), hashOf(long, 5381, 33)]).toEqual([335724152, 3891206285]);
  expect(fnv1a(long)).toBe(179430757);
});
