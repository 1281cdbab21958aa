import { describe, expect, it } from 'vitest';
import { growsEvenly } from '@/testing/growsEvenly';
import { parseLinkMeta } from './linkMeta';

const PAGE = 'https://example.com/recipes/pie';
const read = (html: string, address = PAGE) => parseLinkMeta(html, address);

describe('the metadata of a web page', () => {
  it.each([
    ['<title>Pie &amp;\n  custard</title>', 'Pie & custard'],
    ['<TITLE lang="en">Pie</TITLE><title>Other</title>', 'Pie'],
    ['<title>Pie</title><meta name="twitter:title" content="Tweeted">', 'Tweeted'],
    ['<meta content=" " property="og:title"><meta property="OG:Title" content="Pie">', 'Pie'],
    [`<meta property='og:title' content="Nana's pie">`, "Nana's pie"],
    [`<meta property="og:title" content='The "best" pie'>`, 'The "best" pie'],
    ['<title>Never closed', undefined],
    ['<metadata property="og:title" content="Pie">', undefined],
    ['', undefined],
  ])('finds the title in %j', (html, title) => {
    expect(read(html)).toEqual(title ? { title } : {});
  });

  it('cuts a long title between characters', () => {
    expect(read(`<title>${'a'.repeat(199)}🥧</title>`).title).toBe('a'.repeat(199));
  });

  it.each([
    ['/img/pie.png', PAGE, 'https://example.com/img/pie.png'],
    ['//cdn.example.com/pie.png?a&amp;b', PAGE, 'https://cdn.example.com/pie.png?a&b'],
    ['/img/pie.png', 'http://example.com', undefined],
    ['http://example.com/pie.png', PAGE, undefined],
    ['https://[pie', PAGE, undefined],
  ])('finds the picture %j on the page %s', (image, address, found) => {
    expect(read(`<meta property="og:image" content="${image}">`, address).image).toBe(found);
  });

  it.each(['<meta ', '<title>', '<title', '<meta name', '&#', ' name   ='])(
    'is read in linear time from a page of nothing but %j',
    (piece) => {
      const readPage = (length: number) => {
        const text = piece.repeat(length / piece.length);
        read(text);
        read(`<meta ${text}>`);
      };
      expect(growsEvenly(readPage)).toBe(true);
    },
  );
});
