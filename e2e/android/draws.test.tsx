import { render } from '@testing-library/react-native';
import { act, screen } from 'expo-router/testing-library';
import { beginEdit } from '@/editor/edits/editSession';
import type { Block } from '@/model/records';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { aNote } from '@/testing/notes';
import { ThemeProvider } from '@/theme/ThemeProvider';
import { usePassingAccent } from '@/theme/useTheme';
import { renderDay } from './renderDay';

const mockDraws: string[] = [];
jest.mock('@/editor/card/BlockView', () => {
  const { BlockView } = jest.requireActual('@/editor/card/BlockView');
  return {
    BlockView: (props: { block: Block }) => {
      mockDraws.push(props.block.id);
      return <BlockView {...props} />;
    },
  };
});

const DAY = '2027-01-30';

it('renders only the note that is opened, or that the user types in', async () => {
  const notes = ['a', 'b', 'c'].map((id) =>
    aNote(id, { dayKey: DAY, title: id, segments: [{ id: `${id}-text`, type: 'text', text: id }] }),
  );
  await renderDay(DAY, [aNote('pinned', { title: 'Pinned', pinned: true }), ...notes]);
  expect(new Set(mockDraws)).toEqual(new Set(['pinned', 'a', 'b', 'c']));

  mockDraws.length = 0;
  await act(async () => beginEdit('b', DAY));
  expect(mockDraws.filter((id) => id !== 'b')).toEqual([]);

  mockDraws.length = 0;
  const typed = { id: 'b-text', type: 'text', text: 'b!' } as const;
  await act(async () => useNotes.getState().setSegment('b', 'b-text', () => typed));
  expect(mockDraws).toEqual(['b']);
  expect(screen.getByText('b!')).toBeTruthy();
});

it('shows passing accent colours, but not while the user writes', async () => {
  const seen: (string | null)[] = [];
  function Accent() {
    seen.push(usePassingAccent());
    return null;
  }
  await render(
    <ThemeProvider>
      <Accent />
    </ThemeProvider>,
  );
  const flicker = async () => {
    seen.length = 0;
    for (const passingAccent of ['red', 'green', 'blue', null]) {
      await act(async () => useUI.setState({ passingAccent }));
    }
    return seen;
  };
  expect(await flicker()).toEqual(['red', 'green', 'blue', null]);
  await act(async () => useUI.getState().startEditing({ blockId: 'a', dayKey: DAY }));
  expect(await flicker()).toEqual(['red', null]);
});
