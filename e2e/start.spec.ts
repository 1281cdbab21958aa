import { expect, test } from './support/test';

/**
 * A browser keeps a whole file in two bytes a letter once one of them lies beyond Latin, and then takes
 * noticeably longer to start. The build writes such letters as `\u2019`, but can't in tagged templates:
 * there the source does.
 */
test('the first scripts only contain Latin-1 characters', async ({ open }) => {
  const page = await open();
  const files = await page.evaluate(() => {
    const names = performance.getEntriesByType('resource').map(({ name }) => name);
    const scripts = names.filter((name) => name.endsWith('.js'));
    return Promise.all(scripts.map(async (script) => (await fetch(script)).text()));
  });
  const code = files.join('\n');
  expect(code).toContain('Vellumary');
  expect(code.match(/.{0,40}[^\0-\xFF].{0,40}/g)).toBeNull();
});

test('a first visit downloads no more than a slow connection loads in seven seconds', async ({
  open,
}) => {
  const page = await open({ isNew: true });
  const sizes = await page.evaluate(() =>
    performance.getEntriesByType('resource').map((entry) => {
      const { name, encodedBodySize } = entry as PerformanceResourceTiming;
      return { name, encodedBodySize };
    }),
  );
  expect(sizes.some(({ name }) => name.endsWith('.woff2'))).toBe(true);
  const all = sizes.reduce((sum, { encodedBodySize }) => sum + encodedBodySize, 0);
  expect(all).toBeLessThan((7 * 1_600_000) / 8);
});

test('the user can type while the launch animation runs', async ({ open }) => {
  const page = await open();
  const cover = page.getByTestId('launch');
  await expect(cover).toHaveCount(0);

  const devTools = await page.context().newCDPSession(page);
  await devTools.send('Animation.enable');
  await devTools.send('Animation.setPlaybackRate', { playbackRate: 0.001 });
  await page.reload();
  await expect(page.getByRole('textbox', { name: 'Note text' })).toBeFocused();
  await page.keyboard.type('Buy milk');
  await expect(page.getByText('Buy milk')).toBeVisible();
  await expect(cover).toHaveCSS('opacity', '1');
});
