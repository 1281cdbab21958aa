import { faultsOf } from './support/faultsOf';
import { expect, test } from './support/test';

for (const dark of [false, true]) {
  test(`the controls have no accessibility faults, ${dark ? 'dark' : 'light'}`, async ({
    open,
  }) => {
    const page = await open({ route: '/gallery', testers: true, dark });
    const height = await page.getByRole('main').evaluate((main) => main.scrollHeight);
    // The contrast is only checked within the viewport.
    await page.setViewportSize({ width: 390, height });
    expect(await faultsOf(page)).toEqual([]);

    await page.getByRole('button', { name: 'A menu' }).click();
    await page.getByRole('menu').waitFor();
    expect(await faultsOf(page)).toEqual([]);
    await page.keyboard.press('Escape');

    await page.getByRole('button', { name: 'Ask' }).click();
    await page.getByRole('alertdialog').waitFor();
    expect(await faultsOf(page)).toEqual([]);
  });
}

test('the arrow keys move through a menu, and Escape closes it', async ({ open }) => {
  const page = await open({ route: '/gallery', testers: true });
  const opener = page.getByRole('button', { name: 'A menu' });
  await opener.focus();
  await page.keyboard.press('Enter');
  await expect(page.getByRole('menuitem', { name: 'New page' })).toBeFocused();
  await page.keyboard.press('ArrowUp');
  await expect(page.getByRole('menuitem', { name: 'Sorted by date' })).toBeFocused();
  await page.keyboard.press('Escape');
  await expect(page.getByRole('menu')).toHaveCount(0);
  await expect(opener).toBeFocused();
});

test('the browser can draw the tick mark of every theme', async ({ open }) => {
  const page = await open({ route: '/gallery', testers: true });
  await page.getByRole('radio', { name: 'Gallery of drawings', exact: true }).click();
  const pictures = page.locator('div[style*="image/svg"]');
  await expect(pictures.first()).toBeAttached();
  const broken = await pictures.evaluateAll(async (elements) => {
    const addresses = new Set(
      elements.map(({ style }) => style.backgroundImage.slice('url("'.length, -'")'.length)),
    );
    const tried = [...addresses].map(async (address) => {
      const image = new Image();
      image.src = address;
      return image.decode().then(
        () => [],
        () => [address],
      );
    });
    return (await Promise.all(tried)).flat();
  });
  expect(broken).toEqual([]);
});
