const WEEKDAY = '(?:mon|tues?|wed(?:nes)?|thu(?:rs)?|fri|sat(?:ur)?|sun)';
const FULL_WEEKDAY = '(?:mon|tues|wednes|thurs|fri|satur|sun)day';
const MONTH = '(?:jan|feb|mar|apr|may|jun|jul|aug|sep|oct|nov|dec)[a-z]*';

/** A line that is a date and nothing else: "12 March 2026", "Wed, 4 Feb", "Friday March 6". */
export const DATE_LINE_RE = new RegExp(
  `^(?:(?:${WEEKDAY}(?:day)?\\.?,? )?\\d{1,2}(?:st|nd|rd|th)? ${MONTH}\\.?(?: \\d{4})?` +
    `|${FULL_WEEKDAY},? ${MONTH} \\d{1,2}(?: \\d{4})?)$`,
  'i',
);

const LONGEST = 48;
const ENDS_SENTENCE = /[.!?,;]$/;
const LABEL_AND_VALUE = /:\s+\S/;
/** A time, or a count in front of words. */
const NUMBER_FIRST = /^\d{1,2}(?:[:.]\d{2})?(?: ?(?:am|pm))?\b/i;
const SMALL_WORD = /^(?:and|or|of|the|a|to|for|in|on|at|&)$/i;

/** Whether a line of plain text heads what follows it. */
export function looksLikeHeading(line: string, nextLine: string | undefined): boolean {
  const text = line.trim();
  if (text === '' || text.length > LONGEST || ENDS_SENTENCE.test(text)) return false;
  if (LABEL_AND_VALUE.test(text) || DATE_LINE_RE.test(text) || NUMBER_FIRST.test(text)) {
    return false;
  }
  const words = text.replace(/:$/, '').split(/\s+/);
  if (words.length > 6) return false;
  if (text.endsWith(':') || isAllCapitals(text)) return true;
  if (!nextLine?.trim()) return false;
  const inTitleCase = words.every((word) => !/^\p{Ll}/u.test(word) || SMALL_WORD.test(word));
  return (
    (words.length <= 4 && inTitleCase) ||
    (words.length <= 3 && /^\p{Lu}/u.test(text) && !/\d/.test(text))
  );
}

function isAllCapitals(text: string): boolean {
  const letters = text.match(/\p{L}/gu) ?? [];
  return letters.length >= 3 && letters.every((letter) => letter === letter.toUpperCase());
}
