import { expect, it } from 'vitest';
import { decodeText } from './decodeText';

const utf8 = (text: string) => new TextEncoder().encode(text);
const latin = (text: string) => Uint8Array.from(text, (letter) => letter.charCodeAt(0));

it.each([
  ['UTF-8', utf8('Café 5 €')],
  ['UTF-8 that says so', utf8('\ufeffCafé 5 €')],
  ['an older Windows', latin('Caf\u00e9 5 \u0080')],
  [
    'UTF-16',
    Uint8Array.from([
      0xff,
      0xfe,
      ...new Uint8Array(Uint16Array.from('Café 5 €', (l) => l.charCodeAt(0)).buffer),
    ]),
  ],
])('reads %s', (_encoding, bytes) => expect(decodeText(bytes)).toBe('Café 5 €'));

it('reads an older Windows where two of its letters look like one of UTF-8', () => {
  expect(decodeText(latin('Z\u00fcrich, caf\u00e9, NESCAF\u00c9\u00ae'))).toBe(
    'Zürich, café, NESCAFÉ®',
  );
});

it('keeps a text with one damaged letter, and reads what a server declares', () => {
  expect(decodeText(Uint8Array.from([...utf8('Café '), 0xe9]))).toBe('Café \ufffd');
  expect(decodeText(Uint8Array.from([0x83, 0x4a]), 'shift_jis')).toBe('カ');
  expect(decodeText(utf8('Café'), 'no-such-thing')).toBe('Café');
});

it('refuses a picture that calls itself a text', () => {
  expect(() =>
    decodeText(Uint8Array.from([0x89, 0x50, 0x4e, 0x47, 13, 10, 26, 10, 0, 0, 0, 13])),
  ).toThrow('or not the kind of file it says');
});
