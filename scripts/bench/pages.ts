import type { Locator, Page as Screen } from '@playwright/test';
import { folderPatch } from '@/model/pages/folders';
import { addPage, insertPageBlock, makePage } from '@/model/pages/pages';
import type { NoteData } from '@/model/records';
import { newPhone, openApplication } from '../lib/application.ts';
import { rowsFor } from '../lib/compare.ts';
import { openSites } from './browser.ts';
import { watchEvents } from './shownAfter.ts';
import { manyNotes } from './storage.ts';
import { typeKeys } from './typing.ts';

const PAGES = 500;

/** Pages with two notes each, some in folders and all with a tag, the last of them edited last. */
function manyPages(): NoteData {
  const notes = Object.values(manyNotes(2 * PAGES).blocks);
  let data = manyNotes(10_000);
  for (let index = 0; index < PAGES; index += 1) {
    const at = Date.now() - (PAGES - index) * 60_000;
    const folders = folderPatch(index % 5 === 0 ? [`Folder ${index % 4}`] : []);
    const page = { ...makePage(`List ${index}`, at), ...folders, tags: [`tag ${index % 6}`] };
    data = addPage(data, page);
    for (const note of notes.splice(0, 2)) {
      data = insertPageBlock(data, page.id, { ...note, updatedAt: at }, undefined, at);
    }
  }
  return data;
}

/** Presses a control, and answers with the time until that list is on screen before all others. */
const pressUntilFirst = (control: Locator, first: string) =>
  control.evaluate(
    (element, title) =>
      new Promise<number>((resolve) => {
        const frame = new MessageChannel();
        const began = performance.now();
        frame.port1.onmessage = () => resolve(performance.now() - began);
        const look = () => {
          const label = document.querySelector('[role=button][aria-label^="List "]')?.ariaLabel;
          // A message sent before a frame is drawn arrives right after it.
          if (label?.split('.')[0] === title) frame.port2.postMessage(null);
          else requestAnimationFrame(look);
        };
        (element as HTMLElement).click();
        requestAnimationFrame(look);
      }),
    first,
  );

const tabOf = (screen: Screen) => screen.getByRole('tab', { name: 'Pages', exact: true });

async function openTab(screen: Screen, address: string): Promise<number> {
  await screen.goto(address);
  await tabOf(screen).waitFor();
  await screen.waitForTimeout(1000); // The start itself is over by then.
  return pressUntilFirst(tabOf(screen), 'List 499');
}

/** Sorts by name, and back again. */
async function sort(screen: Screen): Promise<number> {
  await tabOf(screen).click();
  const choose = async (name: string, first: string) => {
    await screen.getByRole('button', { name: /^Sort/ }).click();
    await screen.waitForTimeout(400);
    return pressUntilFirst(screen.getByRole('menuitem', { name }), first);
  };
  const took = await choose('A–Z', 'List 0');
  return took + (await choose('Edited', 'List 499'));
}

/** The Pages tab with 500 pages among 10,000 notes, against as many plain rows and a bare input. */
async function prepare() {
  const { ours: served, peer: bare, browser, close } = await openSites();
  const ours = await openApplication(await newPhone(browser), {
    ...served,
    notes: manyPages(),
    settings: { onboarded: true, pagesShowFiled: true },
  });
  const peer = await (await newPhone(browser)).newPage();
  const input = await (await newPhone(browser)).newPage();
  await input.goto(bare.address);
  await peer.goto(`${bare.address}/pages`);
  await input.getByRole('textbox').focus();
  await watchEvents(input, 'keydown');

  const search = async () => {
    await tabOf(ours).click();
    await ours.getByRole('searchbox').fill('');
    await watchEvents(ours, 'keydown');
    return typeKeys(ours);
  };
  return { bare, input, ours, peer, search, served, close };
}

export const pageRows = rowsFor(prepare, {
  'Open the Pages tab with 500 pages, against as many plain rows': ({
    bare,
    ours,
    peer,
    served,
  }) => ({
    ours: () => openTab(ours, served.address),
    peer: () => openTab(peer, `${bare.address}/pages`),
    pairs: 7,
  }),
  'Sort 500 pages, against as many plain rows': ({ ours, peer }) => ({
    ours: () => sort(ours),
    peer: () => sort(peer),
  }),
  'See a typed character in the search of 500 pages, against a bare text input': ({
    input,
    search,
  }) => ({ ours: search, peer: () => typeKeys(input) }),
});
