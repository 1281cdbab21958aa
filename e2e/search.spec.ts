import type { Page as Screen } from '@playwright/test';
import type { Segment } from '@/model/records';
import { aChecklist, aNote, aPage, noteData } from '@/testing/notes';
import { faultsOf } from './support/faultsOf';
import { setHidden } from './support/setHidden';
import { expect, test } from './support/test';

const NOW = '2027-01-31T11:30';
const MANY = 60;

const text = (id: string, lines: readonly string[]): Segment => ({
  id,
  type: 'text',
  text: lines.join('\n'),
});
const story = Array.from({ length: MANY }, (_, index) => `Line ${index} of a long story`);
const things = Array.from({ length: MANY }, (_, index) => `Thing ${index}`);

const notes = noteData(
  [
    ...story.map((line, index) =>
      aNote(`old${index}`, {
        dayKey: '2025-01-10',
        title: line,
        segments: [text(`t${index}`, [line])],
      }),
    ),
    aNote('letter', {
      dayKey: '2025-01-10',
      title: 'Letter',
      segments: [
        text('words', [...story, 'There we met Marguérite again', ...story, 'Fare 1.240,50 €']),
      ],
    }),
    aNote('shopping', {
      dayKey: '2027-01-31',
      saved: true,
      segments: [aChecklist('list', ['Mustard'])],
    }),
    aNote('packing', {
      pageId: 'trip',
      segments: [
        aChecklist('bag', things),
        { id: 'more', type: 'toggle', title: 'More', text: 'Musk' },
      ],
    }),
    aNote('secret', { pageId: 'safe', title: 'Muskets' }),
  ],
  [aPage('trip', { title: 'Trip' }), aPage('safe', { title: 'Safe', locked: true })],
);

const field = (screen: Screen) => screen.getByRole('searchbox', { name: 'Search Vellumary' });
/** Everything but the screens below the one in front, and the announcements for screen readers. */
const inFront = (screen: Screen) => screen.locator(':not([inert] *, [role="status"] *)');
const button = (screen: Screen, name: string | RegExp) =>
  screen.getByRole('button', { name }).and(inFront(screen));
const words = (screen: Screen, text: string) =>
  screen.getByText(text, { exact: true }).and(inFront(screen));
/** Waits until only the opened note shows the text: before that, the search results do, too. */
async function expectFound(screen: Screen, text: string): Promise<void> {
  await expect(words(screen, text)).toHaveCount(1);
  await expect(words(screen, text)).toBeInViewport();
}

test('searching for a part of a word opens its note, scrolled to the word', async ({ open }) => {
  const screen = await open({ now: NOW, notes, settings: { onboarded: true } });
  await button(screen, 'Search').click();
  await expect(field(screen)).toBeFocused();
  await screen.keyboard.type('uer');
  await button(screen, /There we met Marguérite again/).press('Enter');
  await expect(screen).toHaveURL(/\/day\/2025-01-10/);
  await expectFound(screen, 'uér');
  // The focus is on the found note.
  await expect(button(screen, 'Actions for Letter')).toBeFocused();

  await screen.goBack();
  await button(screen, 'Clear').click();
  await button(screen, 'Search for uer').click();
  await expect(field(screen)).toHaveValue('uer');
  await expect(words(screen, '1 note')).toBeVisible();
  await field(screen).press('Escape');
  await expect(field(screen)).toHaveValue('');
  await field(screen).press('Escape');
  await expect(screen).not.toHaveURL(/search/);
  await expect(button(screen, 'Search')).toBeFocused();
});

test('a search finds notes of Today and of pages, but none of a locked page', async ({ open }) => {
  const screen = await open({ now: NOW, notes, route: '/pages', settings: { onboarded: true } });
  await button(screen, 'Search').click();
  await field(screen).fill('mus');
  await expect(screen.getByText('1 note · 1 page')).toBeVisible();
  expect(await faultsOf(screen)).toEqual([]);
  await button(screen, 'Page: Trip. Musk').click();
  await expectFound(screen, 'Mus');
  await screen.goBack();

  await button(screen, 'Filter: Saved').click();
  await expect(button(screen, /^Page:/)).toHaveCount(0);
  await button(screen, /Mustard/).click();
  await expect(screen).toHaveURL(/\/(\?|$)/);
  await expectFound(screen, 'Mus');
});

test('going back from a search result returns to the results, and then to the tab before', async ({
  open,
}) => {
  const screen = await open({ now: NOW, notes, settings: { onboarded: true } });
  const tab = (name: string) => screen.getByRole('tab', { name });
  // In the tab that shows the note itself, and in another.
  for (const start of ['Today', 'Pages']) {
    await tab(start).click();
    await expect(screen.getByRole('heading', { name: start, exact: true })).toBeVisible();
    await button(screen, 'Search').click();
    await field(screen).and(inFront(screen)).fill('mus');
    await button(screen, 'Filter: Saved').click();
    await button(screen, /Mustard/).click();
    await expect(tab('Today')).toHaveAttribute('aria-selected', 'true');
    await expectFound(screen, 'Mus');

    await screen.goBack();
    await expect(tab(start)).toHaveAttribute('aria-selected', 'true');
    await expect(field(screen).and(inFront(screen))).toHaveValue('mus');
    await expect(button(screen, 'Filter: Saved')).toHaveAttribute('aria-pressed', 'true');
    // The query isn't in the address, because the browser's history would keep it after "Clear".
    await expect(screen).toHaveURL(/search/);
    await expect(screen).not.toHaveURL(/mus/);
    await screen.goBack();
    await expect(field(screen).and(inFront(screen))).toHaveCount(0);
    await expect(tab(start)).toHaveAttribute('aria-selected', 'true');
  }
});

test('a note found by searching can be edited, also if another tab shows it, too', async ({
  open,
}) => {
  const screen = await open({ now: NOW, notes, settings: { onboarded: true } });
  const written = screen.getByRole('textbox', { name: 'List item' }).and(inFront(screen));
  await button(screen, 'Search').click();
  await field(screen).fill('mustard');
  await button(screen, /Mustard/).click();
  await words(screen, 'Mustard').click();
  await expect(written.and(screen.locator(':focus'))).toHaveText('Mustard');
  await button(screen, 'Done').click();

  // After this, the page is open in two tabs.
  await button(screen, 'Search').click();
  await field(screen).fill('trip');
  await button(screen, /^Page: Trip/).click();
  await screen.getByRole('tab', { name: 'Pages' }).click();
  await button(screen, 'Trip').click();
  await screen.getByText('Thing 0', { exact: true }).and(inFront(screen)).click();
  await expect(written.and(screen.locator(':focus'))).toHaveText('Thing 0');
});

test('a page found by searching opens at its top, survives a reload, and closes after two hours', async ({
  open,
}) => {
  const screen = await open({ now: NOW, notes, settings: { onboarded: true } });
  await button(screen, 'Search').click();
  await field(screen).fill('trip');
  await button(screen, /^Page: Trip/).click();
  const title = screen.getByRole('textbox', { name: 'Page title' }).and(inFront(screen));
  await screen.clock.runFor(2000);
  await expect(title).toBeInViewport({ ratio: 1 });

  await button(screen, 'Page options').click();
  await expect(screen).toHaveURL(/page-options/);
  await screen.reload();
  await button(screen, 'Done').click();
  await expect(title).toHaveText('Trip');

  const tab = (name: string) => screen.getByRole('tab', { name });
  await tab('Saved').click();
  await tab('Today').click();
  await expect(title).toHaveText('Trip');
  await tab('Saved').click();
  await expect(screen.getByRole('heading', { name: 'Saved' })).toBeVisible();
  await screen.clock.fastForward('02:00:00');
  await tab('Today').click();
  const today = screen.getByRole('heading', { name: 'Today' });
  await expect(today).toBeVisible();

  await button(screen, 'Search').click();
  await setHidden(screen, true);
  await screen.clock.fastForward('20:00:00');
  await setHidden(screen, false);
  await expect(today).toHaveCount(1); // The day before is on its way out.
});

test('a search opens Saved for a saved note whose day was deleted', async ({ open }) => {
  const saved = story.map((line, index) =>
    aNote(`saved${index}`, {
      dayKey: `2026-01-${10 + (index % 20)}`,
      saved: true,
      segments: [text(`t${index}`, [line])],
    }),
  );
  const last = aNote('last', {
    dayKey: '2020-01-01',
    saved: true,
    standalone: true,
    segments: [text('kept', ['Keepsake'])],
  });
  const screen = await open({
    now: NOW,
    notes: noteData([...saved, last]),
    route: '/search',
    settings: { onboarded: true },
  });
  await field(screen).fill('psak');
  await button(screen, /Keepsake/).click();
  await expect(screen).toHaveURL(/saved$/);
  await expectFound(screen, 'psak');
});

test('the search shows and announces how many notes match, or that none do', async ({ open }) => {
  const screen = await open({ now: NOW, notes, route: '/search', settings: { onboarded: true } });
  await button(screen, 'Filter: Photos').click();
  await expect(screen.getByText('No photos yet')).toBeVisible();
  await button(screen, 'Filter: Photos').click();
  await expect(screen.getByText('Titles, words, times, amounts and places.')).toBeVisible();
  await field(screen).fill('́');
  await expect(screen.getByRole('heading', { name: /^Nothing matches/ })).toBeVisible();
  // Screen readers announce the result, with the number of matches.
  const told = screen.getByRole('status');
  await screen.clock.runFor(1000);
  await expect(told).toHaveText(/^Nothing matches/);
  await field(screen).fill('Marguérite');
  await expect(words(screen, '1 note')).toBeVisible();
  await screen.clock.runFor(1000);
  await expect(told).toHaveText('1 note');
  await field(screen).press('Enter');
  await expect(button(screen, /Marguérite/)).toBeFocused();
  // The same amount in another notation, as in a bank statement.
  await field(screen).fill('1240.50');
  await expect(button(screen, /Fare 1.240,50 €/)).toBeVisible();
  await field(screen).fill('never '.repeat(2000));
  await expect(screen.getByRole('heading', { name: /“never .*…”$/ })).toBeInViewport();
});

test('after opening many screens, the user can go back to each, though only a few stay rendered', async ({
  open,
}) => {
  const trip = Array.from({ length: 20 }, (_, index) =>
    aNote(`stop${index}`, { pageId: 'trip', title: `Stop ${index}` }),
  );
  const screen = await open({
    desk: true,
    now: NOW,
    notes: noteData(trip, [aPage('trip', { title: 'Trip' })]),
  });
  const column = screen.getByRole('main').and(inFront(screen));
  for (let turn = 0; turn < 5; turn += 1) {
    await screen.keyboard.press('Control+Alt+f');
    await field(screen).and(inFront(screen)).fill('trip');
    await button(screen, /Trip/).click();
    await expect(words(screen, 'Stop 1')).toBeVisible();
    await words(screen, 'Stop 19').scrollIntoViewIfNeeded();
  }
  // The other tabs, Today, and the last few screens.
  await screen.clock.runFor(2000);
  const screens = screen.getByRole('main', { includeHidden: true });
  await expect.poll(() => screens.count()).toBeLessThan(11);
  for (let turn = 0; turn < 4; turn += 1) {
    await screen.goBack();
    await expect(field(screen).and(inFront(screen))).toHaveValue('trip');
    await screen.goBack();
    await expect(words(screen, 'Stop 1')).toBeAttached();
    const top = await column.evaluate(({ scrollTop }) => scrollTop);
    if (turn < 3) expect(top).toBeGreaterThan(0);
  }
});

test('a note that was open is left when the search takes its keyboard', async ({ open }) => {
  const screen = await open({ now: NOW });
  await expect(screen.getByRole('textbox', { name: 'Note text' })).toBeFocused();
  await screen.keyboard.type('Buy milk, eggs and bread');
  await expect(screen.getByRole('toolbar', { name: 'Writing' })).toBeVisible();
  await button(screen, 'Search').click();
  await expect(field(screen)).toBeFocused();
  await screen.keyboard.type('egg');
  await expect(button(screen, /eggs/)).toBeVisible();
  await expect(screen.getByRole('toolbar', { name: 'Writing' })).toHaveCount(0);
  await expect(field(screen)).toHaveValue('egg');
});
