import { act, fireEvent, renderRouter, screen, waitFor } from 'expo-router/testing-library';
import AsyncStorage from 'expo-sqlite/kv-store';
import { DeviceEventEmitter } from 'react-native';
import { useNotes } from '@/state/useNotes';

jest.mock('@/ui/motion/hopClock', () => ({ useHopClock: () => {}, useHopStyle: () => ({}) }));

const press = async (name: string) => fireEvent.press(await screen.findByRole('button', { name }));

it('lets somebody new look around, go back, and write', async () => {
  await AsyncStorage.multiRemove(['ruvo-store-v1']);
  await renderRouter('./src/app');
  await press('Get started');
  await screen.findByLabelText('Step 2 of 8');
  await act(() => DeviceEventEmitter.emit('hardwareBackPress'));
  await screen.findByLabelText('Step 1 of 8');
  await press('Get started');
  for (let step = 2; step < 8; step += 1) await press('Continue');
  await fireEvent.press(await screen.findByRole('switch', { name: 'Back up every week' }));
  await press('Start writing');
  await screen.findByLabelText('Note text');
  expect(useNotes.getState().settings).toMatchObject({ onboarded: true, backupAuto: true });
  await waitFor(() => expect(screen.queryByLabelText('Step 8 of 8')).toBeNull());
});
