import { act, fireEvent, renderRouter, screen } from 'expo-router/testing-library';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { aNote, noteData } from '@/testing/notes';

it('finds a word while it is typed, and marks it where it stands', async () => {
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
