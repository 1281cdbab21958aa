import { expect, test } from './support/test';

test('a pull that is held throws the title away, and it comes back', async ({ open }) => {
  const page = await open();
  const top = async () =>
    (await page.getByRole('heading', { name: 'Vellumary' }).boundingBox())?.y ?? Number.NaN;
  const finger = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', y?: number) =>
    finger.send('Input.dispatchTouchEvent', { type, touchPoints: y ? [{ x: 200, y }] : [] });

  // The browser brings the tricks when the rest stands, so the first pull may come too early.
  await expect(async () => {
    await touch('touchStart', 300);
    for (let y = 320; y <= 640; y += 40) await touch('touchMove', y);
    await page.clock.runFor(5000);
    expect(await top()).toBeGreaterThan(0);
    await touch('touchEnd');
    await page.clock.runFor(450);
    expect(await top()).toBeLessThan(-100);
  }).toPass();

  await page.clock.runFor(4000);
  await expect.poll(top).toBeGreaterThan(0);
});
