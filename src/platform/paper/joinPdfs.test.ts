import { getDocument } from 'pdfjs-dist/legacy/build/pdf.mjs';
import { expect, it } from 'vitest';
import { joinPdfs } from './joinPdfs';

/** A PDF with a page for each text, in the format of the phone's browser. */
function aPdf(...texts: readonly string[]): Uint8Array {
  const font = 3;
  const objects = [
    '<</Type /Catalog /Pages 2 0 R>>',
    `<</Type /Pages /Count ${texts.length} /Kids [${texts.map((_, index) => `${4 + 2 * index} 0 R`).join(' ')}]>>`,
    '<</Type /Font /Subtype /Type1 /BaseFont /Helvetica>>',
    ...texts.flatMap((text, index) => {
      const content = `BT /F 12 Tf 9 9 Td (${text}) Tj ET`;
      const resources = `/Resources <</Font <</F ${font} 0 R>>>>`;
      return [
        `<</Type /Page /Parent 2 0 R /MediaBox [0 0 99 99] ${resources} /Contents ${5 + 2 * index} 0 R>>`,
        `<</Length ${content.length}>> stream\n${content}\nendstream`,
      ];
    }),
    '<</Title (Not 2 0 R \\) a place)>>',
  ];
  let pdf = '%PDF-1.4\n';
  const places = objects.map((object, index) => {
    const place = pdf.length;
    pdf += `${index + 1} 0 obj\n${object}\nendobj\n`;
    return `${String(place).padStart(10, '0')} 00000 n \n`;
  });
  const list = `xref\n0 ${objects.length + 1}\n0000000000 65535 f \n${places.join('')}`;
  const trailer = `trailer\n<</Size ${objects.length + 1}\n/Root 1 0 R\n/Info ${objects.length} 0 R>>`;
  return new TextEncoder().encode(`${pdf}${list}${trailer}\nstartxref\n${pdf.length}\n%%EOF\n`);
}

it('joins several PDFs with their pages in order', async () => {
  const pieces: Uint8Array[] = [];
  const joined = joinPdfs(async (piece) => void pieces.push(piece as Uint8Array));
  expect(await joined.add(aPdf('January', 'Refers to 4 0 R'))).toBe(2);
  expect(await joined.add(aPdf('March'))).toBe(1);
  await joined.end();

  const data = new Uint8Array(pieces.flatMap((piece) => [...piece]));
  const pdf = await getDocument({ data, stopAtErrors: true, verbosity: 0 }).promise;
  const texts = Array.from({ length: pdf.numPages }, async (_, index) => {
    const { items } = await (await pdf.getPage(index + 1)).getTextContent();
    return items.map((item) => ('str' in item ? item.str : '')).join('');
  });
  expect(await Promise.all(texts)).toEqual(['January', 'Refers to 4 0 R', 'March']);
  expect((await pdf.getMetadata()).info).toMatchObject({ Title: 'Not 2 0 R ) a place' });
});

it('refuses what it can’t read', async () => {
  const joined = joinPdfs(async () => {});
  await expect(joined.add(new TextEncoder().encode('%PDF-1.7 compressed'))).rejects.toThrow();
});
