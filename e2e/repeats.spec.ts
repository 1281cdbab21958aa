import type { Page } from '@playwright/test';
import { aChecklist, aNote, aPage, noteData } from '@/testing/notes';
import { momentIn } from '../scripts/lib/application';
import { expect, test } from './support/test';

// A Saturday.
const TODAY = '2026-01-31';
const water = aNote('water', {
  dayKey: TODAY,
  title: 'Water',
  segments: [aChecklist('plants', ['✓ Roses'])],
});
const letter = aNote('letter', {
  dayKey: TODAY,
  title: 'Letter',
  segments: [{ id: 'words', type: 'text', text: 'Dear Ana' }],
});

const titled = (page: Page, title: string) => page.getByRole('heading', { name: title });

async function openSchedule(page: Page): Promise<void> {
  await page.getByRole('button', { name: 'Actions for Water' }).press('Enter');
  await page.getByRole('menuitem', { name: 'More actions' }).click();
  await page.getByRole('button', { name: 'Repeat on other days…' }).click();
  await page.clock.runFor(1000);
}

test('a repeating note is added once to the next day, and doesn’t return after the user deletes it', async ({
  open,
}) => {
  const page = await open({ notes: noteData([water, letter]), now: `${TODAY}T23:50` });
  await page.getByRole('button', { name: 'Actions for Water' }).press('Enter');
  await page.getByRole('menuitem', { name: 'Repeat on other days…' }).click();
  await page.clock.runFor(1000);
  await expect(page.getByRole('radio', { checked: true })).toHaveCount(0);
  await page.getByRole('checkbox', { name: 'Sunday' }).click();
  await expect(page.getByRole('checkbox', { name: 'Sunday' })).toBeChecked();
  await expect(page.getByText('Every other Sun')).toBeVisible();
  await page.getByRole('radio', { name: 'Every day' }).click();
  await expect(page.getByTestId('application').getByText('Scheduled: every day')).toBeVisible();
  await expect(page.getByText('EVERYDAY')).toHaveCount(1);

  // The user writes in a note at midnight.
  await page.getByText('Dear Ana').click();
  await page.clock.fastForward('15:00');
  await page.keyboard.type('!');
  await expect(titled(page, 'Water')).toHaveCount(1);
  await page.keyboard.press('Escape');
  await page.clock.runFor(1000);
  await expect(page.getByText(/Sunday,? 1 February 2026/)).toBeVisible();
  await expect(titled(page, 'Water')).toHaveCount(1);
  await expect(page.getByRole('checkbox', { name: 'Roses' })).not.toBeChecked();

  await page.clock.runFor(1000);
  await page.reload();
  await expect(titled(page, 'Water')).toHaveCount(1);
  await page.getByRole('button', { name: 'Actions for Water' }).press('Enter');
  await page.getByRole('menuitem', { name: 'Delete' }).click();
  await expect(titled(page, 'Water')).toHaveCount(0);
  await page.clock.runFor(1000);
  await page.reload();
  await expect(page.getByRole('heading', { name: 'Today' })).toBeVisible();
  await expect(titled(page, 'Water')).toHaveCount(0);
});

test('choosing the repeat of a note again updates its later copies', async ({ open }) => {
  const schedule = {
    id: 's',
    title: 'Water',
    segments: [aChecklist('plants', ['Roses', 'Tulips'])],
    days: [0, 1, 2, 3, 4, 5, 6],
    createdAt: 1,
  };
  const page = await open({
    notes: noteData([{ ...water, scheduleId: 's' }]),
    settings: { schedules: [schedule], openToTyping: false },
    now: `${TODAY}T20:00`,
  });
  await openSchedule(page);
  await expect(page.getByText(/Changed this note\?/)).toBeVisible();
  await page.getByRole('radio', { name: 'Every day', checked: true }).click();
  await page.clock.runFor(1000);
  await page.clock.setSystemTime(momentIn('2026-02-01T09:00'));
  await page.reload();
  await expect(page.getByRole('checkbox', { name: 'Roses' })).not.toBeChecked();
  await expect(page.getByText('Tulips')).toHaveCount(0);
});

test('a monthly note still waits in the calendar if the application wasn’t opened on its day', async ({
  open,
}) => {
  const segments = [aChecklist('bills', ['Pay the rent'])];
  const rent = { id: 's', title: 'Bills', segments, days: [], createdAt: 1 } as const;
  const schedules = [{ ...rent, every: 'month', start: '2025-12-31' }] as const;
  const settings = { schedules, openToTyping: false };
  const page = await open({ notes: noteData([letter]), settings, now: '2026-01-30T20:00' });
  await page.clock.runFor(1000);
  await page.clock.setSystemTime(momentIn('2026-02-01T09:00'));
  await page.reload();
  await page.getByRole('tab', { name: 'Calendar' }).click();
  await expect(page.getByRole('checkbox', { name: 'Tick off Pay the rent' })).toBeVisible();
});

test('a repeating note that was moved to a page can be stopped there', async ({ open }) => {
  const schedule = { id: 's', title: 'Water', segments: [], days: [], createdAt: 1 } as const;
  const notes = noteData(
    [{ ...water, pageId: 'garden', scheduleId: 's' }],
    [aPage('garden', { title: 'Garden' })],
  );
  const settings = { schedules: [{ ...schedule, every: 'month', start: '2025-12-30' }] } as const;
  const page = await open({ notes, settings, now: `${TODAY}T09:00`, route: '/page/garden' });
  await openSchedule(page);
  await expect(page.getByText('Monthly on the 30th')).toBeVisible();
  await expect(page.getByText(/Set on 30 December/)).toBeVisible();
  await page.getByRole('button', { name: 'Stop scheduling' }).click();
  await expect(page.getByTestId('application').getByText('No longer scheduled')).toBeVisible();
  await expect(page.getByText('MONTHLY')).toHaveCount(0);
});
