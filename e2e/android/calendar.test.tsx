import { act, fireEvent, renderRouter, screen } from 'expo-router/testing-library';
import { todayKey } from '@/model/time/dayKey';
import { useNotes } from '@/state/useNotes';
import { aNote, noteData } from '@/testing/notes';
import { useDialogs } from '@/ui/dialog/dialog';

it('lets a screen reader delete a day', async () => {
  await renderRouter('./src/app', { initialUrl: '/calendar' });
  const note = aNote('a', { dayKey: todayKey(), title: 'Groceries' });
  await act(async () => useNotes.setState({ data: noteData([note]), hydrated: true }));
  const day = await screen.findByRole('link', { name: /Groceries/ });
  await act(async () => {
    fireEvent(day, 'accessibilityAction', { nativeEvent: { actionName: 'delete' } });
  });
  await act(async () => useDialogs.getState()[0]?.answer('Delete Day'));
  expect(useNotes.getState().data.days).toEqual({});
});
