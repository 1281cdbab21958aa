import type { Page } from '@playwright/test';
import { expect, test } from './support/test';

const text = (page: Page) => page.getByRole('textbox', { name: 'Note text' });

/** Opens the application with a first note begun in it. */
async function beginNote(open: () => Promise<Page>): Promise<Page> {
  const page = await open();
  await page.getByRole('button', { name: 'Start typing' }).click();
  await expect(text(page)).toBeFocused();
  return page;
}

/** Composes as an input method does: letters that change until one of the offers is taken. */
async function compose(page: Page, steps: readonly string[], taken: string): Promise<void> {
  const keyboard = await page.context().newCDPSession(page);
  for (const step of steps) {
    const end = step.length;
    await keyboard.send('Input.imeSetComposition', {
      text: step,
      selectionStart: end,
      selectionEnd: end,
    });
  }
  await keyboard.send('Input.insertText', { text: taken });
}

test('a note is written, ticked, and found again as it was', async ({ open }) => {
  const page = await beginNote(open);
  await page.keyboard.type('Shopping');
  await page.keyboard.press('Enter');
  await page.keyboard.type('[] Milk');
  await page.keyboard.press('Enter');
  await page.keyboard.type('Bread');
  await page.keyboard.press('Escape');

  const milk = page.getByRole('checkbox', { name: 'Milk' });
  await milk.click();
  await expect(milk).toBeChecked();
  await page.waitForTimeout(600);
  await page.reload();
  await expect(page.getByText('Shopping', { exact: true })).toBeVisible();
  await expect(milk).toBeChecked();
  await expect(page.getByRole('checkbox', { name: 'Bread' })).not.toBeChecked();
});

test('input methods compose inside and after other text', async ({ open }) => {
  const page = await beginNote(open);
  await page.keyboard.type('to **');
  await compose(page, ['に', 'にほ', 'にほん'], '日本');
  await page.keyboard.type('** ');
  await compose(page, ['´'], 'é');
  await compose(page, ['ㅎ', '하', '한'], '한');
  await expect(text(page)).toHaveText('to 日本 é한');
});
