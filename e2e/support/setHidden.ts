import type { Page } from '@playwright/test';

/** Simulates that the browser's window is hidden by another one, or visible again. */
export const setHidden = (page: Page, hidden: boolean) =>
  page.evaluate((isHidden) => {
    // Remove the fake value, so that the real one is right again, also when the page is closed.
    if (isHidden) {
      Object.defineProperty(document, 'visibilityState', { value: 'hidden', configurable: true });
    } else {
      Reflect.deleteProperty(document, 'visibilityState');
    }
    document.dispatchEvent(new Event('visibilitychange'));
  }, hidden);
