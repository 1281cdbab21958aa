import { render } from '@testing-library/react-native';
import { act, fireEvent, screen } from 'expo-router/testing-library';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { WorldMap } from '@/game/map/WorldMap';
import { PlaceView } from '@/game/place/PlaceView';
import { PLACES } from '@/model/game/places';
import { useNotes } from '@/state/useNotes';
import { gameAt } from '@/testing/gameAt';
import { ThemeProvider } from '@/theme/ThemeProvider';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const game = gameAt(
  { cooking: 9, farming: 9 },
  {
    coins: 500,
    bank: { twig: 20, sausage: 4, seed_potato: 3 },
    owned: ['top_hat'],
    worn: { hat: 'top_hat' },
    pets: ['snail'],
    pet: 'snail',
  },
);

const draw = (view: React.ReactNode) =>
  render(
    <GestureHandlerRootView>
      <ThemeProvider>{view}</ThemeProvider>
    </GestureHandlerRootView>,
  );

it.each(PLACES.map((place) => [place.name, place] as const))(
  '%s is rendered, and its buttons work',
  async (name, place) => {
    useNotes.getState().updateSettings({ crazyStyle: true, wiggleton: game });
    await draw(
      <PlaceView
        game={game}
        place={place}
        now={Date.now()}
        isSeen
        chosenId={undefined}
        onChoose={() => {}}
        innTab="kitchen"
        onInnTab={() => {}}
        onBack={() => {}}
      />,
    );
    for (const button of screen.queryAllByRole('button')) {
      await fireEvent.press(button);
      await act(() => jest.advanceTimersByTime(500));
    }
    expect(screen.getByRole('heading')).toHaveTextContent(name, { exact: false });
  },
);

it('enters a place on the map only once the player has walked there', async () => {
  const enter = jest.fn();
  await draw(
    <WorldMap
      game={game}
      area="squiggleshire"
      at="house"
      width={330}
      onWidth={() => {}}
      onArea={() => {}}
      onEnter={enter}
    />,
  );
  await fireEvent.press(screen.getByRole('button', { name: 'Go to The Forge' }));
  await fireEvent.press(screen.getByRole('button', { name: 'Go to The Farm' }));
  expect(enter).not.toHaveBeenCalled();
  await act(() => jest.advanceTimersByTime(2000));
  expect(enter.mock.calls.map(([place]) => place.id)).toEqual(['forge']);
});
