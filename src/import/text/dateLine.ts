const WEEKDAY = '(?:mon|tues?|wed(?:nes)?|thu(?:rs)?|fri|sat(?:ur)?|sun)';
const FULL_WEEKDAY = '(?:mon|tues|wednes|thurs|fri|satur|sun)day';
const MONTH = '(?:jan|feb|mar|apr|may|jun|jul|aug|sep|oct|nov|dec)[a-z]*';

/** A line that is a date and nothing else: "12 March 2026", "Wed, 4 Feb", "Friday March 6". */
export const DATE_LINE_RE = new RegExp(
  `^(?:(?:${WEEKDAY}(?:day)?\\.?,? )?\\d{1,2}(?:st|nd|rd|th)? ${MONTH}\\.?(?: \\d{4})?` +
    `|${FULL_WEEKDAY},? ${MONTH} \\d{1,2}(?: \\d{4})?)$`,
  'i',
);
