import { expect, test } from './support/test';
import { putNoteAway } from './support/typing';

test('playful toasts wait until the user has stopped writing, the last toast is gone and no sheet is open', async ({
  open,
}) => {
  const page = await open({ now: '2026-12-20T09:00', settings: { onboarded: true } });
  await putNoteAway(page);
  const toast = (words: string) => page.getByTestId('application').getByText(words);
  const holiday = toast('The Christmas theme is here for 6 days, in Settings › Theme');
  await expect(holiday).toBeVisible();
  const begun = toast('And so it begins ✏️');
  const hello = toast('Hi back 👋');

  const start = page.getByRole('button', { name: 'Start typing' });
  await start.click();
  await page.keyboard.press('Escape');
  await start.click();
  await page.keyboard.type('Hello!');
  await page.clock.runFor(10_000);
  await expect(holiday).toBeHidden();
  await expect(begun).toBeHidden();

  await page.keyboard.press('Escape');
  await expect(begun).toBeVisible();
  await expect(hello).toBeHidden();
  await page.getByRole('button', { name: 'Settings' }).click();
  await expect(page).toHaveTitle('Settings · Vellumary');
  await page.clock.runFor(5000);
  await expect(begun).toBeHidden();
  await expect(hello).toBeHidden();
  await page.keyboard.press('Escape');
  await expect(hello).toBeVisible();
});

test('the seasonal mix applies a holiday’s theme, and says so once, after the user has stopped writing', async ({
  open,
}) => {
  const page = await open({ now: '2026-12-20T09:00', settings: { randomTheme: 'seasonal' } });
  await expect(page.getByRole('textbox', { name: 'Note text' })).toBeFocused();
  await page.keyboard.type('Ring Anna ab');
  const notice = page.getByRole('alertdialog', { name: /^Christmas is here/ });
  for (const letter of 'out the cake') {
    await page.clock.runFor(500);
    await page.keyboard.type(letter);
  }
  await expect(page.getByRole('textbox', { name: 'Note text' })).toHaveText(
    'Ring Anna about the cake',
  );
  await expect(notice).toBeHidden();
  await page.keyboard.press('Escape');
  await expect(notice).toContainText('the Christmas theme (until 25 December)');
  await notice.getByRole('button', { name: 'OK' }).click();
  await page.reload();
  await page.getByRole('button', { name: 'Settings' }).click();
  await expect(page.getByRole('button', { name: /Theme Mix: Seasonal Christmas$/ })).toBeVisible();
});
