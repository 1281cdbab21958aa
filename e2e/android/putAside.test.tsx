import { router } from 'expo-router';
import { act, fireEvent, renderRouter, screen, waitFor } from 'expo-router/testing-library';
import { databases } from '@/platform/database';
import { useNotes } from '@/state/useNotes';
import { launch } from '@/storage/launch/launch';
import { aPage, noteData } from '@/testing/notes';
import { goTo, holdAppState } from './comeAndGo';

// Nothing hops on the stand-in for Reanimated.
jest.mock('@/ui/motion/hopClock', () => ({ useHopClock: () => {} }));

const tags = () => useNotes.getState().data.pages.trip?.tags ?? [];

/** The notes as the next start finds them. */
async function onDisk() {
  const { state, db } = await launch({
    databases,
    legacyStore: { get: async () => null, set: async () => {}, keys: async () => [] },
  });
  await db.close();
  return state?.data.pages.trip?.tags;
}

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
  await waitFor(async () => expect(await onDisk()).toEqual(['Fam']));
  await goTo('active');
  expect(tags()).toEqual([]);
  expect(screen.getByLabelText('Add a tag').props.value).toBe('Fam');
});
