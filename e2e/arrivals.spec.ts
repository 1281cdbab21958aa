import { aChecklist, aNote, aPage, aShare, noteData } from '@/testing/notes';
import { momentIn } from '../scripts/lib/application';
import { expect, test } from './support/test';

const DAY = '2027-01-31';
const shopping = aNote('shopping', {
  dayKey: DAY,
  title: 'Shopping',
  segments: [aChecklist('list', ['Oat milk', 'Bread'])],
});
const notes = noteData([shopping], [aPage('trip1', { title: 'Trip' })]);
const start = { notes, now: `${DAY}T10:00`, settings: { onboarded: true } };

test('a link ticks an item, and Undo unticks it', async ({ open }) => {
  const page = await open({ ...start, route: '/?tick=the+milk' });
  const milk = page.getByRole('checkbox', { name: 'Oat milk' });
  await expect(milk).toBeChecked();
  await page.getByRole('button', { name: 'Undo' }).click();
  await expect(milk).not.toBeChecked();
});

test('a link adds its text once, also when the browser reloads it', async ({ open }) => {
  const settings = { onboarded: true };
  const page = await open({ settings, route: '/?add=text&text=Call+the+plumber' });
  await expect(page.getByRole('button', { name: 'Undo' })).toBeVisible();
  await page.reload();
  await expect(page.getByText('Call the plumber')).toBeVisible();
  await expect(page.getByTestId('launch')).toHaveCount(0);
  await expect(page.getByText('Call the plumber')).toHaveCount(1);

  const trip = await open({ notes, settings, route: '/?add=text&page=trip1&text=Passport' });
  await expect(trip.getByText('Passport')).toBeVisible();
  for (const _ of ['once', 'twice']) {
    await trip.reload();
    await expect(trip.getByTestId('launch')).toHaveCount(0);
    await expect(trip.getByText('Passport')).toHaveCount(1);
  }
});

test('a link whose page can’t take its text adds that to Today', async ({ open }) => {
  const shared = aShare({ mine: false, role: 'view' });
  const read = noteData([shopping], [aPage('read', { title: 'Read', shared })]);
  for (const pageId of ['gone', 'read']) {
    const route = `/?add=text&page=${pageId}&text=Passport`;
    const page = await open({ ...start, notes: read, route });
    await expect(page.getByRole('main').getByText('Passport')).toBeVisible();
    await expect(page.getByText('Oat milk')).toBeVisible();
    await expect(page.getByTestId('application').getByText('Added to Today instead')).toBeVisible();
  }
});

test('links open pages and days, and an unknown link opens Today', async ({ open }) => {
  const page = await open({ ...start, route: '/?add=text&page=trip1&text=Passport' });
  await expect(page.getByText('Passport')).toBeVisible();
  await expect(page).toHaveURL(/page\/trip1/);
  const follow = (link: string) => page.goto(new URL(link, page.url()).href);
  await follow('/?go=day&day=2027-01-20');
  await expect(page).toHaveURL(/day\/2027-01-20/);
  await follow('/?open=page&page=constructor');
  const gone = 'That page isn’t on this device any more';
  await expect(page.getByTestId('application').getByText(gone)).toBeVisible();
  await follow('/nowhere?add=everything');
  await expect(page.getByText('Oat milk')).toBeVisible();
});

test('the user edits a link that another application shares, and adds it to Today', async ({
  open,
}) => {
  const url = encodeURIComponent('https://www.example.com/pie');
  const page = await open({
    ...start,
    route: `/share?text=${url}&url=${url}&pageTitle=Plum+pie&text=again`,
  });
  await expect(page.getByRole('group', { name: 'Link: Plum pie' })).toContainText('example.com');
  await page.getByRole('textbox', { name: 'Note title' }).fill('For Sunday');
  await page.getByRole('textbox', { name: 'Note text' }).fill('Needs plums');
  await page.getByRole('button', { name: 'Add' }).click();
  await expect(page.getByText('For Sunday')).toBeVisible();
  await expect(page.getByText('Needs plums')).toBeVisible();
});

test('a new note opens when the user returns after hours, but not after a short absence', async ({
  open,
}) => {
  // They were away for hours.
  const settings = { onboarded: true, leftAt: momentIn(`${DAY}T05:00`).getTime() };
  const page = await open({ ...start, settings });
  await expect(page.getByRole('textbox', { name: 'Note text' })).toBeFocused();
  await page.keyboard.type('Plant the beans');
  await page.getByRole('button', { name: 'Done' }).click();

  // After a short absence, no new note opens.
  await page.reload();
  await expect(page.getByText('Plant the beans')).toBeVisible();
  await page.clock.runFor(1000);
  await expect(page.getByRole('textbox')).toHaveCount(0);
});
