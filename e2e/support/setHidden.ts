import type { Page } from '@playwright/test';

/** What a browser tells when its window is covered by another one, or seen again. */
export const setHidden = (page: Page, hidden: boolean) =>
  page.evaluate((isHidden) => {
    // Seen again, the page tells the truth by itself, also while it is closed.
    if (isHidden) {
      Object.defineProperty(document, 'visibilityState', { value: 'hidden', configurable: true });
    } else {
      Reflect.deleteProperty(document, 'visibilityState');
    }
    document.dispatchEvent(new Event('visibilitychange'));
  }, hidden);
