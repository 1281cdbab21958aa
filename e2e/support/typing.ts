import { expect, type Locator, type Page } from '@playwright/test';

/** Types with an input method: the composed text changes with each step, and `taken` replaces it in the end. */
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

/** Pastes a text as copied from a web page: as plain text and as HTML. */
export const paste = (field: Locator, words: string) =>
  field.evaluate((element, pasted) => {
    const clipboardData = new DataTransfer();
    clipboardData.setData('text/plain', pasted);
    clipboardData.setData('text/html', '<h1>No</h1>');
    element.dispatchEvent(new ClipboardEvent('paste', { clipboardData, cancelable: true }));
  }, words);

/** Types at the moment when the next field gets the focus, as a fast typist does on a slow machine. */
export const typeOnFocus = (page: Page, words: string) =>
  page.evaluate((typed) => {
    const type = () => {
      for (const key of typed) {
        document.activeElement?.dispatchEvent(new KeyboardEvent('keydown', { key, bubbles: true }));
        document.execCommand('insertText', false, key);
      }
    };
    // After all other listeners of the event.
    document.addEventListener('focusin', () => queueMicrotask(type), { once: true });
  }, words);

/**
 * Closes the new note that the application opens on an empty Today. Closing it removes it, because it is empty.
 */
export async function putNoteAway(page: Page): Promise<void> {
  await expect(page.getByRole('textbox', { name: 'Note text' })).toBeFocused();
  await page.keyboard.press('Escape');
  await expect(page.getByRole('button', { name: 'Start typing' })).toBeVisible();
  // Until the buttons around the note are gone.
  await expect(page.getByRole('button', { name: 'Add block' })).toHaveCount(1);
}
