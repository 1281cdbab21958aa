import { render } from '@testing-library/react-native';
import { act, screen } from 'expo-router/testing-library';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import type { Block } from '@/model/records';
import { DayView } from '@/screens/days/DayView';
import { useNotes } from '@/state/useNotes';
import { aNote, noteData } from '@/testing/notes';
import { ThemeProvider } from '@/theme/ThemeProvider';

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
const METRICS = {
  frame: { x: 0, y: 0, width: 390, height: 844 },
  insets: { top: 0, left: 0, right: 0, bottom: 0 },
};

it('draws only the note that a character was typed into', async () => {
  const notes = ['a', 'b', 'c'].map((id) =>
    aNote(id, { dayKey: DAY, title: id, segments: [{ id: `${id}-text`, type: 'text', text: id }] }),
  );
  const pinned = aNote('pinned', { title: 'Pinned', pinned: true });
  useNotes.setState({ data: noteData([pinned, ...notes]) });
  await render(
    <GestureHandlerRootView>
      <SafeAreaProvider initialMetrics={METRICS}>
        <ThemeProvider>
          <DayView dayKey={DAY} isToday writable />
        </ThemeProvider>
      </SafeAreaProvider>
    </GestureHandlerRootView>,
  );
  expect(new Set(mockDraws)).toEqual(new Set(['pinned', 'a', 'b', 'c']));

  mockDraws.length = 0;
  const typed = { id: 'b-text', type: 'text', text: 'b!' } as const;
  await act(async () => useNotes.getState().setSegment('b', 'b-text', () => typed));
  expect(mockDraws).toEqual(['b']);
  expect(screen.getByText('b!')).toBeTruthy();
});
