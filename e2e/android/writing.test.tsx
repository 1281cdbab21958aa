import { act, fireEvent, renderRouter, screen } from 'expo-router/testing-library';
import { useUI } from '@/state/useUI';

it('writes a checklist and ticks it', async () => {
  await renderRouter('./src/app');
  await fireEvent.press(await screen.findByRole('button', { name: 'Start typing' }));

  const text = await screen.findByLabelText('Note text');
  await fireEvent.changeText(text, '[]');
  await fireEvent.changeText(text, '[] ');
  const first = await screen.findByLabelText('Checklist item 1');
  await fireEvent.changeText(first, 'Milk **now**');
  await fireEvent(first, 'selectionChange', { nativeEvent: { selection: { start: 8, end: 8 } } });
  await fireEvent(first, 'submitEditing');
  await fireEvent.changeText(await screen.findByLabelText('Checklist item 2'), 'Bread');

  // The bar rides on the keyboard, which Node doesn't have.
  await act(() => useUI.getState().setKeyboardHeight(300));
  await fireEvent.press(screen.getByRole('button', { name: 'Done' }));
  const milk = await screen.findByRole('checkbox', { name: 'Milk now' });
  await fireEvent.press(milk);
  expect(await screen.findByRole('checkbox', { name: 'Milk now', checked: true })).toBeTruthy();
  expect(screen.getByText('Bread')).toBeTruthy();
});
