import type { Page } from '@playwright/test';
import { PLAY_UNLOCK_MS } from '@/model/game/playTime';
import { gameAt } from '@/testing/gameAt';
import { faultsOf } from './support/faultsOf';
import { CALM, CRAZY } from './support/settings';
import { expect, test } from './support/test';
import { putNoteAway } from './support/typing';

const NOW = '2027-01-31T10:00';

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name });
const goTo = (page: Page, place: string) => button(page, `Go to ${place}`).click();

test('a new player chops twigs, makes a crown and wears it', async ({ open }) => {
  const page = await open({ now: NOW, settings: CRAZY });
  await putNoteAway(page);
  await button(page, 'Go to Wiggle Wood').scrollIntoViewIfNeeded();
  await goTo(page, 'Wiggle Wood');
  await expect(async () => {
    await button(page, /Twigs tree/).click({ timeout: 500 });
    await expect(button(page, /^Twigs, ([3-9]|\d\d) in the bag/)).toBeVisible({ timeout: 100 });
  }).toPass();
  await button(page, 'Back to the map').click();

  await goTo(page, 'The Forge');
  await button(page, /^Twig crown/).click();
  for (const left of [3, 2, 1]) await button(page, new RegExp(`Anvil.* ${left} strike`)).click();
  await expect(page.getByText('Made a twig crown 👑 and put it on')).toBeVisible();
  await expect(button(page, 'Sir Vuvazeruvud, wearing a twig crown')).toBeVisible();
  await button(page, 'Back to the map').click();

  // After a key press the focus moves into the opened place.
  await button(page, 'Go to Home').press('Enter');
  await expect(button(page, 'Back to the map')).toBeFocused();
  await button(page, 'Twig crown, wearing').click();
  await expect(button(page, 'Twig crown')).toHaveAttribute('aria-pressed', 'false');
  expect(await faultsOf(page)).toEqual([]);
  await button(page, 'Back to the map').press('Enter');
  await expect(button(page, 'Go to Home')).toBeFocused();
});

test('the player buys and plants seeds, and sees which level a closed place needs', async ({
  open,
}) => {
  const wiggleton = gameAt({ mining: 40, fishing: 20 }, { coins: 5, actions: 20, nextEventAt: 40 });
  const page = await open({ now: NOW, settings: { ...CRAZY, wiggleton } });
  await putNoteAway(page);
  await button(page, 'Go to Odds & Bobs').scrollIntoViewIfNeeded();
  await goTo(page, 'Odds & Bobs');
  await button(page, 'Buy Potato seeds for 4 coins').click();
  await expect(page.getByText('Bought potato seeds 🥔')).toBeVisible();
  await expect(button(page, 'Buy Potato seeds for 4 coins')).toBeDisabled();
  await button(page, 'Back to the map').click();

  await goTo(page, 'The Farm');
  await button(page, 'Empty plot. Tap to plant').first().click();
  await expect(button(page, /^Potato, 0% grown/)).toBeVisible();
  await button(page, 'Back to the map').click();

  await page.getByRole('tab', { name: 'Spooky Woods' }).click();
  await expect(button(page, 'Go to Creaky Grove, needs Woodcutting 45')).toBeVisible();
});

test('after an hour of play, the game stays on Today without Crazy Style', async ({ open }) => {
  const played = gameAt({}, { playMs: PLAY_UNLOCK_MS });
  const page = await open({
    now: NOW,
    route: '/settings',
    settings: { ...CALM, wiggleton: played },
  });
  await page.getByRole('switch', { name: /Sir Vuvazeruvud on Today/ }).click();
  await page.goto(new URL('/', page.url()).href);
  await putNoteAway(page);
  await expect(button(page, 'Go to Wiggle Wood')).toBeVisible();
});
