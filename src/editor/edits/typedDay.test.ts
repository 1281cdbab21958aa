import { beforeEach, expect, it, vi } from 'vitest';
import { isListSegment } from '@/model/kinds';
import { focusKeys } from '@/model/notes/focusKeys';
import { readItemTime } from '@/model/notices/readItemTime';
import { START_STATE } from '@/state/notesState';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { aNote, noteData } from '@/testing/notes';
import { selectedLinesToChecklist } from '../actions/listActions';
import { changeText } from './changeText';
import { insertHeard, keepHeard } from './heardWords';
import { noteOf } from './noteOf';
import { backspaceAtStart, changeItem, returnInItem } from './rowEdits';
import { segmentsOf } from './writeNote';

vi.mock('@/platform/authentication', () => ({}));
vi.mock('@/platform/keyboard', () => ({ dismissKeyboard: () => {} }));
vi.mock('@/platform/haptics', () => ({ impact() {}, notify() {}, selection() {} }));
vi.mock('@/ui/dialog/dialog', () => ({}));

const MONDAY = '2027-01-04';
const WEDNESDAY = new Date(2027, 0, 6, 12);
const THURSDAY = '2027-01-07';

beforeEach(() => {
  vi.useFakeTimers({ now: WEDNESDAY });
  const list = { id: 'list', type: 'bullets', items: [{ id: 'a', text: '' }] } as const;
  const text = { id: 'text', type: 'text', text: '' } as const;
  const data = noteData([aNote('n', { dayKey: MONDAY, segments: [list, text] })]);
  useNotes.setState({ ...START_STATE, data });
  useUI.setState(useUI.getInitialState(), true);
  useUI.getState().startEditing({ blockId: 'n', dayKey: MONDAY });
  return () => vi.useRealTimers();
});

const type = (text: string) => changeItem('n', 'list', 'a', text);

/** Everything that the user can do to get "Call Jo tomorrow 9:00" into a note that is two days old. */
const WAYS: Readonly<Record<string, () => void>> = {
  'types it': () => type('Call Jo tomorrow 9:00'),
  'cuts an item in two': () => {
    type('Cake. Call Jo tomorrow 9:00');
    returnInItem('n', 'list', 'a', { start: 5, end: 5 });
  },
  'joins two items': () => {
    type('Call Jo ');
    returnInItem('n', 'list', 'a');
    const [list] = segmentsOf('n');
    const [, second] = list?.type === 'bullets' ? list.items : [];
    const id = second?.id ?? '';
    changeItem('n', 'list', id, 'tomorrow 9:00');
    backspaceAtStart('n', 'list', id);
  },
  'pastes lines': () => type('Cake\nCall Jo tomorrow 9:00'),
  'says it': () => {
    useUI.getState().setFocused(focusKeys.item('a'));
    keepHeard('Call Jo tomorrow 9:00');
    insertHeard();
  },
  'makes a list of typed lines': () => {
    changeText('n', 'text', 'Cake\nCall Jo tomorrow 9:00');
    selectedLinesToChecklist('n', 'text', 0, 20);
  },
};

it.each(Object.entries(WAYS))('counts “tomorrow” from today when the user %s', (_, act) => {
  act();
  const note = noteOf('n');
  const items = note?.segments
    .filter(isListSegment)
    .flatMap(({ id, items }) =>
      items.map((item) => [item.text.trim(), readItemTime(note, id, item)?.day] as const),
    );
  expect(items).toContainEqual(['Call Jo tomorrow 9:00', THURSDAY]);
});
