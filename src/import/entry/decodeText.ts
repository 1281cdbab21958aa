import { notAZip } from '@/import/archive/limits';

/** The characters of the old Windows encoding that differ from those of the same number. */
const WINDOWS = '€\u0081‚ƒ„…†‡ˆ‰Š‹Œ\u008dŽ\u008f\u0090‘’“”•–—˜™š›œ\u009džŸ';
const WINDOWS_START = 0x80;

const PIECE = 8192;

/** Written out: phones' engines decode UTF-8 only. */
function decodeUnits(length: number, unitAt: (index: number) => number): string {
  let text = '';
  for (let start = 0; start < length; start += PIECE) {
    const size = Math.min(PIECE, length - start);
    text += String.fromCharCode(...Array.from({ length: size }, (_, at) => unitAt(start + at)));
  }
  return text;
}

const fromWindows = (bytes: Uint8Array) =>
  decodeUnits(bytes.length, (index) => {
    const byte = bytes[index] ?? 0;
    const own = byte >= WINDOWS_START ? WINDOWS.charCodeAt(byte - WINDOWS_START) : Number.NaN;
    return Number.isNaN(own) ? byte : own;
  });

const fromUtf16 = (bytes: Uint8Array, isLittle: boolean) => {
  const view = new DataView(bytes.buffer, bytes.byteOffset, bytes.byteLength);
  return decodeUnits(bytes.length >> 1, (index) => view.getUint16(index * 2, isLittle));
};

function decodeAs(charset: string, bytes: Uint8Array): string | null {
  try {
    return new TextDecoder(charset).decode(bytes);
  } catch {
    return null; // Nobody here knows it.
  }
}

/** Letters beyond ASCII that were understood. */
const UNDERSTOOD_RE = /[^\0-\x7f\ufffd]/g;
const count = (pattern: RegExp, text: string) => text.match(pattern)?.length ?? 0;

/**
 * The text of a file, whichever program wrote it: spreadsheets of older ones are rarely UTF-8. Fails
 * for a picture or a program that only calls itself a text.
 */
export function decodeText(bytes: Uint8Array, charset?: string): string {
  const [first, second] = bytes;
  if (first === 0xff && second === 0xfe) return fromUtf16(bytes.subarray(2), true);
  if (first === 0xfe && second === 0xff) return fromUtf16(bytes.subarray(2), false);
  if (bytes.subarray(0, PIECE).includes(0)) throw notAZip();
  const declared = charset && !/^utf-?8$/i.test(charset) ? decodeAs(charset, bytes) : null;
  if (declared !== null) return declared;
  const text = new TextDecoder().decode(bytes);
  if (!text.includes('\ufffd')) return text;
  // Two letters of an older encoding may look like one of UTF-8, and a long text may have a damaged one.
  const isOlder = count(/\ufffd/g, text) > count(UNDERSTOOD_RE, text);
  return isOlder ? fromWindows(bytes) : text;
}
