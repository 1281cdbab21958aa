import { fireEvent } from '@testing-library/react-native';
import { act, renderRouter, screen } from 'expo-router/testing-library';
import { ShareIntentModule } from 'expo-share-intent';
import { useNotes } from '@/state/useNotes';

const subscribed = { remove: () => {} };
/** What the phone calls when something arrives. */
const phone = { followLink: (_event: { url: string }) => {}, share: (_event: object) => {} };

// The router's stand-in for this package hears of no link.
Object.assign(jest.requireMock('expo-linking'), {
  addEventListener: (_name: string, listener: typeof phone.followLink) => {
    phone.followLink = listener;
    return subscribed;
  },
});
jest.mock('expo-share-intent', () => ({ ShareIntentModule: { getShareIntent: async () => '' } }));
Object.assign(ShareIntentModule as object, {
  addListener: (_name: string, listener: typeof phone.share) => {
    phone.share = listener;
    return subscribed;
  },
});

const textsOf = () => JSON.stringify(Object.values(useNotes.getState().data.blocks));

it('takes links and shared texts as a phone hands them over', async () => {
  await renderRouter('./src/app');
  await screen.findByTestId('application');
  await act(async () => phone.followLink({ url: 'vellumary:///?add=text&text=Milk' }));
  await screen.findByText('Added to Today');
  expect(textsOf()).toContain('Milk');

  const text = 'Plum pie https://example.com/pie';
  await act(async () => phone.share({ value: { type: 'text', text, meta: { title: null } } }));
  await fireEvent.press(await screen.findByRole('button', { name: 'Add' }));
  expect(textsOf()).toContain(text);
});
