import { describe, expect, it } from 'vitest';
import { characterEnd, characterStart, cutText, dropHalfCharacters } from './wholeCharacters';

const CHARACTERS = [
  'a',
  '\n',
  'é',
  'e\u0301',
  '한',
  '\u1112\u1161\u11ab',
  '🙂',
  '👍🏽',
  '👩‍👩‍👧',
  '❤️',
  '🇩🇪',
  '🇯🇵',
  '1️⃣',
  '🏴󠁧󠁢󠁳󠁣󠁴󠁿',
];

describe('whole characters', () => {
  it('are the same as those of Intl.Segmenter', () => {
    const segmenter = new Intl.Segmenter();
    const text = [...CHARACTERS, ...CHARACTERS.toReversed()].join('');
    const starts = Array.from(segmenter.segment(text), ({ index }) => index);
    for (let offset = 0; offset < text.length; offset++) {
      expect(characterStart(text, offset)).toBe(starts.findLast((start) => start <= offset));
      expect(characterEnd(text, offset)).toBe(
        starts.find((start) => start >= offset) ?? text.length,
      );
    }
  });

  it('are never cut in half', () => {
    expect(cutText('Trip 🏝️', 7)).toBe('Trip ');
    expect(cutText('Trip 🏝️', 8)).toBe('Trip 🏝️');
    expect(cutText('Trip', 3)).toBe('Tri');
  });

  it('remain when single surrogates are removed', () => {
    expect(dropHalfCharacters('a\ud83d🙂\ude42b')).toBe('a🙂b');
  });
});
