import { router } from 'expo-router';
import { act, fireEvent, renderRouter, screen } from 'expo-router/testing-library';
import { BackHandler, DeviceEventEmitter } from 'react-native';
import { todayKey } from '@/model/time/dayKey';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { aNote, noteData } from '@/testing/notes';

it('finds a word while the user types it, and highlights it in its note', async () => {
  await renderRouter('./src/app', { initialUrl: '/search' });
  const story = { id: 's', type: 'text', text: 'About **Marguérite**' } as const;
  const note = aNote('a', { dayKey: '2024-01-10', segments: [story] });
  await act(async () => useNotes.setState({ data: noteData([note]), hydrated: true }));

  await act(async () => fireEvent.changeText(screen.getByLabelText('Search Vellumary'), 'guer'));
  await act(async () => fireEvent.press(await screen.findByRole('button', { name: /Marguérite/ })));
  expect(screen).toHavePathname('/day/2024-01-10');
  expect(useNotes.getState().settings.recentSearches).toEqual(['guer']);
  expect(useUI.getState().sought).toEqual({ blockId: 'a', query: 'guer' });

  expect(await screen.findByText('guér')).toBeOnTheScreen();
});

it('Back leads from a found note on Today to the search, until the user opens another tab', async () => {
  const leave = jest.spyOn(BackHandler, 'exitApp').mockImplementation(() => {});
  const back = () => act(() => DeviceEventEmitter.emit('hardwareBackPress'));
  const show = (path: '/' | '/pages') => act(() => router.navigate(path));
  const open = async () =>
    act(async () => fireEvent.press(await screen.findByRole('button', { name: /Mustard/ })));
  await renderRouter('./src/app');
  await screen.findByTestId('application');
  const note = aNote('a', { dayKey: todayKey(), title: 'Mustard' });
  await act(() => useNotes.setState({ data: noteData([note]) }));
  for (const start of ['/', '/pages'] as const) {
    await show(start);
    await act(() => router.push('/search'));
    await act(() => fireEvent.changeText(screen.getByLabelText('Search Vellumary'), 'must'));
    await open();
    expect(screen).toHavePathname('/');
    await act(() => router.push('/settings'));
    await back();
    expect(screen).toHavePathname('/');
    await back();
    expect(screen).toHavePathname('/search');
    expect(screen.getByLabelText('Search Vellumary')).toHaveProp('value', 'must');
    await back();
    expect(screen).toHavePathname(start);
  }
  await show('/');
  await act(() => router.push('/search'));
  await act(() => fireEvent.changeText(screen.getByLabelText('Search Vellumary'), 'must'));
  await open();
  await show('/pages');
  await back();
  expect(leave).not.toHaveBeenCalled();
  await back();
  expect(leave).toHaveBeenCalled();
});
