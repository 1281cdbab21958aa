import type { Page } from '@playwright/test';
import { aNote, noteData } from '@/testing/notes';
import { faultsOf } from './support/faultsOf';
import { expect, test } from './support/test';

const DAY = '2027-01-31';
const TITLES = [
  'Don’t forget the thing.',
  'Notes are for today.',
  'Pages are for keeps.',
  'Just type.',
  'Keep it in view.',
  'Just ask.',
  'Make it yours.',
  'Yours, and safe.',
];

const introduction = (page: Page) => page.getByRole('dialog', { name: 'Welcome to Vellumary' });
const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();
const backup = (page: Page) => page.getByRole('switch', { name: 'Back up every week' });
const firstNote = (page: Page) => page.getByRole('textbox', { name: 'Note text' });

test('a new user goes through the introduction, and their choices are saved', async ({ open }) => {
  const page = await open({ isNew: true, now: `${DAY}T10:00` });
  for (const [index, title] of TITLES.entries()) {
    const heading = page.getByRole('heading', { name: title });
    await expect(heading).toBeInViewport({ ratio: 1 });
    await expect(page.getByRole('img', { name: `Step ${index + 1} of 8` })).toBeVisible();
    expect(await faultsOf(page)).toEqual([]);
    if (title === 'Make it yours.') {
      await press(page, 'Purrfect. Tap to wear it');
      await press(page, 'Purrfect, on. Tap to see it light');
      await expect(page.getByRole('button', { name: /^Purrfect, on.*dark$/ })).toBeVisible();
    }
    if (index < 7) await press(page, index === 0 ? 'Get started' : 'Continue');
  }
  await backup(page).click();
  await press(page, 'Back');
  await expect(page.getByRole('heading', { name: 'Make it yours.' })).toBeInViewport();
  await page.keyboard.press('ArrowRight');
  await expect(backup(page)).toBeChecked();
  await press(page, 'Start writing');
  await expect(firstNote(page)).toBeFocused();
  await page.keyboard.type('Plant the beans');
  await press(page, 'Done');
  await expect(introduction(page)).toHaveCount(0);
  await expect(page.getByText('Plant the beans')).toBeVisible();

  await press(page, 'Settings');
  await page.getByRole('button', { name: /^Help/ }).click();
  await press(page, 'Replay the introduction');
  await press(page, 'Get started');
  await page.keyboard.press('ArrowLeft');
  await expect(page.getByRole('button', { name: 'Skip the introduction' })).toHaveCount(0);
  await page.keyboard.press('Enter');
  for (const name of Array<string>(6).fill('Continue')) await press(page, name);
  await expect(backup(page)).toBeChecked();
  await press(page, 'Skip the introduction');
  await expect(introduction(page)).toHaveCount(0);
  await expect(page.getByText('Plant the beans')).toBeVisible();
  await expect(firstNote(page)).toHaveCount(0);
});

test('the Return key leads through the introduction to the first note', async ({ open }) => {
  const page = await open({ isNew: true, now: `${DAY}T10:00` });
  for (let step = 1; step <= 8; step += 1) {
    await expect(page.getByRole('img', { name: `Step ${step} of 8` })).toBeVisible();
    await page.keyboard.press('Enter');
  }
  await expect(firstNote(page)).toBeFocused();
});

test('skipping the introduction opens the first note, or adds the text of a link', async ({
  open,
}) => {
  const page = await open({ isNew: true, now: `${DAY}T10:00` });
  await press(page, 'Get started');
  await press(page, 'Skip the introduction');
  await page.keyboard.type('Plant the beans');
  await expect(firstNote(page)).toHaveText('Plant the beans');

  const linked = await open({
    isNew: true,
    now: `${DAY}T10:00`,
    route: '/?add=text&text=Call+Ada',
  });
  await press(linked, 'Get started');
  await linked.clock.runFor(1000);
  await expect(linked.getByText('Call Ada')).toHaveCount(0);
  await press(linked, 'Skip the introduction');
  await expect(linked.getByText('Call Ada')).toBeVisible();
  await expect(firstNote(linked)).toHaveCount(0);
});

test('users who already have notes neither see nor download the introduction', async ({ open }) => {
  const notes = noteData([aNote('milk', { dayKey: DAY, title: 'Buy milk' })]);
  const page = await open({ notes, now: `${DAY}T10:00`, settings: { onboarded: false } });
  await expect(page.getByText('Buy milk')).toBeVisible();
  await page.clock.runFor(2000);
  await expect(introduction(page)).toHaveCount(0);
  const files = await page.evaluate(() =>
    performance.getEntriesByType('resource').map(({ name }) => name),
  );
  expect(files.filter((file) => file.includes('Introduction'))).toEqual([]);
});
