import type { Page } from '@playwright/test';

type Watched = { shown: number[] };

/** Notes for every such event how long what it set off took to be on screen. */
export const watchEvents = (page: Page, type: 'keydown' | 'click') =>
  page.evaluate((watched) => {
    const shown: number[] = [];
    Object.assign(window, { shown });
    const frame = new MessageChannel();
    let began = 0;
    frame.port1.onmessage = () => shown.push(performance.now() - began);
    const begin = () => {
      began = performance.now();
      // A message sent before a frame is drawn arrives right after it.
      requestAnimationFrame(() => frame.port2.postMessage(null));
    };
    window.addEventListener(watched, begin, { capture: true });
  }, type);

/**
 * The usual one of the times noted since the last call. A browser tells them in tenths of a millisecond, so
 * the middle half together says more than the one in the middle.
 */
export const usualTime = (page: Page) =>
  page.evaluate(() => {
    const times = (window as unknown as Watched).shown.splice(0).sort((a, b) => a - b);
    const middle = times.slice(Math.floor(times.length / 4), Math.ceil((3 * times.length) / 4));
    return middle.reduce((sum, time) => sum + time, 0) / middle.length;
  });
