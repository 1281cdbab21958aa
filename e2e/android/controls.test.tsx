import { fireEvent, renderRouter, screen } from 'expo-router/testing-library';
import { ControlsSheet } from '@/gallery/ControlsSheet';
import { ThemeProvider } from '@/theme/ThemeProvider';
import { DialogHost } from '@/ui/dialog/DialogHost';

const Controls = () => (
  <ThemeProvider>
    <ControlsSheet />
    <DialogHost />
  </ThemeProvider>
);

it('switches, radio buttons and dialogs react to a tap', async () => {
  await renderRouter({ index: Controls });

  await fireEvent.press(screen.getByRole('switch', { name: 'Show Times', checked: true }));
  expect(screen.getByRole('switch', { name: 'Show Times', checked: false })).toBeTruthy();

  await fireEvent.press(screen.getByRole('radio', { name: 'Dark' }));
  expect(screen.getByRole('radio', { name: 'Dark', checked: true })).toBeTruthy();
  expect(screen.getByRole('radio', { name: 'System', checked: false })).toBeTruthy();

  await fireEvent.press(screen.getByRole('button', { name: 'Ask' }));
  await fireEvent.press(await screen.findByRole('button', { name: 'Delete' }));
  expect(screen.queryByText('Delete this page?')).toBeNull();
});
