import type { Page } from '@playwright/test';
import { aChecklist, aNote, noteData } from '@/testing/notes';
import { faultsOf } from './support/faultsOf';
import { CRAZY } from './support/settings';
import { expect, test } from './support/test';
import { touchScreen } from './support/touchScreen';
import { putNoteAway } from './support/typing';

const TODAY = '2027-01-31';
const NOW = `${TODAY}T10:00`;
const ALL = { now: NOW, testers: true, route: '/settings/crazy-widgets' } as const;

const heading = (page: Page, name: RegExp) => page.getByRole('heading', { name });

/** Clicks twice before the next render, as two fingers do. */
const tapTwice = (page: Page, name: RegExp) =>
  page
    .getByRole('button', { name })
    .first()
    .evaluate((button: HTMLElement) => {
      button.click();
      button.click();
    });

test('the cards below the notes disappear while the user writes, without moving a note', async ({
  open,
}) => {
  const lists = [...'abcdef'].map((id) =>
    aNote(id, { dayKey: TODAY, title: `List ${id}`, segments: [aChecklist(`l${id}`, ['Milk'])] }),
  );
  const page = await open({ now: NOW, notes: noteData(lists), settings: CRAZY });
  const last = page.getByText('List f');
  const place = async () => (await last.boundingBox())?.y;
  await last.scrollIntoViewIfNeeded();
  await expect(heading(page, /GEODES/)).toBeAttached();
  // Scroll down so far that the list would move if the cards below it were gone.
  await last.evaluate((title) => {
    const column = title.closest('main, [role="main"]');
    if (column) column.scrollTop += title.getBoundingClientRect().top - 200;
  });
  await expect.poll(place).toBeCloseTo(200, -1);
  // Wait for the notes' layout animation.
  const rests = () =>
    last.evaluate(async (title) => {
      const at = title.getBoundingClientRect().y;
      for (let frame = 0; frame < 2; frame += 1) await new Promise(requestAnimationFrame);
      return title.getBoundingClientRect().y === at;
    });
  await expect.poll(rests).toBe(true);
  const before = await place();

  await last.click();
  await expect(page.getByRole('button', { name: 'Done' })).toBeVisible();
  await expect(heading(page, /GEODES/)).toHaveCount(0);
  expect(await place()).toBe(before);
  await page.getByRole('button', { name: 'Done' }).click();
  await expect(heading(page, /GEODES/)).toBeVisible();
  expect(await place()).toBe(before);
});

test('pulling Today down far swaps the card below the notes', async ({ open }) => {
  const page = await open({ now: NOW, settings: CRAZY });
  await putNoteAway(page);
  const geodes = heading(page, /GEODES/);
  await expect(geodes).toBeVisible();
  const touch = await touchScreen(page);
  const pull = async (distance: number) => {
    await touch('touchStart', { x: 200, y: 200 });
    for (let y = 220; y <= 200 + distance; y += 20) await touch('touchMove', { x: 200, y });
    await touch('touchEnd');
  };
  // The listener for pulls loads after the first screen, so the first pull may come too early.
  await expect(async () => {
    await pull(420);
    await expect(geodes).toHaveCount(0, { timeout: 500 });
  }).toPass();
  const dealt = page.getByRole('heading', { level: 2 });
  const before = await dealt.allTextContents();
  await pull(100);
  await expect(dealt).toHaveText(before);

  await page.keyboard.press('Control+Alt+Shift+1');
  await expect(dealt).not.toHaveText(before);
  await expect(page.getByRole('status').filter({ hasText: 'Another card' })).toBeAttached();
});

test('no card or game has accessibility faults', async ({ open }) => {
  const page = await open({ ...ALL, settings: CRAZY });
  await expect(heading(page, /RACE/)).toBeAttached();
  await page.setViewportSize({ width: 390, height: 3000 });
  expect(await faultsOf(page)).toEqual([]);
});

test('a geode gives one gem, which survives a reload during its celebration', async ({ open }) => {
  const page = await open({ ...ALL, route: '/gallery?sheet=play', settings: CRAZY });
  const cluster = page.getByRole('button', { name: 'Geode: cluster' });
  await cluster.waitFor();
  // The lowest draws of all: three small rocks that take one tap each, and the rarest gem.
  await page.evaluate(() => {
    Math.random = () => 0;
  });
  await cluster.click();
  for (const rock of ['1 of 3', '2 of 3', '3 of 3']) {
    await tapTwice(page, new RegExp(`Small geode ${rock}`));
  }
  const found = page.getByRole('alertdialog', { name: 'You found Royal Hot Dog' });
  await expect(found).toBeVisible();
  await page.reload();
  await expect(page.getByText('1/6 unlocked')).toBeVisible();
  await expect(page.getByText('1 cracked')).toBeVisible();
  await expect(page.getByTestId('launch')).toHaveCount(0);
  await page.clock.runFor(1000);
  await expect(found).toBeHidden();
});

test('a sticker can be peeled once a day, and its prize is saved at once', async ({ open }) => {
  const page = await open({ ...ALL, now: '2025-12-10T10:00', settings: CRAZY });
  await tapTwice(page, /Peel today/);
  await expect(page.getByRole('button', { name: 'prize: a gem' })).toBeVisible();
  await page.reload();
  await expect(page.getByText('Back tomorrow')).toBeVisible();
  await expect(page.getByText('1/6 unlocked')).toBeVisible();
});

test('the pet sulks after days without a visit, until the user pets it', async ({ open }) => {
  const crazyWidgets = { petSeen: '2027-01-28' } as never;
  const page = await open({ ...ALL, settings: { ...CRAZY, crazyWidgets } });
  await page.getByRole('button', { name: 'pet is sulking' }).click();
  await expect(page.getByRole('button', { name: 'pet is okay' })).toBeVisible();
  await page.reload();
  await expect(page.getByRole('button', { name: 'pet is okay' })).toBeVisible();
});

test('games measure time and hits, and save the best score', async ({ open }) => {
  const page = await open({ ...ALL, settings: CRAZY });
  // Pause the clock, so that the stopwatch only runs in `runFor`.
  await page.clock.pauseAt(new Date('2027-01-31T12:00:00Z'));
  const start = page.getByRole('button', { name: 'Start the stopwatch' });
  await start.click();
  await page.clock.runFor(1000);
  await expect(page.getByText(/^0\.9\d$/)).toBeVisible();
  // The user sets the device's clock.
  await page.clock.setSystemTime(new Date('2027-01-31T13:00:00Z'));
  await page.clock.runFor(9040);
  await expect(page.getByText('?.??')).toBeVisible();
  await page.getByRole('button', { name: 'Stop the stopwatch' }).click();
  await expect(page.getByText('10.04')).toBeVisible();
  await expect(page.getByText('Best: ±0.04s')).toBeVisible();

  // With keys, each hole has its digit.
  await page.getByRole('button', { name: 'Start whack-a-squiggle' }).press('Enter');
  const holes = page.getByRole('button', { name: /^(Squiggle! Whack it|Empty hole)$/ });
  await expect(holes.first()).toBeVisible();
  const labels = await holes.evaluateAll((all) => all.map((hole) => hole.ariaLabel));
  await page.keyboard.press(String(1 + labels.indexOf('Squiggle! Whack it')));
  await expect(page.getByText('20s · 1')).toBeVisible();
  await page.clock.runFor(20_000);
  await expect(page.getByText('1! AGAIN?')).toBeVisible();
  await expect(page.getByText('Best: 1')).toBeVisible();
});

test('screen readers announce the first headline of the newspaper, and none of the next ones', async ({
  open,
}) => {
  const page = await open({ ...ALL, settings: CRAZY });
  const headline = heading(page, /VELLUMARY TIMES/).locator('xpath=../following-sibling::*[2]');
  const spoken = page.locator('body > [role="status"]');
  const first = await headline.innerText();
  await expect(spoken).toHaveText(first);
  await page.clock.runFor(30_000);
  await expect(headline).not.toHaveText(first);
  await expect(spoken).toHaveText('');
  await expect(headline.locator('[aria-live]')).toHaveCount(0);
});
