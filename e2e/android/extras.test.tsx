import { act, fireEvent, renderRouter, screen } from 'expo-router/testing-library';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { CARDS, GAMES } from '@/model/play/nextPair';
import { CardWidget, GameWidget } from '@/play/extras/widgets';
import { useNotes } from '@/state/useNotes';
import { ThemeProvider } from '@/theme/ThemeProvider';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

it.each([
  ...CARDS.map((id) => [id, CardWidget] as const),
  ...GAMES.map((id) => [id, GameWidget] as const),
])('%s is rendered, and its buttons work', async (id, Widget) => {
  useNotes.getState().updateSettings({ crazyStyle: true });
  await renderRouter({
    index: () => (
      <GestureHandlerRootView>
        <ThemeProvider>
          <Widget id={id} />
        </ThemeProvider>
      </GestureHandlerRootView>
    ),
  });
  expect(screen.getAllByRole('heading')).toHaveLength(1);
  for (const button of screen.queryAllByRole('button')) {
    await fireEvent.press(button);
    await act(() => jest.advanceTimersByTime(500));
  }
  expect(screen.getAllByRole('heading')).toHaveLength(1);
});
