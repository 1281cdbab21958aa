import { expect, type Locator, type Page } from '@playwright/test';

/** Composes as an input method does: letters that change until one of its offers is taken. */
export async function compose(page: Page, steps: readonly string[], taken: string): Promise<void> {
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

/** Pastes as from a page, which offers its text in more than one form. */
export const paste = (field: Locator, words: string) =>
  field.evaluate((element, pasted) => {
    const clipboardData = new DataTransfer();
    clipboardData.setData('text/plain', pasted);
    clipboardData.setData('text/html', '<h1>No</h1>');
    element.dispatchEvent(new ClipboardEvent('paste', { clipboardData, cancelable: true }));
  }, words);

/** Types in the very moment in which the next field gets the focus, as a fast hand does on a slow machine. */
export const typeOnFocus = (page: Page, words: string) =>
  page.evaluate((typed) => {
    const type = () => {
      for (const key of typed) {
        document.activeElement?.dispatchEvent(new KeyboardEvent('keydown', { key, bubbles: true }));
        document.execCommand('insertText', false, key);
      }
    };
    // First all is done that goes with the focus.
    document.addEventListener('focusin', () => queueMicrotask(type), { once: true });
  }, words);

/**
 * Who finds nothing on Today finds a new note open there. Somebody who has come for something else puts it
 * away, and it is gone.
 */
export async function putNoteAway(page: Page): Promise<void> {
  await expect(page.getByRole('textbox', { name: 'Note text' })).toBeFocused();
  await page.keyboard.press('Escape');
  await expect(page.getByRole('button', { name: 'Start typing' })).toBeVisible();
  // Those around the note leave with it.
  await expect(page.getByRole('button', { name: 'Add block' })).toHaveCount(1);
}
