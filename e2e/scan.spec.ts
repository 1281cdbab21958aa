import type { Page } from '@playwright/test';
import { aNote, noteData } from '@/testing/notes';
import { expect, test } from './support/test';

/** The browser reads the letters by itself, which takes a slow machine a while. */
const READING_MS = 150_000;

const party = aNote('party', {
  title: 'Party',
  segments: [{ id: 'when', type: 'text', text: 'On Friday' }],
});

/** A photograph of a sheet of paper. */
async function photographOf(page: Page, lines: readonly string[]) {
  const base64 = await page.evaluate((words) => {
    const canvas = Object.assign(document.createElement('canvas'), { width: 420, height: 260 });
    const context = canvas.getContext('2d');
    if (!context) throw new Error('No canvas to draw on.');
    context.fillStyle = 'white';
    context.fillRect(0, 0, canvas.width, canvas.height);
    context.fillStyle = 'black';
    context.font = '40px sans-serif';
    for (const [row, line] of words.entries()) context.fillText(line, 40, 70 + row * 64);
    return canvas.toDataURL('image/png').split(',')[1] ?? '';
  }, lines);
  return { name: 'list.png', mimeType: 'image/png', buffer: Buffer.from(base64, 'base64') };
}

test('a photographed list becomes a checklist at the caret', async ({ open }) => {
  test.setTimeout(2 * READING_MS);
  const page = await open({ notes: noteData([party]), now: '2026-03-02T09:00' });
  const paper = await photographOf(page, ['Shopping', 'hot dogs', 'buns']);
  await page.getByText('On Friday').click();
  await page.getByRole('button', { name: 'More blocks' }).click();
  const chooser = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: 'Add Scan' }).click();
  await (await chooser).setFiles(paper);
  await expect(page.getByText('hot dogs')).toBeVisible({ timeout: READING_MS });
  await page.getByRole('button', { name: 'Done' }).click();
  await expect(page.getByRole('checkbox', { name: 'hot dogs' })).toBeVisible();
});

test('the text of a scanned PDF is recognised', async ({ open }) => {
  test.setTimeout(2 * READING_MS);
  const page = await open({ route: '/pages', settings: { onboarded: true } });
  const { buffer } = await photographOf(page, ['Shopping', 'hot dogs', 'buns']);
  const paper = await page.context().newPage();
  await paper.setContent(`<img src="data:image/png;base64,${buffer.toString('base64')}">`);
  const pdf = await paper.pdf();
  await paper.close();
  await page.getByRole('button', { name: 'Import a file, link or paper sheet' }).click();
  const chooser = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: /^A file/ }).click();
  await (await chooser).setFiles({ name: 'list.pdf', mimeType: 'application/pdf', buffer: pdf });
  await expect(page.getByText(/hot dogs.*buns/)).toBeVisible({ timeout: READING_MS });
});
