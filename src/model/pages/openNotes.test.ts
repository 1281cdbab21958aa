import { expect, it } from 'vitest';
import { aNote, aPage, noteData } from '@/testing/notes';
import { openNotes } from './openNotes';

it('leaves nothing of a locked page but its title and date', () => {
  const day = aNote('day', { title: 'Milk' });
  const entry = aNote('entry', { pageId: 'diary', title: 'Secret' });
  const stub = aNote('stub', { movedTo: 'diary', title: 'Secret' });
  const diary = aPage('diary', { title: 'Diary', subtitle: 'Secret', locked: true });
  const trip = aPage('trip');
  const shown = openNotes(noteData([day, entry, stub], [diary, trip]));
  expect(shown.blocks).toEqual({ day });
  expect(shown.pages).toMatchObject({ diary: { title: 'Diary', blockIds: [] }, trip });
  expect(JSON.stringify(shown)).not.toContain('Secret');

  const allOpen = noteData([day], [trip]);
  expect(openNotes(allOpen)).toBe(allOpen);
});
