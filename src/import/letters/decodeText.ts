import { notAZip } from '@/import/archive/limits';
import { NO_TYPE } from '@/import/entry/limits';
import { ImportError } from '@/import/importDoc';
import { decodeBytes } from '@/platform/decodeBytes';
import { readLocale } from '@/platform/locale';
import { guessCharset } from './guessCharset';

/** How many bytes are searched for the name of an encoding, and for zeros, which only binary files have. */
const HEAD = 8192;
const NAMED_RE = /<(?:meta|\?xml)[^>]{0,200}?(?:charset|encoding)\s*=\s*["']?([\w-]+)/i;

/** A calendar, or a document in rich text format: text that only programs can read. */
const CODE_RE = /^\s*(?:BEGIN:VCALENDAR\b|\{\\rtf)/i;

/** Characters beyond ASCII that were decoded. */
const DECODED_RE = /[^\0-\x7f\ufffd]/g;
const count = (pattern: RegExp, text: string) => text.match(pattern)?.length ?? 0;

const isUtf8 = (charset: string) => /^utf-?8$/i.test(charset);

/**
 * Decodes a text file of any program: those of old spreadsheets are rarely UTF-8. Rejects if it is no text
 * for people, such as a picture or a calendar.
 */
export async function decodeText(bytes: Uint8Array, declared = ''): Promise<string> {
  const [first, second] = bytes;
  if (first === 0xff && second === 0xfe) return decodeBytes(bytes.subarray(2), 'utf-16le');
  if (first === 0xfe && second === 0xff) return decodeBytes(bytes.subarray(2), 'utf-16be');
  const head = bytes.subarray(0, HEAD);
  if (head.includes(0)) throw notAZip();
  const text = new TextDecoder().decode(bytes);
  if (CODE_RE.test(text)) throw new ImportError(NO_TYPE);
  // A long text may have a damaged character, and two characters of an older encoding may look like one in UTF-8.
  const isOlder = text.includes('\ufffd') && count(/\ufffd/g, text) > count(DECODED_RE, text);
  const named = declared || (isOlder ? NAMED_RE.exec(new TextDecoder().decode(head))?.[1] : '');
  if (named && !isUtf8(named)) {
    const read = await decodeBytes(bytes, named).catch(() => null);
    if (read !== null) return read; // Otherwise the platform doesn't support this encoding.
  }
  if (!isOlder) return text;
  const [language = ''] = readLocale().tag.split('-');
  return decodeBytes(bytes, await guessCharset(bytes, language));
}
