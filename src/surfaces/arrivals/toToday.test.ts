import { beforeEach, expect, it } from 'vitest';
import { own } from '@/model/own';
import { todayKey } from '@/model/time/dayKey';
import { START_STATE } from '@/state/notesState';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { addTextToToday, importShares } from './toToday';

beforeEach(() => {
  useNotes.setState({ ...START_STATE });
  useUI.getState().clearToasts();
});

const today = () => own(useNotes.getState().data.days, todayKey()) ?? [];
const kindOf = (id: string) => own(useNotes.getState().data.blocks, id)?.segments[0]?.type;

it('adds a line with Smart Format, and offers to undo that', () => {
  const id = addTextToToday('- milk\n- bread');
  expect(today()).toEqual([id]);
  expect(kindOf(id)).not.toBe('text');
  const { toast } = useUI.getState();
  expect(toast).toMatchObject({ kind: 'smart', typed: { blockId: id, text: '- milk\n- bread' } });
  toast?.onAction?.();
  expect(kindOf(id)).toBe('text');
});

it('adds a shared item once, also if the list contains it twice', () => {
  const [milk, pie] = ['share-1', 'share-2'].map((id) => ({ id, text: `About ${id}` }));
  if (!milk || !pie) throw new Error();
  importShares([milk, pie, milk]);
  importShares([pie]);
  expect(today()).toEqual(['share-1', 'share-2']);
  expect(useNotes.getState().settings.sharesImported).toEqual(['share-1', 'share-2']);

  // An item is known by its note, and after that is deleted, by `sharesImported`.
  useNotes.getState().updateSettings({ sharesImported: ['share-1'] });
  useNotes.getState().deleteBlock('share-1');
  importShares([milk, pie]);
  expect(today()).toEqual(['share-2']);
});
