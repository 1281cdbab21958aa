import { createDecipheriv } from 'node:crypto';
import { expect, it } from 'vitest';
import { mapAsKeyValue, mapAsSecrets } from '@/testing/maps';
import { createSealedStorage } from './createSealedStorage';
import { openSealed, seal } from './sealing';

const KEY = '0f'.repeat(32);
const OTHER_KEY = 'f0'.repeat(32);
const counter = new Uint8Array(16).fill(0xff); // Overflows to zero after the first block.
const sealed = seal(KEY, counter, 'héllo 😀'.repeat(5));

it('encrypts with standard AES in counter mode', () => {
  const [format, start = '', cipher = ''] = seal(KEY, counter, '').split('.');
  const decipher = createDecipheriv(
    'aes-256-ctr',
    Buffer.from(KEY, 'hex'),
    Buffer.from(start, 'hex'),
  );
  expect([format, decipher.update(cipher, 'hex', 'utf8')]).toEqual(['v1', '811c9dc5']);
  expect(openSealed(KEY, sealed)).toBe('héllo 😀'.repeat(5));
});

it.each([
  ['another key', OTHER_KEY, sealed],
  ['a changed counter', KEY, sealed.replace('v1.f', 'v1.e')],
  ['a changed letter', KEY, sealed.replace(/.$/, (last) => (last === '0' ? '1' : '0'))],
  ['capitals', KEY, sealed.toUpperCase().replace('V', 'v')],
  ['half a byte less', KEY, sealed.slice(0, -1)],
  ['a short counter', KEY, sealed.replace('v1.ff', 'v1.')],
  ['another format', KEY, sealed.replace('v1', 'v2')],
])('opens nothing with %s', (_, key, text) => {
  expect(openSealed(key, text)).toBe(null);
});

it('stores encrypted texts with their key in secure storage, and encrypts those of an earlier version', async () => {
  const kept = new Map([['sign-in', 'Anna']]);
  const safe = new Map<string, string>();
  const storage = createSealedStorage(mapAsKeyValue(kept), mapAsSecrets(safe));
  expect(await storage.getItem('sign-in')).toBe('Anna');
  expect([...kept.keys(), ...safe.keys()]).toEqual(['sealed:sign-in', 'seal.sign-in']);
  expect([...kept.values()].join()).not.toContain('Anna');

  const before = kept.get('sealed:sign-in');
  await storage.setItem('sign-in', 'Anna');
  expect(kept.get('sealed:sign-in')).not.toBe(before);
  expect(await storage.getItem('sign-in')).toBe('Anna');

  safe.clear();
  expect(await storage.getItem('sign-in')).toBe(null);
  kept.set('sign-in', 'older');
  await storage.removeItem('sign-in');
  expect(kept.size).toBe(0);
});
