import * as fc from 'fast-check';
import { describe, expect, it } from 'vitest';
import { fromSpans, rawToVisible, toSpans, visibleText, visibleToRaw } from './inlineMarks';

/** Raw text with many markers, blanks and line breaks. */
const rawText = fc
  .array(
    fc.constantFrom('**', '*', '_', '~~', '~', '`', '==', '=', ' ', '\n', 'a', 'b', '7', '👍🏽'),
  )
  .map((pieces) => pieces.join(''));

/** Spans as `plain <bold|text> plain`, to read at a glance. */
const outline = (raw: string) =>
  toSpans(raw)
    .map(({ text, style }) => (style ? `<${style}|${text}>` : text))
    .join('');

describe('inline markers', () => {
  it.each([
    ['Call **Anna** at `noon`', 'Call <bold|Anna> at <code|noon>'],
    ['~~old~~ ==new== *soft* _soft_', '<strike|old> <highlight|new> <italic|soft> <italic|soft>'],
    ['(*a*), "_b_". **Ann**: *Ann*\'s', '(<italic|a>), "<italic|b>". <bold|Ann>: <italic|Ann>\'s'],
    ['from ~**$50**/day **Mon**-Fri', 'from ~<bold|$50>/day <bold|Mon>-Fri'],
    ['_2_ 4 **3** 👍*a*👍', '<italic|2> 4 <bold|3> 👍<italic|a>👍'],
    ['これは**重要**です', 'これは<bold|重要>です'],
    ['un\u2060*\u2060believ\u2060*\u2060able', 'un<italic|believ>able'],
    ['un**believ**able (**An**na), ~~w~~here', 'un<bold|believ>able (<bold|An>na), <strike|w>here'],
    ['**https://a.org/x** _so_', '<bold|https://a.org/x> <italic|so>'],
    ['`**code**` `/`', '<code|**code**> <code|/>'],
    ['**`a`_b_**', '<bold|`a`_b_>'],
  ])('read %j', (raw, expected) => {
    expect(outline(raw)).toBe(expected);
  });

  it.each([
    'Wifi _Gast_2024, aB3*dE_9*fG P4ss*word*2024 k!*ab*!9',
    'Password: _Gast_ Passwort *Gast* WLAN-Key = _a_ The password is *b*',
    'Divert with *21#, stop with *22#, *#21# or **21*0171 234#. Dial *100*5*2#, *100#* and *21*',
    'Door code *1234# back door 4711*',
    'x==1 and y==2, a == b && c == d, (a)==(b)&&(c)==(d), "a"=="b"||"c"=="d"',
    '2*3*4, 2 * 3 * 4, x**2 + y**2, (x)**2+(y)**(2), f(**a, **b), *a, *b',
    'https://youtu.be/_Zk8-x_Q2ab https://a.org/-**b**-/*c*?d==e== www.a.org/日本_(a)_ _at https://a.org/b_',
    'Lehrer*innen und Schüler*innen*rat, P4ss**word**s a==b==c, names_with_underscores, __init__',
    '¯\\_(ツ)_/¯ *_* ^_^ *.* *.a,*.b src/**/a/**/b rock`n`roll',
    '**** `` ~a~ =b= *a\nb* *a * ***a*** =====',
  ])('stay characters in %j', (raw) => {
    expect(toSpans(raw)).toEqual([{ text: raw }]);
  });

  it('stay characters within any word', async () => {
    const sign = fc.constantFrom(...'*_`~=*_`~=!#/.-(a7');
    const word = fc.array(sign, { maxLength: 20 }).map((signs) => `a${signs.join('')}7`);
    await fc.assert(
      fc.property(fc.array(word, { maxLength: 4 }), (all) => {
        expect(visibleText(all.join(' '))).toBe(all.join(' '));
      }),
      { numRuns: 5000 },
    );
  });

  it('come back as they were written', async () => {
    await fc.assert(
      fc.property(rawText, (raw) => {
        expect(fromSpans(toSpans(raw))).toBe(raw);
      }),
    );
    expect(fromSpans([{ text: 'a', style: 'italic' }])).toBe('*a*');
  });

  it('lead from an offset to its place in the other text', async () => {
    const raw = 'a **b** c';
    const places = Array.from(raw, (_, offset) => rawToVisible(raw, offset));
    expect(places).toEqual([0, 1, 2, 2, 2, 3, 3, 3, 4]);
    expect([0, 2, 3, 5, 9].map((offset) => visibleToRaw(raw, offset))).toEqual([0, 2, 5, 9, 9]);
    expect(visibleToRaw('**b**', 0)).toBe(2);
    await fc.assert(
      fc.property(rawText, fc.nat(), (text, at) => {
        const offset = at % (visibleText(text).length + 1);
        expect(rawToVisible(text, visibleToRaw(text, offset))).toBe(offset);
      }),
    );
  });
});
