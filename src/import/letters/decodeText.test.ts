import { beforeEach, expect, it, vi } from 'vitest';
import { decodeText } from './decodeText';

let phone = 'en-GB';

vi.mock('@/platform/locale', () => ({ readLocale: () => ({ tag: phone }) }));
vi.mock('@/platform/decodeBytes', () => ({
  decodeBytes: async (bytes: Uint8Array, charset: string) => new TextDecoder(charset).decode(bytes),
}));

beforeEach(() => {
  phone = 'en-GB';
});

const utf8 = (text: string) => new TextEncoder().encode(text);
const latin = (text: string) => Uint8Array.from(text, (letter) => letter.charCodeAt(0));

/** The text as a program wrote it that knew only this encoding. */
function written(text: string, charset: string): Uint8Array {
  const decoder = new TextDecoder(charset);
  const codes = new Map<string, number[]>();
  const add = (bytes: number[]) => {
    const letter = decoder.decode(Uint8Array.from(bytes));
    if ([...letter].length === 1 && !codes.has(letter)) codes.set(letter, bytes);
  };
  for (let first = 0; first < 256; first++) add([first]);
  for (let first = 0x81; first < 255; first++) {
    for (let second = 0x40; second < 255; second++) add([first, second]);
  }
  return Uint8Array.from([...text].flatMap((letter) => codes.get(letter) ?? []));
}

it.each([
  ['UTF-8', utf8('Café 5 €')],
  ['UTF-8 with a byte order mark', utf8('\ufeffCafé 5 €')],
  ['Windows-1252', latin('Caf\u00e9 5 \u0080')],
  [
    'UTF-16',
    Uint8Array.from([
      0xff,
      0xfe,
      ...new Uint8Array(Uint16Array.from('Café 5 €', (l) => l.charCodeAt(0)).buffer),
    ]),
  ],
])('reads %s', async (_encoding, bytes) => expect(await decodeText(bytes)).toBe('Café 5 €'));

it.each([
  ['windows-1252', 'Menü;Größe\nKäse;für Jürgen'],
  ['macintosh', 'Menü;Größe\nKäse;für Jürgen'],
  ['windows-1252', 'Crème brûlée, façon grand-mère: « très bon »'],
  ['windows-1252', 'crème fraîche, Käse'],
  ['windows-1252', 'Señor Muñoz, Jürgen, François'],
  ['windows-1252', 'Index,Value\nMicrocap®,395.77\nMicrocap® 2,397.94'],
  ['windows-1250', 'Imię;Miasto\nŁukasz;Łódź\nMałgorzata;Kraków'],
  ['iso-8859-2', 'Příliš žluťoučký kůň'],
  ['windows-1254', 'Alışveriş: süt, ekmek, yoğurt'],
  ['windows-1251', 'Список покупок: молоко, хлеб'],
  ['koi8-r', 'Список покупок: молоко, хлеб'],
  ['windows-1253', 'Ψώνια: γάλα, ψωμί, ελιές'],
  ['shift_jis', '名前,電話\n田中さん,牛乳とパンを買う'],
  ['euc-kr', '우유와 빵을 사다'],
  ['gb18030', '我们明天去买牛奶和面包'],
])('recognises %s by the characters of %j', async (charset, text) => {
  expect(await decodeText(written(text, charset))).toBe(text);
});

it.each([
  'Don’t forget mum’s cake',
  'He said “yes” – and she said “no” …',
  '• milk\n• eggs',
  'Rent £1200, Food £300',
  'Total: €5, €6',
  '1½ cups flour\n¼ tsp salt, at 180°C',
  '12 m², 50 m³',
  'Zoë',
  'a naïve idea',
  'crème',
  'São Paulo',
])('reads the signs and accents of an English text in Windows-1252: %j', async (text) => {
  expect(await decodeText(written(text, 'windows-1252'))).toBe(text);
});

it('uses the phone’s language if the characters fit several encodings', async () => {
  const bytes = written('Gdańsk', 'windows-1250');
  expect(await decodeText(bytes)).toBe('Gdañsk');
  phone = 'pl-PL';
  expect(await decodeText(bytes)).toBe('Gdańsk');
});

it('reads Windows-1252 even if two of its characters look like one of UTF-8', async () => {
  expect(await decodeText(latin('Z\u00fcrich, caf\u00e9, NESCAF\u00c9\u00ae'))).toBe(
    'Zürich, café, NESCAFÉ®',
  );
});

it('uses the declared encoding, and keeps a text with one damaged character', async () => {
  expect(await decodeText(Uint8Array.from([...utf8('Café '), 0xe9]))).toBe('Café \ufffd');
  expect(await decodeText(Uint8Array.from([0x83, 0x4a]), 'shift_jis')).toBe('カ');
  expect(await decodeText(latin('<meta charset="windows-1250">Gda\u00f1sk'))).toMatch(/Gdańsk$/);
  expect(await decodeText(utf8('Café'), 'no-such-thing')).toBe('Café');
});

it('refuses an image that has the type of a text', async () => {
  const picture = Uint8Array.from([0x89, 0x50, 0x4e, 0x47, 13, 10, 26, 10, 0, 0, 0, 13]);
  await expect(decodeText(picture)).rejects.toThrow('or not the kind of file it says');
});

it.each([
  ['a calendar', 'BEGIN:VCALENDAR\r\nVERSION:2.0\r\nBEGIN:VEVENT\r\n'],
  ['rich text', '{\\rtf1\\ansi Dear Ana}'],
])('says what can be read instead of showing the code of %s', async (_, code) => {
  await expect(decodeText(utf8(code))).rejects.toThrow('Vellumary can read PDF');
});
