import { act, fireEvent, renderRouter, screen, waitFor } from 'expo-router/testing-library';
import AsyncStorage from 'expo-sqlite/kv-store';
import { DeviceEventEmitter } from 'react-native';
import { useNotes } from '@/state/useNotes';

let mockIsBroken = false;
jest.mock('@/screens/welcome/art/Welcome', () => ({
  Welcome: () => {
    if (mockIsBroken) throw new Error('A picture can’t be drawn');
    return null;
  },
}));

const press = async (name: string) => fireEvent.press(await screen.findByRole('button', { name }));

it('leads a new user through the introduction and back, and then to the first note', async () => {
  await AsyncStorage.multiRemove(['ruvo-store-v1']);
  await renderRouter('./src/app');
  await press('Get started');
  await screen.findByLabelText('Step 2 of 8');
  await act(() => DeviceEventEmitter.emit('hardwareBackPress'));
  await screen.findByLabelText('Step 1 of 8');
  await press('Get started');
  // What only a phone has.
  expect(screen.getByText(/on your Lock Screen/, { includeHiddenElements: true })).toBeTruthy();
  for (let step = 2; step < 8; step += 1) await press('Continue');
  await fireEvent.press(await screen.findByRole('switch', { name: 'Back up every week' }));
  await press('Start writing');
  await screen.findByLabelText('Note text');
  expect(useNotes.getState().settings).toMatchObject({ onboarded: true, backupAuto: true });
  await waitFor(() => expect(screen.queryByLabelText('Step 8 of 8')).toBeNull());
});

it('opens the first note if the introduction can’t be rendered', async () => {
  jest.spyOn(console, 'error').mockImplementation(() => {});
  mockIsBroken = true;
  await renderRouter('./src/app');
  await screen.findByTestId('application');
  await act(() => useNotes.getState().resetAll());
  await screen.findByLabelText('Note text');
  expect(useNotes.getState().settings.onboarded).toBe(true);
});
