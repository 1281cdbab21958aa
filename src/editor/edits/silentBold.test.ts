import { expect, it } from 'vitest';
import { makeBlock, makeListSegment } from '@/model/notes/makeBlock';
import { useNotes } from '@/state/useNotes';
import { canUndoBold, rememberSilentBold, undoBold } from './silentBold';

const list = makeListSegment('checklist', ['cake at 3pm', 'milk']);
const note = { ...makeBlock('checklist', '2027-03-10'), segments: [list] };
const notes = () => useNotes.getState();
const segmentId = () => notes().data.blocks[note.id]?.segments[0]?.id ?? '';

it('offers to undo the bold times of Smart Format until the user edits the list', () => {
  notes().addBlock(note);
  rememberSilentBold(note.id, notes().finishEditing(note.id, [list.id]));
  expect(canUndoBold(note.id)).toBe(true);
  undoBold(note.id);
  expect(notes().data.blocks[note.id]?.segments).toMatchObject([
    { ...list, smartFormatOptOut: true },
  ]);
  expect(canUndoBold(note.id)).toBe(false);

  notes().setSegments(note.id, () => [list]);
  rememberSilentBold(note.id, notes().finishEditing(note.id, [list.id]));
  notes().setSegment(note.id, segmentId(), (segment) =>
    segment.type === 'checklist' ? { ...segment, items: segment.items.slice(1) } : segment,
  );
  const edited = notes().data;
  expect(canUndoBold(note.id)).toBe(false);
  undoBold(note.id);
  expect(notes().data).toBe(edited);
});
