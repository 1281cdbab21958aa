import * as fc from 'fast-check';
import { describe, expect, it } from 'vitest';
import { applyVisibleEdit, toggleStyle } from './inlineEdits';
import { type InlineStyle, toSpans, visibleText } from './inlineMarks';
import { characterStart } from './wholeCharacters';

/** The markers that the toolbar writes within a word, where typed ones stay characters. */
const sealed = (marker: string, text: string) =>
  `\u2060${marker}\u2060${text}\u2060${marker}\u2060`;

/** Types a text in the place of the visible characters between two offsets. */
function type(raw: string, typed: string, start: number, end = start): string {
  const visible = visibleText(raw);
  return applyVisibleEdit(raw, visible.slice(0, start) + typed + visible.slice(end));
}

describe('an edit of the visible text', () => {
  it.each([
    ['goes on in bold after a bold word', type('**Ann**', 'ie', 3), '**Annie**'],
    ['is plain before a bold word', type('**Ann**', 'x', 0), 'x**Ann**'],
    ['keeps the markers it finds', type('_soft_ a', 'er', 4), '_softer_ a'],
    ['splits a bold word at a line break', type('**Annie**', '\n', 3), '**Ann**\n**ie**'],
    ['pastes only one line in bold', type('**Ann**', ' a\nb\nc', 3), '**Ann a**\nb\nc'],
    ['joins two bold words', type('**Ann** **ie**', '', 3, 4), '**Annie**'],
    ['leaves no marker of a deleted word', type('a **b**', '', 2, 3), 'a '],
    ['ends bold that an asterisk breaks', type('**ab** ~~c~~', '*', 1), 'a*b ~~c~~'],
    ['keeps bold behind an earlier asterisk', type('**a** b **c**', '*', 2), '**a** *b **c**'],
    ['keeps italics without their first word', type('*big house*', '', 0, 3), ' *house*'],
    ['keeps italics right after a letter', type('a _b_', '', 1, 2), `a${sealed('*', 'b')}`],
    ['makes a run of typed markers', type('**Ann** and *soon', '*', 13), '**Ann** and *soon*'],
    ['makes bold of typed asterisks', type(type('**soon', '*', 6), '*', 7), '**soon**'],
    ['leaves other lines alone', type('**a** **b**\n\n*c*\nd', 'e', 4), '**a** **b**\ne\n*c*\nd'],
    ['changes a whole emoji', type('a **😀** 👍', '😁', 2, 4), 'a **😁** 👍'],
    ['keeps a joined emoji in one style', type('a **👨‍👩**', '❤', 2, 4), 'a ❤‍👩'],
    ['takes markers typed into an emoji', type('**a😀', '**', 4), '**a\ud83d**\ude00'],
  ])('%s', (_, raw, expected) => {
    expect(raw).toBe(expected);
  });

  const character = fc.constantFrom(
    ...'ab7* _~`=\n',
    '**',
    '==',
    '~~',
    'é',
    '👍🏽',
    '👨‍👩‍👧',
    '🇩🇪',
    '🇯🇵',
  );
  const text = fc.array(character, { maxLength: 12 }).map((characters) => characters.join(''));

  it('shows what was typed, and never half an emoji', async () => {
    const edit = fc.record({ raw: text, typed: text, from: fc.nat(30), length: fc.nat(8) });
    await fc.assert(
      fc.property(edit, ({ raw, typed, from, length }) => {
        const before = visibleText(raw);
        const start = characterStart(before, Math.min(from, before.length));
        const end = characterStart(before, Math.min(start + length, before.length));
        const wanted = before.slice(0, start) + typed + before.slice(end);
        const spans = toSpans(applyVisibleEdit(raw, wanted));
        const visible = spans.map((span) => span.text).join('');
        // Markers typed in pairs style the text between them. All other characters must stay.
        if (visibleText(wanted) === wanted) expect(visible).toBe(wanted);
        else expect(visible.replace(/[*_~`=]/g, '')).toBe(wanted.replace(/[*_~`=]/g, ''));
        let offset = 0;
        for (const span of spans) {
          expect(characterStart(visible, offset)).toBe(offset);
          offset += span.text.length;
        }
      }),
      { numRuns: 2000 },
    );
  });
});

describe('toggling a style', () => {
  const toggle = (raw: string, start: number, end = start, style: InlineStyle = 'bold') =>
    toggleStyle(raw, { start, end }, style).text;

  it.each([
    ['takes the word at the caret', toggle("call Ann's mum", 6), "call **Ann's** mum"],
    ['finds no word between blanks', toggle('a  b', 2), 'a  b'],
    ['styles each line by itself', toggle(' a b \n c', 0, 8), ' **a b** \n **c**'],
    ['styles the rest of a selection', toggle('**a** b', 0, 3), '**a** **b**'],
    ['takes the style from all of it', toggle('**a** **b**', 3, 0), 'a b'],
    ['takes the style from a part', toggle('*big house*', 0, 3, 'italic'), 'big *house*'],
    ['leaves a text with its own marker', toggle('2*3 a', 0, 5), '2*3 a'],
    ['knows a year from a code to dial', toggle('2027', 4, 4, 'italic'), sealed('*', '2027')],
    ['makes a part of a word bold', toggle('unbelievable', 2, 8), 'un**believ**able'],
    ['styles any part', toggle('unbelievable', 2, 8, 'italic'), `un${sealed('*', 'believ')}able`],
    ['replaces another style', toggle('**a**', 0, 1, 'italic'), '*a*'],
    ['gives way where a character would go', toggle('**_a_**', 0, 3), '**_a_**'],
    ['takes emoji whole', toggle('👍🏽', 1, 2), '**👍🏽**'],
  ])('%s', (_, raw, expected) => {
    expect(raw).toBe(expected);
  });

  it('twice gives back the text', async () => {
    const plain = fc
      .array(fc.constantFrom(...'*_`~=*_`~=!#/.-(a7b  \n'), { maxLength: 14 })
      .map((signs) => signs.join(''))
      .filter((typed) => visibleText(typed) === typed);
    const style = fc.constantFrom<InlineStyle>('bold', 'italic', 'strike', 'code', 'highlight');
    await fc.assert(
      fc.property(plain, fc.nat(14), fc.nat(14), style, (typed, start, end, chosen) => {
        const styled = toggle(typed, start, end, chosen);
        expect(visibleText(styled)).toBe(typed);
        const words = typed.slice(Math.min(start, end), Math.max(start, end));
        if (/^[ab7]+$/.test(words)) expect(styled).not.toBe(typed);
        if (styled !== typed) expect(toggle(styled, start, end, chosen)).toBe(typed);
      }),
      { numRuns: 5000 },
    );
  });

  it('keeps the caret where it was, and a selection in reading order', () => {
    expect(toggleStyle('call Ann', { start: 6, end: 6 }, 'code').selection).toEqual({
      start: 6,
      end: 6,
    });
    expect(toggleStyle('call Ann', { start: 8, end: 5 }, 'code').selection).toEqual({
      start: 5,
      end: 8,
    });
  });
});
