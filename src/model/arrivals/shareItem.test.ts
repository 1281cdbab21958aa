import { expect, it } from 'vitest';
import {
  blockFromShare,
  clearableShares,
  nextPageReview,
  parseShareItem,
  rotateImported,
  shareHost,
  webAddressIn,
} from './shareItem';

const anItem = (fields: object = {}) => ({ id: 'share-1', text: 'Milk', ...fields });

it.each([
  anItem({ id: 'share' }),
  anItem({ id: 'share/1' }),
  anItem({ id: 'constructor' }),
  anItem({ id: 'a'.repeat(65) }),
  anItem({ text: ' \n', url: ' ' }),
  anItem({ text: undefined, file: 'a.pdf' }),
  anItem({ text: undefined, file: '../../notes.pdf', asPage: true }),
  anItem({ text: undefined, file: 'run.apk', asPage: true }),
  null,
  ['share-1'],
])('rejects %j', (value) => {
  expect(parseShareItem(value)).toBeUndefined();
});

it('keeps valid fields and drops the others', () => {
  const file = 'Report (final).PDF';
  const odd = { title: 7, url: {}, createdAt: Number.NaN, asPage: 'yes', file, more: 1 };
  expect(parseShareItem(anItem(odd))).toEqual({ id: 'share-1', text: 'Milk' });
  expect(parseShareItem(anItem({ asPage: true, file }))).toMatchObject({ asPage: true, file });
  expect(parseShareItem(anItem({ text: `${'a'.repeat(19_999)}👋` }))?.text).toHaveLength(19_999);
});

const PIE = 'https://example.com/pie';

it.each([
  [{ text: 'For Sunday', url: PIE, pageTitle: 'Plum pie' }, `For Sunday\nPlum pie\n${PIE}`],
  [{ text: `Look: ${PIE}`, url: PIE }, `Look: ${PIE}`],
  [{ text: ' ', url: PIE, pageTitle: PIE }, PIE],
  [{ text: 'Plum pie!', url: PIE, pageTitle: 'Plum pie' }, `Plum pie!\n${PIE}`],
  [{ text: 'Milk', pageTitle: 'Plum pie' }, 'Milk'],
])('writes %j as a note', (fields, text) => {
  const note = blockFromShare({ id: 'share-1', ...fields }, '2026-03-02', 5);
  expect(note).toMatchObject({ id: 'share-1', title: 'My Note', createdAt: 5, updatedAt: 5 });
  expect(note.segments).toMatchObject([{ type: 'text', text }]);
});

it.each([
  ['https://www.example.com/pie', 'example.com'],
  ['https://WWW.example.com:80', 'WWW.example.com'],
  ['https://me:secret@example.com?x', 'example.com'],
  ['https://a.example?to=me@b.example', 'a.example'],
  ['https://a.example#me@b.example', 'a.example'],
  ['https://a.example\\@b.example', 'a.example'],
  ['http://[::1]:80/', '[::1]'],
  ['example.com/pie', ''],
  ['', ''],
])('shows the host of %s', (url, host) => {
  expect(shareHost(url)).toBe(host);
});

it.each([
  ['Plum pie (https://example.com/_pie_?a=1).', 'https://example.com/_pie_?a=1'],
  ['Milk https://example.com/Milk_(drink)', 'https://example.com/Milk_(drink)'],
  ['www.example.com', undefined],
])('finds the address in %s', (text, url) => {
  expect(webAddressIn(text)).toBe(url);
});

it('remembers the latest handled items', () => {
  const known = ['a', 'b'];
  expect(rotateImported(known, ['b', 'a'])).toBe(known);
  expect(rotateImported(known, ['c', 'c', 'a'], 2)).toEqual(['b', 'c']);
});

it('reviews shared pages one at a time, without those that were handled or failed', () => {
  const page = (id: string) => ({ id, asPage: true as const });
  const items = [{ id: 'note' }, page('done'), page('failed'), page('next')];
  const handled = new Set(['done']);
  const state = { busy: false, reviewOpen: false, failed: new Set(['failed']) };
  expect(nextPageReview(items, handled, state)?.id).toBe('next');
  expect(nextPageReview(items, handled, { ...state, reviewOpen: true })).toBeUndefined();
  expect(clearableShares(items, handled)).toEqual([page('done')]);
});
