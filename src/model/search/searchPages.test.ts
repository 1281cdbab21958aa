import { describe, expect, it } from 'vitest';
import { aChecklist, aNote, aPage, noteData } from '@/testing/notes';
import { findPages, searchPages } from './searchPages';

const plans = aChecklist('list', ['Canal walk', 'Swimming']);
const data = noteData(
  [
    aNote('visit', { pageId: 'cafe', title: 'Plans', segments: [plans] }),
    aNote('later', { pageId: 'cafe', title: 'Ideas', segments: [aChecklist('more', ['Museum'])] }),
    aNote('code', { pageId: 'safe', title: 'Bank code' }),
    aNote('walk', { pageId: 'trip', title: 'Café walk' }),
  ],
  [
    aPage('cafe', { title: 'Café', subtitle: 'By the canal', tags: ['Town'] }),
    aPage('safe', { title: 'Safe', subtitle: 'Bank', tags: ['money'], locked: true }),
    aPage('trip', { title: 'Trip', updatedAt: 5 }),
  ],
);

it('doesn’t put a page first that was edited while the clock was ahead', () => {
  const year = 365 * 24 * 60 * 60_000;
  const ahead = aPage('old', { title: 'Trip to the sea', updatedAt: Date.now() + year });
  const late = aPage('new', { title: 'Trip to the lake', updatedAt: Date.now() });
  const hits = searchPages(noteData([], [ahead, late]), 'trip to');
  expect(hits.map(({ page }) => page.id)).toEqual(['new', 'old']);
});

describe('the search', () => {
  const found = (query: string) =>
    searchPages(data, query).map(({ page, blockId, excerpt }) => [page.id, blockId, excerpt]);

  it.each([
    [
      'cafe',
      [
        ['cafe', undefined, 'By the canal'],
        ['trip', 'walk', 'Café walk'],
      ],
    ],
    ['canal', [['cafe', undefined, 'By the canal']]],
    ['cafe museum', [['cafe', 'later', 'Museum']]],
    ['swim', [['cafe', 'visit', 'Swimming']]],
    ['trip', [['trip', 'walk', 'Café walk']]],
    ['safe', [['safe', undefined, '']]],
    ['bank', []],
    ['code', []],
    ['  ', []],
  ])('finds "%s"', (query, hits) => {
    expect(found(query)).toEqual(hits);
  });

  it('finds pages with a photo, a checklist or a link, but no locked ones', () => {
    const photo = { id: 'photo', type: 'photo', file: '1.jpg', width: 4, height: 3 } as const;
    const pages = noteData(
      [
        aNote('packing', { pageId: 'wales', segments: [aChecklist('bag', ['Wellies'])] }),
        aNote('beach', { pageId: 'wales', segments: [photo] }),
        aNote('passport', { pageId: 'safe', segments: [photo] }),
      ],
      [aPage('wales', { title: 'Wales', subtitle: 'By train' }), aPage('safe', { locked: true })],
    );
    const hits = (query: string, kind: 'photos' | 'checklists' | 'links') =>
      searchPages(pages, query, 40, kind).map(({ page, blockId }) => [page.id, blockId]);
    expect(hits('', 'photos')).toEqual([['wales', 'beach']]);
    expect(hits('wellies', 'checklists')).toEqual([['wales', 'packing']]);
    expect(hits('', 'links')).toEqual([]);
  });

  it('puts pages found by their title first, then the latest, and as many as asked for', () => {
    expect(searchPages(data, 'a').map(({ page }) => page.id)).toEqual(['cafe', 'safe', 'trip']);
    expect(searchPages(data, 'a', 1)).toHaveLength(1);
  });
});

describe('the list of pages', () => {
  const found = (query: string) =>
    findPages(data, Object.values(data.pages), query).map(({ id }) => id);

  it.each([
    ['cafe plan', ['cafe']],
    ['CAFÉ  canal town', ['cafe']],
    ['cafe bank', []],
    ['idea', ['cafe']],
    ['museum', []],
    ['  ', ['cafe', 'safe', 'trip']],
  ])('finds "%s"', (query, ids) => {
    expect(found(query)).toEqual(ids);
  });

  it('finds a locked page by its title and tags only', () => {
    expect([found('safe'), found('money')]).toEqual([['safe'], ['safe']]);
    expect([found('code'), found('bank'), found('locked')]).toEqual([[], [], []]);
  });
});
