import { aChecklist, aNote, noteData } from '@/testing/notes';
import { expect, test } from './support/test';

const notes = noteData([aNote('call', { title: 'Call' })]);
const start = { now: '2026-03-02T10:20', notes, desk: true };

test('keyboard shortcuts open every tab, the search, the settings, new notes and new pages', async ({
  open,
}) => {
  const page = await open(start);
  const { keyboard } = page;
  const tab = (name: string) => page.getByRole('tab', { name });
  await expect(tab('Today')).toHaveAttribute('aria-selected', 'true');
  for (const [key, name] of [
    ['2', 'Pages'],
    ['3', 'Calendar'],
    ['4', 'Saved'],
  ] as const) {
    await keyboard.press(`Control+Alt+${key}`);
    await expect(tab(name)).toHaveAttribute('aria-selected', 'true');
    // Screen readers announce the new screen.
    await expect(page.getByRole('main', { name })).toBeFocused();
  }
  // The browser's own keys stay the browser's.
  await keyboard.press('Control+1');
  await expect(tab('Saved')).toHaveAttribute('aria-selected', 'true');

  await keyboard.press('Control+Alt+n');
  await expect(page.getByRole('textbox', { name: 'Note text' })).toBeFocused();
  await keyboard.type('Ask Ana');
  // Where notes are written already, the next one takes every letter.
  await keyboard.press('Control+Alt+n');
  await keyboard.type('Ask Ben');
  await expect(page.getByText('Ask Ana')).toBeVisible();
  await expect(page.getByRole('textbox', { name: 'Note text' })).toHaveText('Ask Ben');
  // Pressed by habit while writing, the keys for saving and underlining open nothing of the browser's.
  const isLeftToBrowser = (key: string) =>
    page.evaluate((pressed) => {
      const options = { key: pressed, ctrlKey: true, bubbles: true, cancelable: true };
      return document.activeElement?.dispatchEvent(new KeyboardEvent('keydown', options));
    }, key);
  expect([await isLeftToBrowser('s'), await isLeftToBrowser('u')]).toEqual([false, false]);
  expect(await isLeftToBrowser('f')).toBe(true);

  await keyboard.press('Control+Alt+Shift+n');
  await expect(page.getByRole('textbox', { name: 'Page title' })).toBeFocused();
  await keyboard.type('Ghent');
  await keyboard.press('Control+Alt+2');
  await expect(page.getByRole('button', { name: 'Ghent' })).toBeVisible();

  await keyboard.press('Control+Alt+f');
  await expect(page).toHaveURL(/search$/);
  await keyboard.press('Control+Alt+,');
  await expect(page).toHaveURL(/settings$/);
  await page.getByRole('button', { name: /^Help/ }).press('Enter');
  await expect(page.getByText('Ctrl + Alt + Shift + N')).toBeVisible();
  await keyboard.press('Control+Alt+1');
  await expect(tab('Today')).toHaveAttribute('aria-selected', 'true');
});

test('the keyboard scrolls a page that nothing was pressed on yet', async ({ open }) => {
  const items = Array.from({ length: 60 }, (_, place) => `Rule ${place}`);
  const rules = aNote('rules', { segments: [aChecklist('list', items)] });
  const page = await open({ ...start, notes: noteData([rules]) });
  await expect(page.getByText('Rule 0', { exact: true })).toBeInViewport();
  await page.keyboard.press('End');
  await expect(page.getByText('Rule 59')).toBeInViewport();
});
