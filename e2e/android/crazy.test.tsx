import { act, renderRouter, screen } from 'expo-router/testing-library';
import { Dimensions } from 'react-native';
import { setOff, useEffects } from '@/play/effects/effects';
import { useNotes } from '@/state/useNotes';

it('renders Crazy Style and its celebrations', async () => {
  const window = { width: 390, height: 844, scale: 3, fontScale: 1 };
  Dimensions.set({ window, screen: window });
  await renderRouter('./src/app');
  await screen.findByTestId('application');
  const look = { crazyStyle: true, theme: 'ruby', gemsWon: ['ruby'] };
  await act(async () => useNotes.getState().updateSettings(look));
  expect(await screen.findByLabelText('Coin jar, 0 today')).toBeTruthy();
  expect(screen.getByLabelText('Streak, 1 day')).toBeTruthy();

  await act(async () => setOff('fireworks', 'confetti', 'emojiRain', 'chaos', 'coin', 'shake'));
  await act(async () => useEffects.setState({ gemCeremony: 'ruby' }));
  expect(await screen.findByText('Wear Ruby now')).toBeTruthy();
});
