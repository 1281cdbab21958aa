import { expect, it } from 'vitest';
import { allTags, normalizeTag, pagesTagged, withoutTag, withTag } from './tags';

it.each([
  ['  ##Road   trip ', 'Road trip'],
  ['###', ''],
  ['abcdefghijklmnopqrstuvw xyz', 'abcdefghijklmnopqrstuvw'],
  ['A beach holiday with us 🏖️', 'A beach holiday with us'],
  ['A beach holiday with u 👨‍👩‍👧', 'A beach holiday with u'],
])('cleans the typed tag "%s"', (typed, tag) => {
  expect(normalizeTag(typed)).toBe(tag);
});

it('adds a tag once, in whatever case it is typed, and takes it away again', () => {
  const tags = ['Work'];
  expect(withTag(tags, '#work')).toBe(tags);
  expect(withTag(tags, 'Home')).toEqual(['Work', 'Home']);
  expect(withTag(undefined, '  ')).toEqual([]);
  expect(withoutTag(['Work', 'Home'], 'WORK')).toEqual(['Home']);
});

it('gathers the tags in use as they were first written, and finds their pages', () => {
  const pages = [{ tags: ['work', 'Travel'] }, { tags: ['Work', 'constructor'] }, {}];
  expect(allTags(pages)).toEqual([
    { tag: 'constructor', count: 1 },
    { tag: 'Travel', count: 1 },
    { tag: 'work', count: 2 },
  ]);
  expect(pagesTagged(pages, 'TRAVEL')).toEqual([pages[0]]);
  expect(pagesTagged(pages, undefined)).toBe(pages);
});
