import type { TextRange } from '../text/textRange';
import { wordSet } from '../text/wordPattern';

const isBook = wordSet(`
  genesis, exodus, leviticus, deuteronomy, nehemiah, psalm(s), proverbs, ecclesiastes, lamentations,
  hosea, obadiah, nahum, habakkuk, zephaniah, haggai, zechariah, malachi, romans, corinthians, cor,
  galatians, ephesians, philippians, colossians, thessalonians, thess, philemon, hebrews, revelation,
  surah, quran
`);
/** People are called so too, and have appointments. */
const isBookOrName = wordSet(`
  joshua, ruth, samuel, ezra, esther, job, isaiah, jeremiah, ezekiel, daniel, joel, amos, jonah, micah,
  matthew, mark, luke, john, acts, timothy, titus, james, peter, jude, numbers, judges, kings, chronicles
`);

/** A word with a chapter and a verse or several, which no am or pm makes a time. */
const REFERENCE_RE =
  /(?<![\p{L}\d])([1-3] )?(\p{L}+)\.? \d{1,3}:(\d{1,3})(?:[-–](\d{1,3}))?(?![\d:]|[-–]\d|\s?[ap]\.?m)/giu;
const READ_RE = /\b(?:read(?:ing)?|memori[sz]e|verses?|scripture|gospel(?: of)?)\s$/i;
/** 'Matthew 5:14 and Mark 4:35' */
const AFTER_VERSE_RE = /^(?:[,;&]|\s(?:and|&))\s$/;
const OPENS_RE = /(?:^|[\n([“"–—,;:.&-]|\band)\s*$/i;
const ENDS_RE = /^\s*(?:$|[\n)\],;.:”"–—&-]|and\b|\p{Lu})/u;

/**
 * Where a text names verses of the Bible, which look like times of day.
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
