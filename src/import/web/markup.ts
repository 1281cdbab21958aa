import { finder } from '@/model/text/finder';

export type Tag = {
  /** In lower case. The name of a closing tag begins with "/", and a comment's is "!". */
  readonly name: string;
  readonly attributes: string;
  readonly start: number;
  readonly end: number;
};

export type Element = Pick<Tag, 'name' | 'attributes' | 'start' | 'end'> & {
  readonly content: string;
};

const INLINE = new Set(
  `a abbr b bdi bdo big br cite code data del dfn em font i img ins kbd label mark q s samp script small
  span strike strong style sub sup svg template time tt u var wbr !`.split(/\s+/),
);

/** Whether a tag is inline: browsers show no gap before and after it. */
export const isInline = ({ name }: Pick<Tag, 'name'>): boolean =>
  INLINE.has(name.replace(/^\/(?=.)/, ''));

const TAG_START = /<(\/?[a-z][a-z0-9:-]*|!|\?)/gi;
const EQUALS = 61;
const BRACKET = 62;
const QUOTES = new Map([
  [34, '"'],
  [39, "'"],
]);

/**
 * The tags of a page in order, in linear time and also for invalid HTML. The content of scripts and styles is
 * skipped.
 */
export function* tagsIn(html: string): Generator<Tag, void> {
  const bracket = finder(html, '>');
  const commentEnd = finder(html, '-->');
  const quotes = new Map([...QUOTES].map(([code, quote]) => [code, finder(html, quote)]));
  const scriptEnds = new Map(['script', 'style'].map((name) => [name, closingOf(html, name)]));

  const endOf = (from: number): number => {
    for (let at = from; at < html.length; at++) {
      const code = html.charCodeAt(at);
      if (code === BRACKET) return at + 1;
      // A value in quotes may hold a ">".
      const quote = html.charCodeAt(at - 1) === EQUALS ? quotes.get(code) : undefined;
      if (quote) at = quote(at + 1);
    }
    return bracket(from) + 1;
  };

  const pattern = new RegExp(TAG_START);
  for (let found = pattern.exec(html); found; found = pattern.exec(html)) {
    const start = found.index;
    const from = start + found[0].length;
    if (bracket(from) === html.length) return;
    const isComment = html.startsWith('<!--', start) && commentEnd(from) < html.length;
    const end = isComment ? commentEnd(from) + 3 : endOf(from);
    const name = found[1]?.toLowerCase() ?? '';
    yield { name, attributes: html.slice(from, end - 1), start, end };
    const scriptEnd = scriptEnds.get(name)?.(end) ?? html.length;
    pattern.lastIndex = scriptEnd < html.length ? scriptEnd : end;
  }
}

const closingOf = (html: string, name: string) =>
  finder(html, new RegExp(`</${name}(?![a-z0-9:-])`, 'gi'));

/**
 * The wanted elements, without those inside another wanted one. Each ends at the first closing tag of its name,
 * unless `ends` has another end for its start.
 */
export function* elementsIn(
  html: string,
  isWanted: (tag: Tag) => boolean,
  ends?: ReadonlyMap<number, number>,
): Generator<Element, void> {
  const closings = new Map<string, (from: number) => number>();
  const bracket = finder(html, '>');
  let after = 0;
  for (const tag of tagsIn(html)) {
    if (tag.start < after || !isWanted(tag)) continue;
    const { name, attributes, start } = tag;
    const closing = closings.get(name) ?? closingOf(html, name);
    closings.set(name, closing);
    const known = ends?.get(start);
    const contentEnd = known ?? closing(tag.end);
    if (known === undefined && contentEnd === html.length) continue;
    const isClosed = html.startsWith('</', contentEnd);
    after = isClosed ? Math.min(bracket(contentEnd) + 1, html.length) : contentEnd;
    yield { name, attributes, start, end: after, content: html.slice(tag.end, contentEnd) };
  }
}

/** The end of each element by its start, also if it contains others of the same name. */
export function ownEnds(html: string, names?: ReadonlySet<string>): Map<number, number> {
  const ends = new Map<number, number>();
  const open = new Map<string, number[]>();
  for (const { name, start } of tagsIn(html)) {
    const element = name.replace(/^\//, '');
    if (names && !names.has(element)) continue;
    const starts = open.get(element) ?? [];
    open.set(element, starts);
    if (name === element) {
      starts.push(start);
      continue;
    }
    const begin = starts.pop();
    if (begin !== undefined) ends.set(begin, start);
  }
  return ends;
}

/** The value of a tag's attribute, as it is written there. */
export function attributeOf({ attributes }: Pick<Tag, 'attributes'>, name: string): string {
  const value = `(?:"([^"]*)"|'([^']*)'|([^\\s"']+))`;
  const found = new RegExp(`(?:^|[\\s"'])${name}\\s*=\\s*${value}`, 'i').exec(attributes);
  return found?.[1] ?? found?.[2] ?? found?.[3] ?? '';
}

/** The HTML from each of these tags to the next one. Many pages omit the closing tags. */
export function piecesAt(html: string, names: readonly string[]): string[] {
  const pieces: string[] = [];
  let begin: number | undefined;
  for (const { name, start } of tagsIn(html)) {
    if (!names.includes(name)) continue;
    if (begin !== undefined) pieces.push(html.slice(begin, start));
    begin = start;
  }
  return begin === undefined ? pieces : [...pieces, html.slice(begin)];
}
