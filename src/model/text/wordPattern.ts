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
  return (entries.match(/[^,\s][^,\n]*/g) ?? []).flatMap((entry) => {
    const ending = entry.indexOf('(');
    if (ending === -1) return entry;
    const word = entry.slice(0, ending);
    return [word, word + entry.slice(ending + 1, -1)];
  });
}

/**
 * The pattern source of any one entry, the longest that fits. Common beginnings are written once,
 * since Hermes has no compiler for patterns and is slow with long lists. It also waits for this while
 * the first note closes, so it must take next to no time.
 *
 *     anyOf('get, go, gotta') // '(?:g(?:o(?:tta|)|et))(?!\\w)'
 */
export function anyOf(entries: string): string {
  // Sorted backwards, each entry comes before its own beginning.
  const sorted = wordList(entries).sort().reverse();
  const source = alternatives(sorted, 0).replace(/[ '#*.]/g, (sign) => MEANING[sign] ?? sign);
  return `(?:${source})${WHOLE_WORD_END}`;
}

/** The entries from `start` on, grouped by the next character. */
function alternatives(sorted: readonly string[], start: number): string {
  const options: string[] = [];
  for (let from = 0; from < sorted.length; ) {
    const first = sorted[from] ?? '';
    const next = first.charAt(start);
    let to = from + 1;
    while (next && sorted[to]?.charAt(start) === next) to++;
    options.push(to === from + 1 ? first.slice(start) : group(sorted.slice(from, to), start));
    from = to;
  }
  return options.join('|');
}

function group(sorted: readonly string[], start: number): string {
  const first = sorted[0] ?? '';
  const last = sorted.at(-1) ?? '';
  let end = start + 1;
  while (end < last.length && first.charAt(end) === last.charAt(end)) end++;
  return `${first.slice(start, end)}(?:${alternatives(sorted, end)})`;
}

/** What a pattern does for a text; `replace` means every match. */
export type WordPattern = {
  test(text: string): boolean;
  exec(text: string): RegExpExecArray | null;
  matchAll(text: string): Iterable<RegExpExecArray>;
  replace(text: string, by: string | ((found: string) => string)): string;
};

/**
 * A pattern with word lists in it, for text in any case. It is built when it is first used: few notes
 * need them all.
 *
 *     wordPattern`^${'must, have to'}\\s`.test('Have to go') // true
 */
export function wordPattern(source: TemplateStringsArray, ...lists: string[]): WordPattern {
  let built: RegExp | undefined;
  const pattern = () => {
    built ??= new RegExp(String.raw(source, ...lists.map(anyOf)), 'giu');
    built.lastIndex = 0;
    return built;
  };
  return {
    test: (text) => pattern().test(text),
    exec: (text) => pattern().exec(text),
    matchAll: (text) => text.matchAll(pattern()),
    replace: (text, by) => text.replace(pattern(), by as string),
  };
}

/** Finds an entry anywhere in a text. */
export const anywhere = (entries: string) => wordPattern`\b${entries}`;

/** Finds an entry at the start of a text. */
export const atStart = (entries: string) => wordPattern`^${entries}`;

/** Finds an entry at the end of a text. */
export const atEnd = (entries: string) => wordPattern`\b${entries}$`;

/** Holds for a text that is one of the entries and nothing else. */
export const wholly = (entries: string) => wordPattern`^${entries}$`;

/** Whether a word is in a list, in any case and with either apostrophe. */
export function wordSet(entries: string): (word: string) => boolean {
  let words: ReadonlySet<string> | undefined;
  return (word) => {
    words ??= new Set(wordList(entries));
    return words.has(word.toLowerCase().replaceAll('’', "'"));
  };
}
