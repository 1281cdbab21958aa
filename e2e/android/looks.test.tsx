import { router } from 'expo-router';
import { act, fireEvent, renderRouter, screen } from 'expo-router/testing-library';
import { useNotes } from '@/state/useNotes';

/** The home screen, as `modules/app-icon` knows it. */
const home = { current: () => 'Original', choose: jest.fn(async (_name: string) => {}) };
Object.assign(globalThis.expo.modules, { VellumaryAppIcon: home });

it('changes theme, font and icon on a phone', async () => {
  await renderRouter('./src/app');
  await screen.findByTestId('application');
  await act(() => router.push('/settings/theme'));
  await fireEvent.press(await screen.findByLabelText('That Girl'));
  expect(await screen.findByLabelText('That Girl, selected')).toBeTruthy();

  await act(() => router.push('/settings/font'));
  await fireEvent.press(await screen.findByLabelText('Manrope'));
  expect(await screen.findByRole('radio', { name: 'Manrope', checked: true })).toBeTruthy();
  expect(useNotes.getState().settings).toMatchObject({ theme: 'rose', font: 'manrope' });

  await act(() => router.push('/settings/icon'));
  await fireEvent.press(await screen.findByLabelText('Gold'));
  expect(await screen.findByLabelText('Gold, selected')).toBeTruthy();
  expect(home.choose).toHaveBeenLastCalledWith('Gold');

  home.choose.mockRejectedValueOnce(new Error('The launcher is away.'));
  await fireEvent.press(screen.getByLabelText('Original'));
  expect(home.choose).toHaveBeenLastCalledWith('Original');
  expect(await screen.findByText('Couldn’t change the icon')).toBeTruthy();
  expect(screen.getByLabelText('Gold, selected')).toBeTruthy();
});
