// A Korean syllable is typed as up to five letters, and the last one moves to the next syllable if a vowel follows:
// while typing 하나, the text is 한. As letters, each step contains the one before.

const INITIALS = 'ㄱㄲㄴㄷㄸㄹㅁㅂㅃㅅㅆㅇㅈㅉㅊㅋㅌㅍㅎ';
const VOWELS = 'ㅏ ㅐ ㅑ ㅒ ㅓ ㅔ ㅕ ㅖ ㅗ ㅗㅏ ㅗㅐ ㅗㅣ ㅛ ㅜ ㅜㅓ ㅜㅔ ㅜㅣ ㅠ ㅡ ㅡㅣ ㅣ'.split(
  ' ',
);
const FINALS =
  'ㄱ ㄲ ㄱㅅ ㄴ ㄴㅈ ㄴㅎ ㄷ ㄹ ㄹㄱ ㄹㅁ ㄹㅂ ㄹㅅ ㄹㅌ ㄹㅍ ㄹㅎ ㅁ ㅂ ㅂㅅ ㅅ ㅆ ㅇ ㅈ ㅊ ㅋ ㅌ ㅍ ㅎ'.split(
    ' ',
  );

/** The parts into which the platform takes a syllable apart, by their code, to the letters typed. */
const LETTERS = new Map<string, string>(
  (
    [
      [0x1100, [...INITIALS]],
      [0x1161, VOWELS],
      [0x11a8, FINALS],
    ] as const
  ).flatMap(([first, letters]) =>
    letters.map((letter, index) => [String.fromCharCode(first + index), letter] as const),
  ),
);
const PARTS_RE = /[\u1100-\u1112\u1161-\u1175\u11a8-\u11c2]/g;

/** typedLetters('한'.normalize('NFD')) // 'ㅎㅏㄴ' */
export const typedLetters = (decomposed: string): string =>
  decomposed.replace(PARTS_RE, (part) => LETTERS.get(part) ?? part);
