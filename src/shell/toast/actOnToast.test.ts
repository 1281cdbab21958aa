import { expect, it, vi } from 'vitest';
import { convertListWithUndo } from '@/editor/actions/listActions';
import { announce } from '@/platform/announce';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { aChecklist, aNote, noteData } from '@/testing/notes';
import { actOnToast } from './actOnToast';

vi.mock('@/platform/announce', () => ({ announce: vi.fn() }));
vi.mock('@/platform/haptics', () => ({ impact() {}, notify() {}, selection() {} }));
vi.mock('@/ui/dialog/dialog', () => ({}));

it('announces Undo only if it has changed something', () => {
  const undoList = (change: () => void) => {
    const data = noteData([aNote('n', { segments: [aChecklist('l', ['Milk'])] })]);
    useNotes.setState({ data });
    convertListWithUndo('n', 'numbered');
    change();
    const { toast } = useUI.getState();
    if (toast) actOnToast(toast);
    return useNotes.getState().data.blocks.n?.segments[0]?.type;
  };
  expect(undoList(() => useNotes.getState().setSegments('n', () => []))).toBeUndefined();
  expect(announce).not.toHaveBeenCalled();
  expect(undoList(() => {})).toBe('checklist');
  expect(announce).toHaveBeenCalledWith('Undone');
});
