import type { BrowserContext } from '@playwright/test';

/**
 * Simulates a machine that is `speed` times as fast. Below 1 it throttles the processor. Above 1 it slows down timers,
 * animations and the clock instead, so that the application gets more done in the same time.
 */
export async function pretendSpeed(phone: BrowserContext, speed: number): Promise<void> {
  if (speed < 1) {
    phone.on('page', async (page) => {
      const browser = await phone.newCDPSession(page);
      await browser.send('Emulation.setCPUThrottlingRate', { rate: 1 / speed });
    });
  } else if (speed > 1) {
    phone.on('page', async (page) => {
      const browser = await phone.newCDPSession(page);
      await browser.send('Animation.enable');
      await browser.send('Animation.setPlaybackRate', { playbackRate: 1 / speed });
    });
    await phone.addInitScript(slowTime, speed);
  }
}

/** Runs in the page, before the application's code. */
function slowTime(times: number): void {
  for (const name of ['setTimeout', 'setInterval'] as const) {
    const start = window[name];
    const startLater = (run: TimerHandler, ms = 0, ...rest: unknown[]) =>
      start(run, ms * times, ...rest);
    Object.assign(window, { [name]: startLater });
  }
  const passed = performance.now.bind(performance);
  performance.now = () => passed() / times;
}
