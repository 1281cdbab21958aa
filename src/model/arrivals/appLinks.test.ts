import { describe, expect, it } from 'vitest';
import {
  goDayUrl,
  goPageUrl,
  leadsSomewhere,
  openPageUrl,
  pageLink,
  quickAddKind,
  quickAddText,
  systemLink,
  tickLink,
} from './appLinks';

it.each([
  ['VELLUMARY:///?add=text', 'text', undefined],
  ['com.vellumary.app:///?x=1&add=checklist#end', 'checklist', undefined],
  ['vellumary:///?add=Text&text=Milk', undefined, undefined],
  ['vellumary:///?add=texts', undefined, undefined],
  ['vellumary:///?add=text&text=Buy+milk%21', 'text', 'Buy milk!'],
  ['vellumary:///?text=%F0%9F%91%8B%20&add=text', 'text', '👋'],
  ['vellumary:///?add=text&text=%E0%A4%A', 'text', undefined],
  ['vellumary:///?add=text&text=+%20', 'text', undefined],
  ['https://example.com/?add=text&text=Milk', undefined, undefined],
  ['', undefined, undefined],
  [null, undefined, undefined],
])('reads the text to add from %s', (link, kind, text) => {
  expect([quickAddKind(link), quickAddText(link)]).toEqual([kind, text]);
});

it('cuts long texts between two characters', () => {
  const family = '👨‍👩‍👧‍👦';
  const link = (key: string, length: number) =>
    `vellumary:///?add=text&${key}=${'a'.repeat(length - 2)}${encodeURIComponent(family)}`;
  expect(quickAddText(link('text', 2000))).toBe('a'.repeat(1998));
  expect(tickLink(link('tick', 200))).toBe('a'.repeat(198));
});

describe('a link to a page', () => {
  it.each([
    ['open=page&page=abcd', { action: 'open', pageId: 'abcd' }],
    ['open=page&page=abcd&add=text&text=Hi', { action: 'open', pageId: 'abcd' }],
    ['add=text&page=abcd&text=Pay+rent', { action: 'add', pageId: 'abcd', text: 'Pay rent' }],
    ['add=text&page=abcd', undefined],
    ['open=page&page=abc', undefined],
    [`open=page&page=${'a'.repeat(65)}`, undefined],
    ['open=page&page=abcd/..', undefined],
    ['page=abcd', undefined],
  ])('is read from %s', (query, target) => {
    expect(pageLink(`vellumary:///?${query}`)).toEqual(target);
  });
});

it.each([
  ['add=page&go=page&page=abcd', { go: 'add-to-page' }],
  ['go=page&page=abcd', { go: 'page', pageId: 'abcd' }],
  ['go=page', undefined],
  ['go=day&day=2026-13-45', { go: 'day', day: '2026-13-45' }],
  ['go=day&day=2026-05-01&block=abcd', { go: 'day', day: '2026-05-01', blockId: 'abcd' }],
  ['go=day&day=tomorrow', undefined],
  ['go=settings', undefined],
])('finds where %s goes', (query, target) => {
  expect(systemLink(`vellumary:///?${query}`)).toEqual(target);
});

it('writes links that it reads', () => {
  expect(systemLink(goPageUrl('abcd'))).toEqual({ go: 'page', pageId: 'abcd' });
  expect(systemLink(goDayUrl('2026-05-01', 'abcd'))).toMatchObject({ blockId: 'abcd' });
  expect(goDayUrl('2026-05-01', '')).toBe('vellumary:///?go=day&day=2026-05-01');
  expect(pageLink(openPageUrl('abcd'))).toEqual({ action: 'open', pageId: 'abcd' });
});

it('recognises links that lead to a place in the application', () => {
  const links = ['add=text', 'go=page&page=abcd', 'block=abcd', 'tick=milk', 'theme=dark'];
  expect(links.filter((query) => leadsSomewhere(`vellumary:///?${query}`))).toEqual(
    links.slice(0, 3),
  );
});
