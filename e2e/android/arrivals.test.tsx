import { writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { cleanup, fireEvent, waitFor } from '@testing-library/react-native';
import { act, renderRouter, screen } from 'expo-router/testing-library';
import { addUrl, openPageUrl } from '@/model/arrivals/appLinks';
import type { IncomingShare } from '@/platform/incomingShares/types';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { aNote, aPage, noteData } from '@/testing/notes';
import { PHONE_FOLDER } from './folder';

const subscribed = { remove: () => {} };
/** The listeners that the phone calls when something arrives. */
const phone = {
  followLink: (_event: { url: string }) => {},
  tellOfArrival: () => {},
  /** The link that opened the screen. */
  link: null as string | null,
};

// The router's own mock of this package never gets a link.
Object.assign(jest.requireMock('expo-linking'), {
  addEventListener: (_name: string, listener: typeof phone.followLink) => {
    phone.followLink = listener;
    return subscribed;
  },
  getInitialURL: async () => phone.link,
});

/** Texts and files from other applications, which wait until JavaScript takes them. */
const sent: IncomingShare[] = [];
const arrivals = {
  takeAll: () => sent.splice(0),
  forgetLink: () => {
    phone.link = null;
  },
  addListener: (_name: string, listener: () => void) => {
    phone.tellOfArrival = listener;
    return subscribed;
  },
};
Object.assign(globalThis.expo.modules, { VellumaryArrivals: arrivals });

const textsOf = () => JSON.stringify(Object.values(useNotes.getState().data.blocks));

it('adds the text of a link, and a long text that another application shares', async () => {
  await renderRouter('./src/app');
  await screen.findByTestId('application');
  await act(async () => phone.followLink({ url: 'vellumary:///?add=text&text=Milk' }));
  await screen.findByText('Added to Today');
  expect(textsOf()).toContain('Milk');

  // As long as an article.
  const text = `${'Plum pie with cream. '.repeat(1000)}https://example.com/plum%20pie`;
  sent.push({ text, title: null });
  await act(async () => phone.tellOfArrival());
  await fireEvent.press(await screen.findByRole('button', { name: 'Add' }));
  expect(textsOf()).toContain(`${text}"`);
});

it('shows every text that was shared before the application started, with the title of its web page', async () => {
  for (const name of ['pie', 'jam']) {
    sent.push({ text: `https://example.com/${name}`, title: `Plum ${name}` });
  }
  const router = await renderRouter('./src/app');
  for (const title of ['Plum jam', 'Plum pie']) {
    await screen.findByLabelText(`Link: ${title}`);
    await fireEvent.press(screen.getByRole('button', { name: 'Add' }));
  }
  await waitFor(() => expect(router.getPathname()).toBe('/'));
  for (const title of ['Plum jam', 'Plum pie']) expect(textsOf()).toContain(title);
});

it('follows a link once if it opens the screen again while JavaScript still runs', async () => {
  await renderRouter('./src/app');
  await screen.findByTestId('application');
  await cleanup();
  phone.link = 'vellumary:///?add=text&text=Eggs';
  await renderRouter('./src/app');
  await waitFor(() => expect(textsOf().includes('Eggs')).toBe(true));
  // As after an error, all views mount again on the same screen.
  await cleanup();
  await renderRouter('./src/app');
  await act(() => jest.advanceTimersByTimeAsync(1000));
  expect(textsOf().match(/Eggs/g)).toHaveLength(1);
});

it('opens a page once, however often its widget is tapped', async () => {
  const router = await renderRouter('./src/app');
  await screen.findByTestId('application');
  const data = noteData(
    [aNote('entry', { pageId: 'trip1', title: 'Packing' })],
    [aPage('trip1'), aPage('trip2', { title: 'Ideas' })],
  );
  await act(() => useNotes.setState({ data }));
  for (const id of ['trip1', 'trip1', 'trip2', 'trip2']) {
    await act(async () => phone.followLink({ url: openPageUrl(id) }));
    await act(() => jest.advanceTimersByTimeAsync(1000));
  }
  expect(router.getPathname()).toBe('/page/trip2');
  expect(JSON.stringify(router.getRouterState()).match(/"name":"page\//g)).toHaveLength(2);
});

/** As the phone's list of files calls them. */
const FILE = 'primary%3ADownload%2F4711';

/** Opens the screen for a file of another application. Its address doesn't contain its name, so that is passed, too. */
const fileFrom = (provider: string) => {
  const uri = encodeURIComponent(`content://${provider}/document/${FILE}`);
  return { initialUrl: `/import-open?uri=${uri}&name=packing.txt` };
};

it('creates a page from a file that another application shares', async () => {
  writeFileSync(join(PHONE_FOLDER, FILE), 'Packing\n[ ] Tent\n[x] Torch');
  const router = await renderRouter('./src/app', fileFrom('com.example.files'));
  await screen.findByText('Check the page');
  await screen.findByText('packing.txt');
  await fireEvent.press(await screen.findByRole('button', { name: 'Create' }));
  await waitFor(() => expect(textsOf()).toContain('Torch'));
  await waitFor(() => expect(router.getPathname()).toMatch(/^\/page\//));
});

it('opens none of its own files for a link from another application', async () => {
  const provider = 'com.vellumary.app.FileSystemFileProvider';
  const router = await renderRouter('./src/app', fileFrom(provider));
  await screen.findByText('Vellumary couldn’t read that file.');
  await fireEvent.press(screen.getByRole('button', { name: 'Cancel' }));
  await waitFor(() => expect(router.getPathname()).toBe('/'));
});

it('keeps shared texts and files that arrive while another one is open', async () => {
  const files = ['Packing', 'Shopping', 'Party'];
  for (const name of files) writeFileSync(join(PHONE_FOLDER, name), `${name}\n[ ] Tent\n[x] Torch`);
  const send = (...shares: IncomingShare[]) => {
    sent.push(...shares);
    return act(async () => phone.tellOfArrival());
  };
  const aFile = (name: string) => ({ file: `content://com.example/${name}`, name: `${name}.txt` });
  const press = async (name: string) => {
    await fireEvent.press(await screen.findByRole('button', { name }));
    await act(() => jest.advanceTimersByTimeAsync(1000));
  };

  const router = await renderRouter('./src/app');
  await screen.findByTestId('application');
  await send({ text: 'Dear all', title: 'A letter' }, aFile('Packing'));
  await fireEvent.changeText(await screen.findByLabelText('Title'), 'For the lake');
  await send(aFile('Shopping'), aFile('Party'));
  await screen.findByText('Party.txt');
  await press('Cancel');
  await screen.findByText('Shopping.txt');
  await press('Create');
  await screen.findByText('Packing.txt');
  await press('Create');
  const titles = Object.values(useNotes.getState().data.pages).map(({ title }) => title);
  expect(titles).toEqual(expect.arrayContaining(['Shopping', 'For the lake']));
  expect(titles).not.toContain('Party');
  await press('Add');
  expect(textsOf()).toMatch(/"A letter".*Dear all/);
  expect(router.getPathname()).toBe('/');
});

it('after the introduction, adds the texts of all links that came meanwhile, and opens the last page', async () => {
  const router = await renderRouter('./src/app');
  await screen.findByTestId('application');
  const data = noteData([], [aPage('trip1'), aPage('trip2')]);
  await act(() => useNotes.setState({ data }));
  await act(() => useUI.setState({ replayOnboarding: true }));
  const urls = ['vellumary:///?add=text&text=Milk', 'vellumary:///?add=text&text=Soap'];
  for (const url of [...urls, openPageUrl('trip1'), openPageUrl('trip2')]) {
    await act(async () => phone.followLink({ url }));
    await act(() => jest.advanceTimersByTimeAsync(1000));
  }
  expect(textsOf()).not.toContain('Milk');
  await act(() => useUI.setState({ replayOnboarding: false }));
  await waitFor(() => expect(router.getPathname()).toBe('/page/trip2'));
  expect(textsOf()).toMatch(/Milk.*Soap/);
});

it('opens a shared file or text again after a tap on a widget has closed it', async () => {
  writeFileSync(join(PHONE_FOLDER, 'Boat'), 'Boat\n[ ] Oars\n[x] Sail');
  await renderRouter('./src/app');
  await screen.findByTestId('application');
  const later = () => act(() => jest.advanceTimersByTimeAsync(1000));
  const tapWidget = async () => {
    await act(async () => phone.followLink({ url: 'vellumary:///' }));
    await act(async () => phone.followLink({ url: addUrl('text') }));
    await later();
    await fireEvent.press(await screen.findByRole('button', { name: 'Undo' }));
  };
  sent.push({ file: 'content://com.example/Boat', name: 'Boat.txt' });
  await act(async () => phone.tellOfArrival());
  await fireEvent.changeText(await screen.findByLabelText('Title'), 'Our boat');
  await tapWidget();
  await fireEvent.press(await screen.findByRole('button', { name: 'Create' }));
  await later();
  const titles = Object.values(useNotes.getState().data.pages).map(({ title }) => title);
  expect(titles).toContain('Our boat');

  sent.push({ text: 'Rope', title: null });
  await act(async () => phone.tellOfArrival());
  await fireEvent.changeText(await screen.findByLabelText('Note title'), 'For the mast');
  await tapWidget();
  await fireEvent.press(await screen.findByRole('button', { name: 'Add' }));
  expect(textsOf()).toMatch(/For the mast.*Rope/);
});
