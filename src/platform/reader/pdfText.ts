import { getDocument, PDFWorker } from 'pdfjs-dist';
import { fragmentsOfPage } from './fragmentsOfPage';
import type { ReadPages, TextFragment } from './types';

export async function pdfText(address: string): Promise<ReadPages> {
  const port = new Worker(new URL('./pdfWorker', window.location.href));
  const worker = PDFWorker.create({ port });
  const task = getDocument({ url: address, worker, disableFontFace: true, useSystemFonts: false });
  try {
    const file = await task.promise;
    const pages: TextFragment[][] = [];
    for (let number = 1; number <= file.numPages; number++) {
      const page = await file.getPage(number);
      const { items } = await page.getTextContent();
      const { width, height, transform } = page.getViewport({ scale: 1 });
      const runs = items.filter((item) => 'str' in item);
      pages.push(fragmentsOfPage(runs, { width, height, transform, number }));
      page.cleanup();
    }
    return { fragments: pages.flat(), pages: file.numPages };
  } finally {
    port.terminate();
  }
}
