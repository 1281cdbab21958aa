import { holdsWords } from '@/model/text/holdsWords';
import { visibleText } from '@/model/text/inlineMarks';

/** Replaces the old sentences from index `from` up to `to` by the text `said`. */
type Change = { readonly from: number; readonly to: number; readonly said: string };

/** Splits a text into sentences, each with the white space before it: appending a sentence changes no other. */
const sentencesIn = (text: string) => text.split(/(?<!\n)(?=\n)|(?<=[.!?…])(?=[^\S\n])/);

/** Sentences are compared without styles such as bold. */
const wordsOf = (sentence: string) => visibleText(sentence).trim();

/** The longest common subsequence takes rows × columns steps. Above this limit it is skipped. */
const MOST_STEPS = 200_000;

/** For each old sentence its index among the new ones, or -1 when it is gone: a diff by common subsequence. */
function placesIn(old: readonly string[], recent: readonly string[]): readonly number[] {
  const [before, after] = [old.map(wordsOf), recent.map(wordsOf)];
  let start = 0;
  while (start < before.length && before[start] === after[start]) start += 1;
  let end = 0;
  const most = Math.min(before.length, after.length) - start;
  while (end < most && before.at(-1 - end) === after.at(-1 - end)) end += 1;
  const [rows, columns] = [before.length - start - end, after.length - start - end];
  const places = before.map((_, at) => {
    if (at < start) return at;
    return at < before.length - end ? -1 : at + after.length - before.length;
  });
  if (rows * columns > MOST_STEPS) return places;

  // The length of the longest common subsequence of what follows each pair of indexes.
  const width = columns + 1;
  const common = new Uint16Array((rows + 1) * width);
  const from = (row: number, column: number) => common[row * width + column] ?? 0;
  const isSame = (row: number, column: number) => before[start + row] === after[start + column];
  for (let row = rows - 1; row >= 0; row -= 1) {
    for (let column = columns - 1; column >= 0; column -= 1) {
      common[row * width + column] = isSame(row, column)
        ? from(row + 1, column + 1) + 1
        : Math.max(from(row + 1, column), from(row, column + 1));
    }
  }
  for (let row = 0, column = 0; row < rows && column < columns; ) {
    if (isSame(row, column)) {
      places[start + row] = start + column;
      row += 1;
      column += 1;
    } else if (from(row + 1, column) >= from(row, column + 1)) row += 1;
    else column += 1;
  }
  return places;
}

function changesIn(places: readonly number[], recent: readonly string[]): readonly Change[] {
  const changes: Change[] = [];
  let [from, next] = [0, 0];
  for (const [to, place] of [...places, recent.length].entries()) {
    if (place < 0) continue;
    const said = recent.slice(next, place);
    // One change for each sentence: the other side may have changed only some of them.
    const isEach = said.join('') === '' || said.length === to - from;
    if (!isEach) changes.push({ from, to, said: said.join('') });
    for (let at = from; at < to && isEach; at += 1) {
      changes.push({ from: at, to: at + 1, said: said[at - from] ?? '' });
    }
    [from, next] = [to + 1, place + 1];
  }
  return changes;
}

const spaceBefore = (sentence: string) => /^\s*/.exec(sentence)?.[0] ?? '';

/**
 * Three-way merge of texts by sentence. Of a sentence that both sides rewrote, both versions stay. Null when they
 * rewrote the whole text.
 *
 *     mergeTexts('Hi. See you.', 'Hi Bo. See you.', 'Hi. See you. Bring cake.') // 'Hi Bo. See you. Bring cake.'
 */
export function mergeTexts(base: string, first: string, second: string): string | null {
  const old = sentencesIn(base);
  const sides = [first, second].map((text) => {
    const recent = sentencesIn(text);
    const places = placesIn(old, recent);
    return { changes: changesIn(places, recent), at: (at: number) => recent[places[at] ?? -1] };
  });
  /** An unchanged sentence with the style and white space of the side that changed those. */
  const seen = (at: number, of = sides) =>
    of.map((side) => side.at(at)).find((now) => now && now !== old[at]) ?? old[at] ?? '';
  const write = (from: number, to: number, changes: readonly Change[], of = sides): string => {
    let [text, next] = ['', from];
    const add = (sentence: string) => {
      text += text && sentence && !/^\s/.test(sentence) ? `\n${sentence}` : sentence;
    };
    for (const change of [...changes, { from: to, to, said: '' }]) {
      for (; next < change.from; next += 1) add(seen(next, of));
      const isInstead = change.to > change.from && change.said;
      add(isInstead ? spaceBefore(seen(next)) + change.said.trimStart() : change.said);
      next = change.to;
    }
    return text;
  };

  const changes = sides.flatMap((side) => side.changes.map((change) => ({ ...change, side })));
  const places: (typeof changes)[] = [];
  for (const change of changes.sort((a, b) => a.from - b.from || a.to - b.to)) {
    const last = places.at(-1);
    const isApart = !last?.some(({ from, to }) => change.from < to || change.to <= from);
    if (last && !isApart) last.push(change);
    else places.push([change]);
  }
  const merged = places.map((made): Change | null => {
    const [from, to] = [
      Math.min(...made.map((one) => one.from)),
      Math.max(...made.map((one) => one.to)),
    ];
    const writers = sides.filter((side) => made.some((one) => one.side === side));
    const [said = '', other = ''] = writers.map((side) =>
      write(
        from,
        to,
        made.filter((one) => one.side === side),
        [side],
      ),
    );
    if (holdsWords(said, other)) return { from, to, said };
    if (holdsWords(other, said)) return { from, to, said: other };
    // On separate lines, so that both writers can go on with theirs.
    const isAll = from < to && to - from === old.length;
    return isAll ? null : { from, to, said: `${said}\n${other.trimStart()}` };
  });
  return merged.includes(null) ? null : write(0, old.length, merged as readonly Change[]);
}
