import type { Page } from '@playwright/test';
import { aNote, aPage, aText, noteData } from '@/testing/notes';
import { faultsOf } from './support/faultsOf';
import { choose, type Picture, picture } from './support/picture';
import { expect, test } from './support/test';

const NOW = '2026-03-02T09:00';
const walk = aNote('walk', { title: 'Walk', segments: [aText('a', 'Out'), aText('b', 'Home')] });

/** The EXIF data of a camera that was held upright: the image is rotated by 90 degrees. */
const HELD_UPRIGHT = Buffer.from(
  'ffe100224578696600004d4d002a00000008000101120003000000010006000000000000',
  'hex',
);

/** Pastes a file, or drops it, as if it came from another application. */
const hand = (page: Page, how: 'paste' | 'drop', on: string, { name, mimeType, buffer }: Picture) =>
  page.getByText(on, { exact: true }).evaluate(
    (element, file) => {
      const data = new DataTransfer();
      const bytes = Uint8Array.from(atob(file.base64), (char) => char.charCodeAt(0));
      data.items.add(new File([bytes], file.name, { type: file.mimeType }));
      const rest = { bubbles: true, cancelable: true };
      element.dispatchEvent(
        file.how === 'paste'
          ? new ClipboardEvent('paste', { clipboardData: data, ...rest })
          : new DragEvent('drop', { dataTransfer: data, ...rest }),
      );
    },
    { how, name, mimeType, base64: buffer.toString('base64') },
  );

const photos = (page: Page) => page.getByRole('button', { name: /^Photo/ });

test('a photo is inserted at the caret, and is still there after a reload', async ({ open }) => {
  const page = await open({ now: NOW, notes: noteData([walk]) });
  await page.getByText('Out', { exact: true }).click();
  await page.getByRole('button', { name: 'More blocks' }).click();
  await choose(page, 'Add Photo', await picture(page, 2000, 1000, HELD_UPRIGHT));
  await expect(page.getByRole('textbox', { name: 'Photo caption' })).toBeFocused();
  await page.keyboard.type('The mill');
  await page.getByRole('button', { name: 'Remove photo' }).click();
  await expect(photos(page)).toHaveCount(0);
  await page.keyboard.press('Control+Z');
  await expect(photos(page)).toHaveCount(1);
  await page.keyboard.press('Escape');
  await expect(page.getByRole('textbox')).toHaveCount(0);

  await page.reload();
  const photo = page.getByRole('button', { name: 'Photo: The mill' });
  await expect(photo).toBeVisible();
  expect(await faultsOf(page)).toEqual([]);
  const { x, y, width, height } = (await photo.boundingBox()) ?? {
    x: 0,
    y: 0,
    width: 0,
    height: 0,
  };
  expect([width, height]).toEqual([170, 340]);
  const words = await page.getByText(/^(Out|The mill|Home)$/).allTextContents();
  expect(words).toEqual(['Out', 'The mill', 'Home']);

  await page.mouse.click(x + width / 2, y + height / 2);
  await expect(page.getByRole('dialog', { name: 'Photo: The mill' })).toBeVisible();
  expect(await faultsOf(page)).toEqual([]);
  await page.getByRole('button', { name: 'Close photo' }).click();
  await expect(page.getByRole('dialog')).toBeHidden();
});

test('choosing a file that isn’t an image shows a message, and adds nothing to the note', async ({
  open,
}) => {
  const page = await open({ now: NOW, notes: noteData([walk]) });
  await page.getByText('Out', { exact: true }).click();
  await page.getByRole('button', { name: 'More blocks' }).click();
  const words = { ...(await picture(page, 1, 1)), buffer: Buffer.from('No picture') };
  await choose(page, 'Add Photo', words);
  await expect(page.getByText('This picture couldn’t be read. Save it as a JPEG')).toBeVisible();
  await page.getByRole('button', { name: 'OK' }).click();
  await page.keyboard.press('Escape');
  await expect(page.getByRole('textbox', { name: 'Note text' }).first()).toBeFocused();
  await expect(photos(page)).toHaveCount(0);
});

test('photos can be pasted into a note and dropped on one', async ({ open }) => {
  const page = await open({ now: NOW, notes: noteData([walk]) });
  // Background jobs start once the first screen is idle.
  await page.clock.runFor(2000);
  await hand(page, 'drop', 'Home', await picture(page, 30, 20));
  await expect(photos(page)).toHaveCount(1);
  await page.getByText('Out', { exact: true }).click();
  await hand(page, 'paste', 'Out', await picture(page, 30, 20));
  await expect(page.getByRole('textbox', { name: 'Photo caption' }).first()).toBeFocused();
  await expect(photos(page)).toHaveCount(2);
});

test('two unreadable photos show one message, and the third photo is still added', async ({
  open,
}) => {
  const page = await open({ now: NOW, notes: noteData([walk]) });
  await page.clock.runFor(2000);
  const unknown = { name: 'IMG_2.HEIC', mimeType: '', buffer: Buffer.from('ftypheic') };
  await hand(page, 'drop', 'Home', unknown);
  await hand(page, 'drop', 'Home', unknown);
  await hand(page, 'drop', 'Home', await picture(page, 30, 20));
  await expect(photos(page)).toHaveCount(1);
  await page.getByRole('button', { name: 'OK' }).click();
  await expect(page.getByRole('alertdialog')).toBeHidden();
});

test('dropping a PDF on a note says that only photos can be dropped', async ({ open }) => {
  const page = await open({ now: NOW, notes: noteData([walk]), desk: true });
  await page.clock.runFor(2000);
  const plan = { name: 'plan.pdf', mimeType: 'application/pdf', buffer: Buffer.from('%PDF') };
  await hand(page, 'drop', 'Home', plan);
  await expect(page.getByRole('alertdialog')).toContainText('Only photos can be dropped on a note');
});

test('the user chooses a cover photo for a page', async ({ open }) => {
  const notes = noteData([], [aPage('lake', { title: 'At the lake' })]);
  const page = await open({ now: NOW, notes, route: '/page/lake' });
  await page.getByRole('button', { name: 'Page options' }).click();
  await choose(page, 'Cover Photo Choose', await picture(page, 300, 200));
  await expect(page.getByRole('button', { name: 'Remove Cover Photo' })).toBeVisible();
  await page.goBack();
  await expect(page.getByRole('img', { name: 'Cover photo' })).toBeVisible();
});
