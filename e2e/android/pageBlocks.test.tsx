import { router } from 'expo-router';
import { act, fireEvent, renderRouter, screen } from 'expo-router/testing-library';
import { pickBlock } from '@/editor/toolbar/picker/pickBlock';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { aNote, aPage, noteData } from '@/testing/notes';

const data = noteData(
  [aNote('note', { pageId: 'trip', segments: [{ id: 'text', type: 'text', text: 'Packing' }] })],
  [aPage('trip', { title: 'Trip' })],
);

it('writes a table, and closes the keyboard for a sketch', async () => {
  await renderRouter('./src/app');
  await screen.findByTestId('application');
  await act(() => {
    useNotes.setState({ data });
    router.push('/page/trip');
  });
  await fireEvent.press(await screen.findByText('Packing'));

  await act(() => pickBlock('table'));
  await fireEvent.changeText(await screen.findByLabelText('Header, column 1'), 'Thing');
  const last = screen.getByLabelText('Row 1, column 2');
  await fireEvent.changeText(last, '4\nor 5');
  await fireEvent(last, 'submitEditing');
  expect(await screen.findByLabelText('Row 2, column 1')).toBeTruthy();

  await act(() => pickBlock('sketch'));
  expect(await screen.findByRole('button', { name: 'Charcoal ink', selected: true })).toBeTruthy();
  expect(useUI.getState().focusedKey).toMatch(/^sketch:/);
  await fireEvent.press(screen.getByRole('button', { name: 'Done' }));
  expect(await screen.findByLabelText('Table, 2 rows. Column 2: 4 or 5')).toBeTruthy();
});
