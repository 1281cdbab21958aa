import type { BrowserContext } from '@playwright/test';

/**
 * Makes the machine seem so many times faster to the application, or slower below 1. A slow machine
 * has less of the processor. On a fast one more is done while time passes, so time passes slower.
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

/** Runs in the page, before anything of the application does. */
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
