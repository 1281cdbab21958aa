import type { Page } from '@playwright/test';

/** A JPEG file of this size, as from a camera. `about` is inserted after its first marker, for example as EXIF data. */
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

/** Presses a button that opens a file chooser, and chooses the file. */
export async function choose(page: Page, button: string, file: Picture): Promise<void> {
  const chooser = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: button, exact: true }).click();
  await (await chooser).setFiles(file);
}
