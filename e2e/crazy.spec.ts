import { aChecklist, aNote, noteData } from '@/testing/notes';
import { momentIn } from '../scripts/lib/application';
import { CALM, CRAZY } from './support/settings';
import { expect, test } from './support/test';
import { putNoteAway } from './support/typing';

const shopping = aNote('a', {
  dayKey: '2027-01-31',
  title: 'Shopping',
  segments: [aChecklist('l', ['Milk', 'Bread'])],
});
const TODAY = { now: '2027-01-31T10:00', notes: noteData([shopping]) } as const;

test('Crazy Style asks before it turns on, counts ticks and days, and restores Reduce Motion when it turns off', async ({
  open,
}) => {
  const page = await open({
    ...TODAY,
    route: '/settings',
    settings: { ...CALM, reduceMotion: true },
  });
  const theSwitch = page.getByRole('switch', { name: 'Crazy Style' });
  await theSwitch.click();
  await page.getByRole('button', { name: 'No, keep it calm' }).click();
  await expect(theSwitch).not.toBeChecked();
  await theSwitch.click();
  await page.getByRole('button', { name: 'YES, GO CRAZY' }).click();
  await expect(theSwitch).toBeChecked();
  await expect(page.getByRole('switch', { name: 'Reduce Motion' })).not.toBeChecked();
  await expect(page.getByText('0/18')).toBeVisible();

  await page.getByRole('button', { name: 'Done' }).click();
  await expect(page.getByRole('button', { name: 'Streak, 1 day' })).toBeVisible();
  await page.getByRole('checkbox', { name: 'Milk' }).click();
  await expect(page.getByRole('button', { name: 'Coin jar, 1 today' })).toBeVisible();
  await page.clock.runFor(5000);

  // The next day, in an application that stayed open.
  await page.clock.fastForward('14:10:00');
  await expect(page.getByRole('button', { name: 'Streak, 2 days' })).toBeVisible();
  await expect(page.getByRole('button', { name: 'Coin jar, 0 today' })).toBeVisible();

  await page.getByRole('button', { name: 'Settings' }).click();
  // A tick counts up to three times, at random.
  await expect(page.getByText(/^[1-3]\/18$/)).toBeVisible();
  await theSwitch.click();
  await page.getByRole('button', { name: 'Keep the Chaos' }).click();
  await expect(theSwitch).toBeChecked();
  await theSwitch.click();
  await page.getByRole('button', { name: 'Turn Off' }).click();
  await expect(page.getByRole('switch', { name: 'Reduce Motion' })).toBeChecked();
  await page.getByRole('button', { name: 'Done' }).click();
  await expect(page.getByRole('button', { name: 'Settings' })).toBeVisible();
  await expect(page.getByRole('button', { name: /Streak|Coin jar/ })).toHaveCount(0);
});

test('Crazy Style counts down to midnight, but not while the user writes', async ({ open }) => {
  const page = await open({
    now: '2027-01-31T23:30',
    settings: CRAZY,
  });
  await putNoteAway(page);
  await expect(page.getByRole('button', { name: 'Streak, 1 day' })).toBeVisible();
  const newDay = page.getByText('NEW DAY!');
  await page.clock.pauseAt(momentIn('2027-01-31T23:59:52'));
  await page.clock.runFor(4000);
  const seconds = page.locator('[aria-live=polite]').filter({ hasText: /^[1-5]$/ });
  await expect(seconds).toBeVisible();
  await page.getByRole('button', { name: 'Start typing' }).click();
  await page.keyboard.type('Still here');
  await page.clock.runFor(6000);
  await expect(newDay).toBeHidden();
  await page.keyboard.press('Escape');
  await page.clock.runFor(10_000);
  await expect(newDay).toBeHidden();
});

test('the countdown to midnight disappears when the clock is set back', async ({ open }) => {
  const page = await open({ ...TODAY, now: '2027-01-31T23:30', settings: CRAZY });
  await expect(page.getByRole('button', { name: 'Streak, 1 day' })).toBeVisible();
  await page.clock.pauseAt(momentIn('2027-01-31T23:59:52'));
  await page.clock.runFor(3000);
  const seconds = page.locator('[aria-live=polite]').filter({ hasText: /^\d+$/ });
  await expect(seconds).toBeVisible();
  await page.clock.setSystemTime(momentIn('2027-01-31T16:00'));
  await page.clock.runFor(2000);
  await expect(seconds).toHaveCount(0);
});

test('the user can wear the theme of a gem as soon as they find it', async ({ open }) => {
  const page = await open({
    route: '/gallery?sheet=play',
    testers: true,
    settings: { ...CALM, gemsWon: ['opal'] },
  });
  await page.getByRole('button', { name: 'Celebrate opal' }).click();
  const vault = page.getByRole('alertdialog', { name: 'You found Aurora Opal' });
  await vault.getByRole('button', { name: 'Later' }).click();
  await expect(vault).toBeHidden();
  await page.getByRole('button', { name: 'Celebrate opal' }).click();
  await vault.getByRole('button', { name: 'Wear Aurora Opal now' }).click();
  await page.goto(new URL('/settings', page.url()).href);
  await expect(page.getByRole('button', { name: /^Theme.*Aurora Opal/s })).toBeVisible();
});

test('a party doesn’t change the colours when the device asks for reduced motion', async ({
  open,
}) => {
  const page = await open({ ...TODAY, settings: CRAZY });
  await page.emulateMedia({ reducedMotion: 'reduce' });
  await expect(page.getByRole('button', { name: 'Streak, 1 day' })).toBeVisible();
  const adding = page.getByRole('button', { name: 'Add block' });
  const before = await adding.innerHTML();
  await page.getByRole('checkbox', { name: 'Milk' }).click();
  await expect(page.getByText(/Unlocked: /)).toBeVisible();
  await page.clock.runFor(600);
  expect(await adding.innerHTML()).toBe(before);
});

test('the celebration of a finished list only animates transforms and opacity, and is removed afterwards', async ({
  open,
}) => {
  const page = await open({ ...TODAY, settings: CRAZY });
  await expect(page.getByRole('button', { name: 'Streak, 1 day' })).toBeVisible();
  /** The number of flying pieces, and their animated properties that need a new style or layout in each frame. */
  const flying = () =>
    page.evaluate(() => {
      const seen = [...document.querySelectorAll('[aria-hidden] *')].flatMap((piece) =>
        piece.getAnimations(),
      );
      const changes = seen.flatMap(({ effect }) =>
        effect instanceof KeyframeEffect ? effect.getKeyframes().flatMap(Object.keys) : [],
      );
      const free = ['transform', 'opacity', 'offset', 'computedOffset', 'easing', 'composite'];
      return {
        pieces: seen.length,
        costly: changes.filter((name) => !free.includes(name)),
      };
    });
  // Pause the clock, so that celebrations only begin and end in `runFor`.
  await page.clock.pauseAt(momentIn('2027-01-31T10:02'));
  const { pieces: before } = await flying();
  await page.getByRole('checkbox', { name: 'Milk' }).click();
  await page.getByRole('checkbox', { name: 'Bread' }).click();
  await page.clock.runFor(1000);
  await expect.poll(async () => (await flying()).pieces).toBeGreaterThan(before + 80);
  const { pieces, costly } = await flying();
  expect(costly).toEqual([]);
  expect(pieces).toBeLessThan(before + 120);
  await page.clock.runFor(10_000);
  await expect.poll(async () => (await flying()).pieces).toBeLessThanOrEqual(before);

  // Flying pieces disappear when the user begins to write.
  await page.getByRole('checkbox', { name: 'Milk' }).click();
  await page.clock.runFor(1000);
  await page.getByRole('checkbox', { name: 'Milk' }).click();
  await page.clock.runFor(1000);
  await expect.poll(async () => (await flying()).pieces).toBeGreaterThan(before + 80);
  await page.getByText('Bread', { exact: true }).click();
  await page.clock.runFor(100);
  await expect.poll(async () => (await flying()).pieces).toBeLessThanOrEqual(before);
});
