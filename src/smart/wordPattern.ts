// Turns the word lists of `vocabulary/` into patterns. A list is plain text, its entries separated
// by commas or line ends, in this notation:
//
//     job(s)        job and jobs
//     follow up     also with a hyphen or several spaces
//     don't         with a straight or a curly apostrophe
//     top #         any number
//     way to *      any one word
//
// Words match whole, in any case.

type Branch = Map<string, Branch>;

const END = '';

/** What one character of the notation stands for. */
const MEANING: Readonly<Record<string, string>> = {
  ' ': '(?:\\s+|-)',
  "'": "['’]",
  '#': '\\d+',
  '*': '\\S+',
  '.': '\\.',
};

const WHOLE_WORD_END = '(?!\\w)';

/** wordList('ring, job(s)') // ['ring', 'job', 'jobs'] */
export function wordList(entries: string): string[] {
  return entries
    .split(/[,\n]/)
    .map((entry) => entry.trim())
    .filter((entry) => entry !== '')
    .flatMap((entry) =>
      entry.includes('(') ? [entry.replace(/\(.*\)/, ''), entry.replace(/[()]/g, '')] : [entry],
    );
}

/**
 * The pattern source of any one entry, the longest that fits. Common beginnings are written once,
 * which keeps long lists fast on engines without a compiler for patterns.
 *
 *     anyOf('get, go, gotta') // '(?:g(?:et|o(?:tta)?))(?!\\w)'
 */
export function anyOf(entries: string): string {
  const root: Branch = new Map();
  for (const entry of wordList(entries)) {
    let branch = root;
    for (const character of entry) {
      const next = branch.get(character) ?? new Map();
      branch.set(character, next);
      branch = next;
    }
    branch.set(END, new Map());
  }
  return `(?:${sourceOf(root)})${WHOLE_WORD_END}`;
}

function sourceOf(branch: Branch): string {
  const options = [...branch]
    .filter(([character]) => character !== END)
    .map(([character, rest]) => (MEANING[character] ?? character) + sourceOf(rest));
  if (options.length === 0) return '';
  if (branch.has(END)) return `(?:${options.join('|')})?`;
  return options.length === 1 ? (options[0] ?? '') : `(?:${options.join('|')})`;
}

/** Finds an entry anywhere in a text. */
export const anywhere = (entries: string) => new RegExp(`\\b${anyOf(entries)}`, 'i');

/** Finds an entry at the start of a text. */
export const atStart = (entries: string) => new RegExp(`^${anyOf(entries)}`, 'i');

/** Finds an entry at the end of a text. */
export const atEnd = (entries: string) => new RegExp(`\\b${anyOf(entries)}$`, 'i');

/** Holds for a text that is one of the entries and nothing else. */
export const wholly = (entries: string) => new RegExp(`^${anyOf(entries)}$`, 'i');
