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
    ['**a****b**', '<bold|a><bold|b>'],
    ['names_with_underscores and 7_up_', 'names_with_underscores and 7_up_'],
    ['__init__', '__init__'],
    ['é_a_', 'é<italic|a>'],
    ['2*3*4 x**2 + y**2', '2*3*4 x**2 + y**2'],
    ['if (a == b && c == d)', 'if (a == b && c == d)'],
    ['aB3*dE_9*fG P4ss*word*2024', 'aB3*dE_9*fG P4ss*word*2024'],
    ['un*believ*able _2_ 4 **3**', 'un<italic|believ>able <italic|2> 4 <bold|3>'],
    ['dial *100*5*2#', 'dial *100*5*2#'],
    ['¯\\_(ツ)_/¯ _so_', '¯\\_(ツ)_/¯ <italic|so>'],
    ['2 * 3 * 4', '2 * 3 * 4'],
    ['*ends in a blank *', '<italic|ends in a blank >'],
    ['****', '****'],
    ['**a*b**', '*<italic|a>b**'],
    ['`**code**`', '<code|**code**>'],
    ['**`a`_b_**', '<bold|`a`_b_>'],
    ['*a\nb*', '*a\nb*'],
    ['~a~ =b= ``', '~a~ =b= ``'],
  ])('read %j', (raw, expected) => {
    expect(outline(raw)).toBe(expected);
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
