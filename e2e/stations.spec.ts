import type { Locator, Page } from '@playwright/test';
import { PLAY_UNLOCK_MS } from '@/model/game/playTime';
import { gameAt } from '@/testing/gameAt';
import { aNote, noteData } from '@/testing/notes';
import { setHidden } from './support/setHidden';
import { CRAZY } from './support/settings';
import { expect, test } from './support/test';
import { putNoteAway } from './support/typing';

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name });

test('a pan burns the food that was put on it, also if the player has chosen another, and with Reduce Motion', async ({
  open,
}) => {
  const wiggleton = gameAt(
    { cooking: 20 },
    { bank: { sausage: 2, trout: 2 }, playMs: PLAY_UNLOCK_MS },
  );
  const page = await open({
    now: '2027-01-31T10:00',
    settings: { ...CRAZY, reduceMotion: true, squigOutside: true, wiggleton },
  });
  await putNoteAway(page);
  await button(page, 'Go to The Wobbly Inn').scrollIntoViewIfNeeded();
  await button(page, 'Go to The Wobbly Inn').click();
  await button(page, 'Cook Hot dog').dblclick();
  await expect(page.getByText(/^Too soon, still raw/)).toBeVisible();
  await button(page, 'Cook Hot dog').click();
  await button(page, 'Trout, 2').click();
  await expect(page.getByText(/^Burnt to a crisp/)).toBeVisible();
  await expect(button(page, 'Sausages, 1')).toBeVisible();
  await expect(button(page, 'Trout, 2')).toBeVisible();
  await expect(button(page, 'Cook Grilled trout')).toBeVisible();
});

test('fishing pauses while the window is hidden', async ({ open }) => {
  // On an empty Today, a new note would open whenever the window becomes visible again.
  const notes = noteData([aNote('call', { dayKey: '2027-01-31', title: 'Call' })]);
  const page = await open({ now: '2027-01-31T10:00', notes, settings: CRAZY });
  await button(page, 'Go to Loopy Lake').scrollIntoViewIfNeeded();
  await button(page, 'Go to Loopy Lake').click();
  await expect(button(page, /^Float on the water/)).toBeVisible();
  await setHidden(page, true);
  await page.clock.runFor(20_000);
  await expect(page.getByText(/^Wait for the float to dip/)).toBeVisible();
  await setHidden(page, false);
  await page.clock.runFor(5000);
  await expect(page.locator('body > [role="status"]')).toHaveText('Bite! Tap now');
  await page.clock.runFor(1500);
  await expect(page.getByText('It got away. Too slow!')).toBeVisible();
});

test('the player can’t work during an event, by keyboard either', async ({ open }) => {
  const wiggleton = gameAt({ woodcutting: 30 }, { actions: 14, nextEventAt: 15 });
  const page = await open({ now: '2027-01-31T10:00', settings: { ...CRAZY, wiggleton } });
  await putNoteAway(page);
  // With this number, the event is that he falls asleep.
  await page.evaluate(() => {
    Math.random = () => 0.999;
  });
  await button(page, 'Go to Wiggle Wood').scrollIntoViewIfNeeded();
  await button(page, 'Go to Wiggle Wood').click();
  await expect(button(page, /^Maple logs, /)).toBeInViewport({ ratio: 0.9 });
  const tree = button(page, /^Maple logs tree/);
  await expect(async () => {
    if (await tree.isVisible()) await tree.press('Enter', { timeout: 500 });
    await expect(button(page, /asleep/)).toBeVisible({ timeout: 100 });
  }).toPass();
  await expect(tree).toHaveCount(0);
  await button(page, /asleep/).press('Enter');
  await expect(page.getByText('He’s up! Back to work, Sir')).toBeVisible();
  await expect(tree).toBeVisible();
});

test('the focus moves to an event, and back to the work when the event is over', async ({
  open,
}) => {
  const notes = noteData([aNote('call', { dayKey: '2027-01-31', title: 'Call' })]);
  const wiggleton = gameAt({}, { actions: 14, nextEventAt: 15 });
  const page = await open({ now: '2027-01-31T10:00', notes, settings: { ...CRAZY, wiggleton } });
  await button(page, 'Go to Loopy Lake').press('Enter');
  await button(page, /^Float on the water/).waitFor();
  await page.clock.pauseAt('2027-01-31T11:00');
  // With this number, the event is the hot dog cart.
  await page.evaluate(() => {
    Math.random = () => 0.5;
  });
  await button(page, /^Float on the water/).press('Enter');
  await page.clock.runFor(600);
  await expect(button(page, 'The hot dog cart is rolling by!')).toBeFocused();
  await page.clock.runFor(8000);
  await expect(button(page, /^(Float on the water|Reeling in|Bite)/)).toBeFocused();
});

test('each tap counts once, also if an event appears under the finger', async ({ open }) => {
  const notes = noteData([aNote('call', { dayKey: '2027-01-31', title: 'Call' })]);
  const wiggleton = gameAt({}, { actions: 14, nextEventAt: 15 });
  const page = await open({ now: '2027-01-31T10:00', notes, settings: { ...CRAZY, wiggleton } });
  await button(page, 'Go to Pebble Pit').click();
  await button(page, 'Glint of ore. Hit it').waitFor();
  await page.clock.pauseAt('2027-01-31T11:00');
  const said = await page.evaluateHandle(() => {
    const words: string[] = [];
    const told = [...document.querySelectorAll('[aria-live]')].find((live) =>
      live.textContent?.includes('glint'),
    );
    const listen = new MutationObserver(() => words.push(told?.textContent ?? ''));
    if (told) listen.observe(told, { characterData: true, childList: true, subtree: true });
    return words;
  });

  for (const left of [2, 1]) {
    await button(page, 'Glint of ore. Hit it').tap();
    await expect(button(page, new RegExp(` rock, ${left} hits? left`))).toBeVisible();
  }
  // With this number, the event is the frog.
  await page.evaluate(() => {
    Math.random = () => 0.6;
  });
  await button(page, 'Glint of ore. Hit it').tap();
  await page.clock.runFor(600);
  await button(page, 'A frog would like a kiss').tap();
  await expect(button(page, 'A frog would like a kiss')).toHaveCount(0);
  // None of the taps has hit the bare rock. A screen reader presses it now, which only sends a click.
  await page.clock.runFor(3000);
  await button(page, / rock, 3 hits left/).dispatchEvent('click');
  await expect
    .poll(async () => (await said.jsonValue()).slice(-2))
    .toEqual(['Mwah! It was… just a frog 🐸', 'Clink. Aim for the glint ✨']);
  expect((await said.jsonValue()).filter((words) => words.startsWith('Clink'))).toHaveLength(1);
});

test('two taps before the next render make a thing only once', async ({ open }) => {
  const notes = noteData([aNote('call', { dayKey: '2027-01-31', title: 'Call' })]);
  const wiggleton = gameAt({}, { bank: { twig: 9 } });
  const page = await open({ now: '2027-01-31T10:00', notes, settings: { ...CRAZY, wiggleton } });
  await button(page, 'Go to The Forge').click();
  await button(page, /^Twig crown/).click();
  for (const left of ['3 strikes', '2 strikes', '1 strike']) {
    await button(page, new RegExp(`^Anvil.* ${left}$`)).evaluate((anvil: HTMLElement) => {
      anvil.click();
      anvil.click();
    });
  }
  await expect(page.getByText('Made a twig crown 👑 and put it on')).toBeVisible();
  await button(page, /^Twig crown/).click();
  await expect(page.getByText('6/3')).toBeVisible();
});

/** Fells trees until the event comes that the game chooses for this random number. Pauses the clock. */
async function chopUntil(page: Page, event: Locator, random: number): Promise<void> {
  await button(page, 'Go to Wiggle Wood').click();
  const tree = button(page, /^Twigs tree/);
  await tree.waitFor();
  await page.clock.pauseAt('2027-01-31T11:00');
  await page.evaluate((number) => {
    Math.random = () => number;
  }, random);
  await expect(async () => {
    if (await tree.isVisible()) await tree.press('Enter', { timeout: 500 });
    await page.clock.runFor(600);
    await expect(event.first()).toBeVisible({ timeout: 100 });
  }).toPass();
}

test('an event that the player can’t see takes nothing from them, and waits', async ({ open }) => {
  const notes = noteData([aNote('call', { dayKey: '2027-01-31', title: 'Call' })]);
  const wiggleton = gameAt({}, { actions: 14, nextEventAt: 15, bank: { twig: 5 } });
  const page = await open({ now: '2027-01-31T10:00', notes, settings: { ...CRAZY, wiggleton } });
  const squirrel = button(page, /^A squirrel nicked your logs/);
  // With this number, the event is the squirrel, which keeps two logs if it isn't caught.
  await chopUntil(page, squirrel, 0.2);
  await setHidden(page, true);
  await page.clock.runFor(60_000);
  await setHidden(page, false);
  await squirrel.press('Enter');
  await expect(page.getByText(/^Caught it! It dropped your logs/)).toBeVisible();
});

test('two stars caught at the same moment both count', async ({ open }) => {
  const notes = noteData([aNote('call', { dayKey: '2027-01-31', title: 'Call' })]);
  const wiggleton = gameAt({}, { actions: 14, nextEventAt: 15 });
  const page = await open({ now: '2027-01-31T10:00', notes, settings: { ...CRAZY, wiggleton } });
  const stars = button(page, /^Falling star/);
  // With this number, the event is the meteor shower.
  await chopUntil(page, stars, 0.3);
  await expect(stars).toHaveCount(5);
  await page.clock.runFor(1000);
  await stars.evaluateAll(([first, second]) => {
    for (const star of [first, second]) if (star instanceof HTMLElement) star.click();
  });
  await page.clock.runFor(5000);
  await expect(page.getByText('Caught 2 falling stars 💫')).toBeVisible();
});
