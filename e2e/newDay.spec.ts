import type { Page } from '@playwright/test';
import { aChecklist, aNote, noteData } from '@/testing/notes';
import { momentIn } from '../scripts/lib/application';
import { setHidden } from './support/setHidden';
import { expect, test } from './support/test';

const EVENING = '2026-03-02';
const MORNING = '2026-03-03';

const dinner = aNote('dinner', {
  dayKey: EVENING,
  title: 'Dinner',
  segments: [{ id: 'menu', type: 'text', text: 'Soup' }],
});

/** A user who was away for hours finds a new note open. */
const settings = { leftAt: momentIn(`${EVENING}T12:00`).getTime() };

const field = (page: Page) => page.getByRole('textbox', { name: 'Note text' });

/** Waits until only the new day is visible, because the old one fades out first. */
async function seeNewDay(page: Page): Promise<void> {
  await expect(page.getByText(/Tuesday,? 3 March 2026/)).toBeVisible();
  await expect(page.getByRole('main')).toHaveCount(1);
}

/** A night passes in which no timer runs: a phone keeps the application as it is, and a laptop sleeps. */
async function sleep(page: Page): Promise<void> {
  // Wait until the last change is saved.
  await page.clock.runFor(1000);
  await page.clock.setSystemTime(momentIn(`${MORNING}T07:30`));
}

const nights: Record<string, (page: Page) => Promise<void>> = {
  'in a hidden window': async (page) => {
    await setHidden(page, true);
    await sleep(page);
    await setHidden(page, false);
  },
  'in an application that was closed': async (page) => {
    await sleep(page);
    await page.reload();
  },
  'in a visible window': async (page) => {
    await sleep(page);
    await page.clock.runFor('01:00');
  },
};

const begun = { 'an empty': '', 'a written': 'Sleep early' };

for (const [how, passNight] of Object.entries(nights)) {
  for (const [kind, words] of Object.entries(begun)) {
    test(`the first text of a day is saved on that day after ${kind} note was open overnight ${how}`, async ({
      open,
    }) => {
      const page = await open({ notes: noteData([dinner]), settings, now: `${EVENING}T21:00` });
      // A new note opens by itself.
      await expect(field(page)).toBeFocused();
      await page.keyboard.type(words);
      await passNight(page);
      await seeNewDay(page);
      await expect(field(page)).toBeFocused();
      await page.keyboard.type('Call the bank');
      await page.keyboard.press('Escape');
      await expect(page.getByText('Call the bank')).toBeVisible();
      await expect(page.getByRole('heading', { name: 'My Note' })).toHaveCount(1);

      await page.goto(new URL(`/day/${EVENING}`, page.url()).href);
      await expect(page.getByText('Soup')).toBeVisible();
      await expect(page.getByRole('heading', { name: 'My Note' })).toHaveCount(words ? 1 : 0);
    });
  }
}

test('a typed list becomes a checklist at the next start if the application was closed while the user wrote it', async ({
  open,
}) => {
  const page = await open({ now: `${MORNING}T07:30` });
  await field(page).fill('Call the bank at 3pm\nBuy bread\nMilk');
  await setHidden(page, true);
  await page.clock.runFor(1000);
  await page.reload();
  await expect(page.getByRole('checkbox')).toHaveCount(3);
  await expect(page.getByRole('img', { name: 'Reminder at 15:00' })).toBeVisible();
});

test('a note stays open when the user returns to the window after midnight', async ({ open }) => {
  const page = await open({ notes: noteData([dinner]), settings, now: `${EVENING}T23:59` });
  await field(page).fill('The train leaves at ');
  await setHidden(page, true);
  await page.clock.setSystemTime(momentIn(`${MORNING}T00:02`));
  await setHidden(page, false);
  await expect(page.getByRole('heading', { name: '2 March 2026' })).toBeVisible();
  await page.keyboard.type('noon');
  await expect(field(page)).toHaveText('The train leaves at noon');
});

test('a new day shows its repeating notes without looking empty first', async ({ open }) => {
  const segments = [aChecklist('plants', ['Roses'])];
  const water = { id: 's', title: 'Water', segments, days: [0, 1, 2, 3, 4, 5, 6], createdAt: 1 };
  const page = await open({
    notes: noteData([dinner]),
    settings: { schedules: [water] },
    now: `${EVENING}T23:59`,
  });
  await page.evaluate(() => {
    const seen = new MutationObserver(() => {
      if (/Start typing|A fresh page/.test(document.body.textContent ?? ''))
        document.title = 'Empty';
    });
    seen.observe(document.body, { subtree: true, childList: true });
  });
  await page.clock.runFor('01:01');
  await seeNewDay(page);
  await expect(page.getByRole('checkbox', { name: 'Roses' })).toBeVisible();
  await expect(page).not.toHaveTitle('Empty');
});
