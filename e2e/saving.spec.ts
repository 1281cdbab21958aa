import { readFile } from 'node:fs/promises';
import { momentIn } from '../scripts/lib/application';
import { setHidden } from './support/setHidden';
import { expect, test } from './support/test';

test('a second window can take over the notes, with all that was typed in the first', async ({
  open,
}) => {
  const first = await open();
  await expect(first.getByRole('textbox', { name: 'Note text' })).toBeFocused();
  await first.keyboard.type('Half a sent');

  const second = await first.context().newPage();
  await second.goto(first.url());
  await expect(second.getByText('Vellumary is open in another window')).toBeVisible();
  await expect(second.getByTestId('launch')).toHaveCount(0);

  // While it is hidden, the second window keeps waiting, also when the first one reloads.
  await setHidden(second, true);
  await first.reload();
  await expect(first.getByText('Half a sent')).toBeVisible();
  await setHidden(second, false);

  // The user may have forgotten where the first window is, so the second one can take over the notes.
  await first.getByText('Half a sent').click();
  await first.keyboard.press('End');
  await first.keyboard.type('ence');
  await second.getByRole('button', { name: 'Use It Here' }).click();
  await expect(second.getByText('Half a sentence')).toBeVisible();
  await expect(first.getByText('Vellumary is open in another window')).toBeVisible();

  await second.close({ runBeforeUnload: true });
  await expect(first.getByText('Half a sentence')).toBeVisible();
});

test('a reload right after typing loses no text', async ({ open }) => {
  const page = await open();
  await expect(page.getByRole('textbox', { name: 'Note text' })).toBeFocused();
  await page.keyboard.type('Call the plumb');
  await page.reload();
  await expect(page.getByText('Call the plumb')).toBeVisible();
});

test('on a full disk, the application says so, offers a backup and saves the changes later', async ({
  open,
}) => {
  const page = await open({ now: '2026-03-02T09:00' });
  const { origin } = new URL(page.url());
  const browser = await page.context().newCDPSession(page);
  await browser.send('Storage.overrideQuotaForOrigin', { origin, quotaSize: 1 });

  await expect(page.getByRole('textbox', { name: 'Note text' })).toBeFocused();
  await page.keyboard.insertText('Too much. '.repeat(2000));
  await page.keyboard.press('Escape');
  const banner = page.getByRole('alert');
  await expect(banner).toContainText('couldn’t save your latest changes');

  const exporting = page.waitForEvent('download');
  await banner.getByRole('button', { name: 'Export Backup' }).click();
  const backup = await readFile(await (await exporting).path(), 'utf8');
  expect(JSON.parse(backup).blocks).toMatchObject([
    { segments: [{ text: expect.stringContaining('Too much.') }] },
  ]);

  // Stop the clock, since the application would also retry by itself.
  await page.clock.pauseAt(momentIn('2026-03-02T12:00'));
  await banner.getByRole('button', { name: 'Retry saving' }).click();
  const dialog = page.getByRole('alertdialog');
  await expect(dialog).toContainText('Still couldn’t save');
  await page.clock.runFor(1000);
  await expect(dialog.getByRole('button', { name: 'OK' })).toBeFocused();
  await page.keyboard.press('Escape');
  await page.clock.runFor(1000);
  await expect(dialog).toBeHidden();

  await browser.send('Storage.overrideQuotaForOrigin', { origin });
  await banner.getByRole('button', { name: 'Retry saving' }).click();
  await expect(banner).toBeHidden();
  await page.clock.resume();
  await page.reload();
  await expect(page.getByText('Too much.').first()).toBeVisible();
});

test('the application says at the start that the browser can’t store notes', async ({ open }) => {
  const page = await open();
  await page.addInitScript(() => {
    navigator.storage.getDirectory = () => Promise.reject(new Error('Not in a private window'));
    for (const storage of ['localStorage', 'sessionStorage']) {
      Object.defineProperty(window, storage, {
        get: () => {
          throw new DOMException('Not here either', 'SecurityError');
        },
      });
    }
  });
  await page.reload();
  await expect(page.getByText('This browser doesn’t let Vellumary keep notes')).toBeVisible();
  await expect(page.getByTestId('launch')).toHaveCount(0);
  await expect(page.getByTestId('application')).toBeHidden();
});

test('the notes open even if a download stalls', async ({ open }) => {
  const page = await open({ settings: { theme: 'terminal' }, now: '2027-03-01T09:00' });
  // The wording of the theme never arrives.
  const asked = page.waitForRequest(/plusVoices/);
  await page.route(/plusVoices/, () => {});
  await page.reload();
  await asked;
  await expect(async () => {
    await page.clock.runFor(5000);
    await expect(page.getByTestId('application')).toBeVisible({ timeout: 1000 });
  }).toPass();
});
