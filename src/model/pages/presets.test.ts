import { describe, expect, it } from 'vitest';
import { aChecklist, aNote, aPage, noteData } from '@/testing/notes';
import { pageBlocks } from './pages';
import { applyPreset, presetFromPage } from './presets';

const data = noteData(
  [
    aNote('pack', { pageId: 'trip', title: 'Packing', segments: [aChecklist('l', ['✓ Tent'])] }),
    aNote('blank', { pageId: 'trip', title: 'My Note' }),
    aNote('photo', {
      pageId: 'trip',
      segments: [{ id: 'p', type: 'photo', file: 'a.jpg', width: 4, height: 3 }],
    }),
  ],
  [aPage('trip', { title: ' Trip ' }), aPage('next')],
);

describe('a page template', () => {
  it.each([
    [undefined, 'Trip'],
    ['', 'My template'],
    [' Weekend ', 'Weekend'],
  ])('given the name %j is called %s', (name, called) => {
    expect(presetFromPage(data, 'trip', name)?.name).toBe(called);
  });

  it('contains the notes or only their structure, without empty parts', () => {
    expect(presetFromPage(data, 'trip')?.blocks).toMatchObject([
      { title: 'Packing', segments: [{ items: [{ text: 'Tent', done: false }] }] },
      { title: '', segments: [{ type: 'photo' }] },
    ]);
    expect(presetFromPage(data, 'trip', undefined, 'layout')?.blocks).toMatchObject([
      { title: 'Packing', segments: [{ items: [{ text: '', done: false }] }] },
    ]);
    expect(presetFromPage(data, 'toString')).toBeNull();
  });

  it('creates new notes each time it is used', () => {
    const templates = presetFromPage(data, 'trip')?.blocks ?? [];
    const twice = applyPreset(applyPreset(data, 'next', templates, 5), 'next', templates, 6);
    const notes = pageBlocks(twice, 'next');
    expect(notes.map((note) => [note.title, note.createdAt])).toEqual([
      ['Packing', 5],
      ['', 5],
      ['Packing', 6],
      ['', 6],
    ]);
    const segmentIds = [...notes, ...templates].flatMap((note) => note.segments.map((s) => s.id));
    expect(new Set(segmentIds).size).toBe(6);
    expect(applyPreset(data, 'toString', templates, Date.now())).toBe(data);
  });
});
