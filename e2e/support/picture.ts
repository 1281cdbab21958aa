import type { Page } from '@playwright/test';

/** A picture of that size, as a camera's file. */
export async function picture(page: Page, width: number, height: number, about?: Buffer) {
  const base64 = await page.evaluate(
    (size) => {
      const canvas = Object.assign(document.createElement('canvas'), size);
      const context = canvas.getContext('2d');
      if (context) context.fillStyle = 'teal';
      context?.fillRect(0, 0, size.width, size.height);
      return canvas.toDataURL('image/jpeg').split(',')[1] ?? '';
    },
    { width, height },
  );
  const jpeg = Buffer.from(base64, 'base64');
  const buffer = about ? Buffer.concat([jpeg.subarray(0, 2), about, jpeg.subarray(2)]) : jpeg;
  return { name: 'IMG_1.jpg', mimeType: 'image/jpeg', buffer };
}

export type Picture = Awaited<ReturnType<typeof picture>>;

/** Takes a file for whoever asks for one at the tap of a button. */
export async function choose(page: Page, button: string, file: Picture): Promise<void> {
  const chooser = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: button, exact: true }).click();
  await (await chooser).setFiles(file);
}
