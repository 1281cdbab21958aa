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

/** The middle one of the times noted since the last call. */
export const middleTime = (page: Page) =>
  page.evaluate(() => {
    const times = (window as unknown as Watched).shown.splice(0).sort((a, b) => a - b);
    return times[Math.floor(times.length / 2)] ?? Number.NaN;
  });
