import type { TextRange } from '../text/textRange';
import { wordSet } from '../text/wordPattern';

const isBook = wordSet(`
  genesis, exodus, leviticus, deuteronomy, nehemiah, psalm(s), proverbs, ecclesiastes, lamentations,
  hosea, obadiah, nahum, habakkuk, zephaniah, haggai, zechariah, malachi, romans, corinthians, cor,
  galatians, ephesians, philippians, colossians, thessalonians, thess, philemon, hebrews, revelation,
  surah, quran
`);
/** Books that are also first names or other words. A time after them may be an appointment. */
const isBookOrName = wordSet(`
  joshua, ruth, samuel, ezra, esther, job, isaiah, jeremiah, ezekiel, daniel, joel, amos, jonah, micah,
  matthew, mark, luke, john, acts, timothy, titus, james, peter, jude, numbers, judges, kings, chronicles
`);

/** A word with a chapter and verses. An am or pm shows that it is a time instead. */
const REFERENCE_RE =
  /(?<![\p{L}\d])([1-3] )?(\p{L}+)\.? \d{1,3}:(\d{1,3})(?:[-–](\d{1,3}))?(?![\d:]|[-–]\d|\s?[ap]\.?m)/giu;
const READ_RE = /\b(?:read(?:ing)?|memori[sz]e|verses?|scripture|gospel(?: of)?)\s$/i;
/** 'Matthew 5:14 and Mark 4:35' */
const AFTER_VERSE_RE = /^(?:[,;&]|\s(?:and|&))\s$/;
const OPENS_RE = /(?:^|[\n([“"–—,;:.&-]|\band)\s*$/i;
const ENDS_RE = /^\s*(?:$|[\n)\],;.:”"–—&-]|and\b|\p{Lu})/u;

/**
 * The ranges of Bible verses, which look like times.
 *
 *     verseRanges('Read John 3:16 at 9:30') // 'John 3:16'
 *     verseRanges('Call John 3:30') // none
 */
export function verseRanges(text: string): readonly TextRange[] {
  const found: TextRange[] = [];
  if (!/\d:\d/.test(text)) return found;
  for (const match of text.matchAll(REFERENCE_RE)) {
    const [whole, number, book = '', verse, last = 0] = match;
    const start = match.index;
    const end = start + whole.length;
    const isNamed = () => {
      const before = text.slice(Math.max(0, start - 16), start);
      if (Number(last) > Number(verse) || READ_RE.test(before)) return true;
      const between = text.slice(found.at(-1)?.end ?? start, start);
      if (AFTER_VERSE_RE.test(between)) return true;
      if (!OPENS_RE.test(before)) return false;
      // Meetings rarely begin at a time such as 3:16.
      return number !== undefined || (Number(verse) % 5 > 0 && ENDS_RE.test(text.slice(end)));
    };
    if (isBook(book) || (isBookOrName(book) && isNamed())) found.push({ start, end });
  }
  return found;
}
