import { router } from 'expo-router';
import { act, fireEvent, renderRouter, screen, waitFor } from 'expo-router/testing-library';
import { useNotes } from '@/state/useNotes';
import { aPage, noteData } from '@/testing/notes';
import { goTo, holdAppState } from './comeAndGo';
import { readDisk } from './disk';

const tags = () => useNotes.getState().data.pages.trip?.tags ?? [];

const tagsOnDisk = async () => (await readDisk())?.data.pages.trip?.tags;

it('saves a half-typed tag while the application is in the background, and takes it back afterwards', async () => {
  holdAppState();
  await renderRouter('./src/app');
  await screen.findByTestId('application');
  await act(() => {
    useNotes.setState({ data: noteData([], [aPage('trip', { title: 'Trip' })]) });
    router.push('/page-options?id=trip');
  });
  await fireEvent.changeText(await screen.findByLabelText('Add a tag'), 'Fam');

  await goTo('background');
  expect(tags()).toEqual(['Fam']);
  await waitFor(async () => expect(await tagsOnDisk()).toEqual(['Fam']));
  await goTo('active');
  expect(tags()).toEqual([]);
  expect(screen.getByLabelText('Add a tag').props.value).toBe('Fam');
});
