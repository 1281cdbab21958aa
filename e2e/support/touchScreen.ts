import type { Page } from '@playwright/test';

type Finger = { readonly x: number; readonly y: number; readonly id?: number };

/** Returns a function that sends a touch event, with the position of each finger that is on the screen after it. */
export async function touchScreen(page: Page) {
  const session = await page.context().newCDPSession(page);
  return (type: 'touchStart' | 'touchMove' | 'touchEnd', ...touchPoints: Finger[]) =>
    session.send('Input.dispatchTouchEvent', { type, touchPoints });
}
