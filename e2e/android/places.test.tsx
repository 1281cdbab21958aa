import * as phone from 'expo-location';
import { Location } from 'expo-location/next';
import { router } from 'expo-router';
import { act, fireEvent, renderRouter, screen, waitFor } from 'expo-router/testing-library';
import { review } from '@/import/entry/review';
import type { Segment } from '@/model/records';
import { addDays, todayKey } from '@/model/time/dayKey';
import { maps } from '@/platform/maps';
import { useNotes } from '@/state/useNotes';
import { aChecklist, aNote, aPage, aPageDate, noteData } from '@/testing/notes';

jest.mock('expo-location', () => ({
  LocationAccuracy: { Balanced: 3 },
  getForegroundPermissionsAsync: jest.fn(async () => ({ granted: false })),
  requestForegroundPermissionsAsync: jest.fn(async () => ({ granted: true })),
  getCurrentPositionAsync: jest.fn(async () => ({ coords: { latitude: 38.7, longitude: -9.1 } })),
  reverseGeocodeAsync: jest.fn(async () => [
    { streetNumber: '5', name: '5', street: 'Long St', city: null, subregion: 'Lisbon' },
  ]),
}));
jest.mock('expo-location/next', () => ({ Location: { geocode: jest.fn() } }));

const found = (name: string, latitude = 38.7, longitude = -9.1) => [
  { name, formattedAddress: '5 Long St, Lisbon', coordinates: { latitude, longitude } },
];
const MAP: Record<string, unknown[]> = {
  'Café Luz': found('Café Luz'),
  'Oat Milk': found('Milk Lane'),
  'Corner Bistro': [...found('Corner Bistro', 38.75), ...found('Corner Bistro', 52.5, 13.4)],
};

const at = (id: string, name: string, latitude: number): Segment => ({
  ...{ id, type: 'location', name, address: '', latitude, longitude: -9.1 },
});
const places = () =>
  Object.values(useNotes.getState().data.blocks)
    .flatMap(({ segments }) => segments)
    .filter((segment) => segment.type === 'location');

async function openPage(segments: readonly Segment[]): Promise<void> {
  // A page for tomorrow has no times to leave by yet.
  const date = aPageDate(addDays(todayKey(), 1));
  await renderRouter('./src/app');
  await screen.findByTestId('application');
  await act(() => {
    useNotes.setState({
      data: noteData(
        [aNote('note', { pageId: 'trip', segments })],
        [aPage('trip', { title: 'Lisbon', date })],
      ),
    });
    router.push('/page/trip');
  });
}

beforeEach(() => {
  jest.clearAllMocks();
  jest.mocked(Location.geocode).mockImplementation(async (name) => (MAP[name] ?? []) as never);
});
afterEach(() => jest.restoreAllMocks());

it('looks up the names on a page, and ticks those that the map has by that name', async () => {
  await openPage([aChecklist('ideas', ['Café Luz', 'Oat Milk', 'Nowhere Hall'])]);
  await act(() => router.push('/scan-places?id=trip'));
  await screen.findByRole('button', { name: 'Café Luz, ticked' });
  expect(screen.getByRole('button', { name: 'Oat Milk, not ticked' })).toBeTruthy();
  expect(screen.getByText('Not found')).toBeTruthy();
  expect(phone.requestForegroundPermissionsAsync).toHaveBeenCalledTimes(1);

  await fireEvent.press(screen.getByRole('button', { name: 'Add 1' }));
  await waitFor(() => expect(places()).toHaveLength(1));
  expect(places()[0]).toMatchObject({
    name: 'Café Luz',
    address: '5 Long St, Lisbon',
    latitude: 38.7,
  });
});

it('looks up three names at a time, and none once the user has closed the sheet', async () => {
  const answers: ((found: never) => void)[] = [];
  jest
    .mocked(Location.geocode)
    .mockImplementation(() => new Promise((resolve) => answers.push(resolve)));
  const names = ['Hall A', 'Hall B', 'Hall C', 'Hall D', 'Hall E'];
  const asked = () => jest.mocked(Location.geocode).mock.calls.map(([name]) => name);
  await openPage([aChecklist('halls', names)]);
  await act(() => router.push('/scan-places?id=trip'));
  await waitFor(() => expect(asked()).toEqual(names.slice(0, 3)));
  await act(async () => answers[1]?.([] as never));
  await waitFor(() => expect(asked()).toEqual(names.slice(0, 4)));
  await act(() => router.back());
  await act(async () => answers[0]?.([] as never));
  expect(asked()).toHaveLength(4);
});

it('searches the phone’s own map near the places on the page', async () => {
  jest.replaceProperty(maps, 'available', true);
  const search = jest
    .spyOn(maps, 'search')
    .mockResolvedValue([{ name: 'Café Luz', address: 'Long St', latitude: 1, longitude: 2 }]);
  await openPage([aChecklist('ideas', ['Café Luz']), at('hall', 'Town Hall', 38.6)]);
  await act(() => router.push('/scan-places?id=trip'));
  expect(await screen.findByRole('button', { name: 'Café Luz, ticked' })).toBeTruthy();
  expect(search).toHaveBeenCalledWith('Café Luz', { latitude: 38.6, longitude: -9.1 });
  expect(phone.requestForegroundPermissionsAsync).not.toHaveBeenCalled();
});

it('says that names can only be looked up with the location permission', async () => {
  jest
    .mocked(phone.requestForegroundPermissionsAsync)
    .mockResolvedValueOnce({ granted: false } as never);
  await openPage([aChecklist('ideas', ['Café Luz'])]);
  await act(() => router.push('/scan-places?id=trip'));
  expect(await screen.findByText('Not found')).toBeTruthy();
  expect(screen.getByText(/^Location permission is needed/)).toBeTruthy();
  expect(Location.geocode).not.toHaveBeenCalled();
});

it('adds the missing place of a timeline’s row, and then says when to leave for it', async () => {
  jest.spyOn(maps, 'eta').mockResolvedValue(23);
  const rows = [
    { id: 'a', label: '12:00', text: 'Lunch with Mia at Corner Bistro' },
    { id: 'b', label: '19:00', text: 'Town Hall' },
  ];
  await openPage([{ id: 'plan', type: 'timeline', items: rows }, at('hall', 'Town Hall', 38.6)]);
  await fireEvent.press(
    await screen.findByRole('button', { name: 'Add a place to this row for leave by' }),
  );
  const [bistro] = await screen.findAllByRole('button', { name: /^Corner Bistro/ });
  if (bistro) await fireEvent.press(bistro);
  expect(places().map(({ name }) => name)).toEqual(['Town Hall', 'Corner Bistro']);
  expect(screen.getAllByRole('note', { name: /^(?!Today).+: Sunrise/ })).toHaveLength(2);

  await act(() => useNotes.getState().updatePage('trip', { date: aPageDate(todayKey()) }));
  expect(
    await screen.findByRole('link', { name: '23 min drive · leave by 18:30. Opens Maps' }),
  ).toBeTruthy();
});

it('finds the user after they allowed it in the phone’s settings', async () => {
  jest
    .mocked(phone.requestForegroundPermissionsAsync)
    .mockResolvedValueOnce({ granted: false } as never);
  const rows = [{ id: 'a', label: '23:58', text: 'Town Hall' }];
  await openPage([{ id: 'plan', type: 'timeline', items: rows }, at('hall', 'Town Hall', 38.6)]);
  await act(() => useNotes.getState().updatePage('trip', { date: aPageDate(todayKey()) }));
  const fromHere = /^From here: travel time to Town Hall/;
  await fireEvent.press(await screen.findByRole('button', { name: fromHere }));
  await fireEvent.press(await screen.findByRole('button', { name: 'Location is off · Settings' }));
  await fireEvent.press(await screen.findByRole('button', { name: fromHere }));
  expect(await screen.findByRole('link', { name: /to Town Hall/ })).toBeTruthy();
});

it('keeps what the user corrects on an imported page while its places are looked up', async () => {
  jest.mocked(Location.geocode).mockImplementation(async (name) => {
    await fireEvent.changeText(screen.getByLabelText('Title'), 'Shoot one');
    return MAP[name] as never;
  });
  await renderRouter('./src/app');
  await screen.findByTestId('application');
  const nodes = [{ type: 'para', text: 'Location: Café Luz' }] as const;
  const source = { type: 'text', name: 'call.txt' } as const;
  await act(() => review({ source, title: 'Shot one', nodes }, 'run-sheet'));
  await fireEvent.press(await screen.findByRole('button', { name: 'Create' }));
  await waitFor(() => expect(places().at(-1)).toMatchObject({ latitude: 38.7 }));
  const titles = Object.values(useNotes.getState().data.pages).map(({ title }) => title);
  expect(titles).toContain('Shoot one');
});
