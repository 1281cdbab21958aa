import { describe, expect, it } from 'vitest';
import { facesOf, fontById } from './fonts';
import { brandType, contentType } from './typeStyles';

describe('note text', () => {
  it.each([
    ['comicNeue', true, { fontFamily: 'ComicNeue_700Bold' }],
    ['geistMono', true, { fontFamily: 'GeistMono_700Bold' }],
    ['geistMono', false, { fontFamily: 'GeistMono_600SemiBold' }],
    ['system', true, { fontFamily: 'sans-serif', fontWeight: '700' }],
    ['system', false, { fontFamily: 'sans-serif', fontWeight: '600' }],
    ['a font that was removed', false, { fontFamily: 'GeistMono_600SemiBold' }],
  ])('has its bold words in %s, dark %s', (id, dark, bold) => {
    expect(contentType(fontById(id), dark).bodyBold).toEqual(bold);
  });

  it('keeps code in the brand font', () => {
    expect(contentType(fontById('newsreader')).inlineCode.fontFamily).toBe('GeistMono_500Medium');
  });
});

it('sets titles in the font given and labels in the brand font', () => {
  const { largeTitle, weekday } = brandType(fontById('system'));
  expect(largeTitle).toMatchObject({ fontFamily: 'sans-serif', fontWeight: '600' });
  expect(weekday).toEqual({ fontFamily: 'GeistMono_500Medium', fontSize: 13, lineHeight: 18 });
});

it.each([
  ['anton', true, 1],
  ['atkinson', true, 2],
  ['geistMono', true, 4],
  ['geistMono', false, 3],
  ['system', true, 0],
])('loads each face of %s once, dark %s', (id, dark, count) => {
  expect(facesOf(fontById(id), dark)).toHaveLength(count);
});
