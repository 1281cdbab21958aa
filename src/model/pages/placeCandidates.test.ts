import { expect, it } from 'vitest';
import { aChecklist, aNote, aPage, noteData } from '@/testing/notes';
import { looksLikePlace, MAX_SCAN, placeCandidates, placeName } from './placeCandidates';

it.each([
  ['- Café Rosa – great coffee', 'Café Rosa'],
  ['[x] **Corner Bistro** (book first)', 'Corner Bistro'],
  ['2. Town Hall: starts at 7', 'Town Hall'],
  ['Cafe Rosa, Newtown!', 'Cafe Rosa'],
  ['12 King St, Newtown.', '12 King St, Newtown'],
  ['12a king st, newtown', '12a king st, newtown'],
  ['2 litres milk, cold', '2 litres milk'],
  ['**Friday**: Belém Tower, then lunch', 'Belém Tower'],
  ['10:30 Belém Tower', 'Belém Tower'],
  ['Sunday Market, early', 'Sunday Market'],
])('reads the name of the place in %s', (line, name) => {
  expect(placeName(line)).toBe(name);
});

it.each([
  ['Café Rosa', true],
  ['12 King St, Newtown', true],
  ['12 king st', true],
  ['6 eggs', false],
  ['2 litres milk', false],
  ['5 minutes drive', false],
  ['2 pizzas on the way home', false],
  ['call Rosa', false],
  ['Buy bread', false],
  ['Bookshop Luz', true],
  ['olive oil', false],
  ['Friday', false],
  ['Sunday Market', true],
  ['Meet Anna at the station 18:00', false],
  ['A b c', false],
  ['The One Where Everybody Goes To The Beach', false],
  ['', false],
])('tells whether "%s" could be a place: %s', (name, could) => {
  expect(looksLikePlace(name)).toBe(could);
});

it('offers each name of a page once, unless the page has its place', () => {
  const text = {
    id: 'text',
    type: 'text',
    text: 'Town Hall\n\ncafé rosa at noon\nCAFÉ ROSA.',
  } as const;
  const known = { id: 'place', type: 'location', name: 'Corner  Bistro', address: '' } as const;
  const data = noteData(
    [
      aNote('list', {
        pageId: 'trip',
        segments: [aChecklist('list', ['Café Rosa', 'corner bistro', 'Corner Bistro'])],
      }),
      aNote('text', { pageId: 'trip', segments: [text, known] }),
      aNote('elsewhere', { segments: [aChecklist('other', ['The Dog Park'])] }),
    ],
    [aPage('trip')],
  );
  expect(placeCandidates(data, 'trip')).toEqual(['Café Rosa', 'Town Hall']);
  expect(placeCandidates(data, 'constructor')).toEqual([]);
});

it('returns no more names than can be looked up at once', () => {
  const names = Array.from({ length: MAX_SCAN + 5 }, (_, index) => `Café ${index}`);
  const data = noteData(
    [aNote('list', { pageId: 'trip', segments: [aChecklist('list', names)] })],
    [aPage('trip')],
  );
  expect(placeCandidates(data, 'trip')).toEqual(names.slice(0, MAX_SCAN));
});
