import { afterEach, beforeEach, expect, it } from 'vitest';
import { aChecklist, aNote, aShare, noteData } from '@/testing/notes';
import { hearOf } from './happenings';
import { START_STATE } from './notesState';
import { useNotes } from './useNotes';

const list = aChecklist('l', ['✓ Milk', 'Bread', 'Eggs', ' ']);
const shared = aShare({ mine: false, role: 'view' });
const data = noteData([
  aNote('a', { segments: [list] }),
  aNote('read', { segments: [aChecklist('r', ['Plums'])], shared }),
]);
const tick = (itemId: string, done = true, blockId = 'a') => ({ blockId, itemId, done });

let heard: string[] = [];
let stops: (() => void)[] = [];
beforeEach(() => {
  heard = [];
  useNotes.setState({ ...START_STATE, data });
  stops = [
    hearOf('ticked', () => heard.push('ticked')),
    hearOf('listFinished', ({ id }) => heard.push(`finished ${id}`)),
  ];
});
const stop = () => {
  for (const each of stops) each();
};
afterEach(stop);

it('emits an event for each ticked item, and one for the finished list', () => {
  const { tickItems } = useNotes.getState();
  tickItems([tick('l1')]);
  expect(heard).toEqual(['ticked']);
  tickItems([tick('l1'), tick('l2')]);
  expect(heard).toEqual(['ticked', 'ticked', 'finished a']);
  // The last item is empty, so the list was finished without it.
  tickItems([tick('l3')]);
  expect(heard.slice(3)).toEqual(['ticked']);
  stop();
  tickItems([tick('l0', false)]);
  tickItems([tick('l0')]);
  expect(heard).toHaveLength(4);
});

it('emits no event unless the user has ticked an item', () => {
  const { tickItems, changeNotes, setSegment } = useNotes.getState();
  tickItems([tick('l0', false), tick('gone'), tick('r0', true, 'read')]);
  expect(useNotes.getState().data.blocks.read).toBe(data.blocks.read);
  setSegment('a', 'l', () => aChecklist('l', ['✓ Milk']));
  changeNotes(() => data);
  expect(heard).toEqual([]);
});
