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
  const before = old.map(wordsOf);
  const after = recent.map(wordsOf);
  let start = 0;
  while (start < before.length && before[start] === after[start]) start += 1;
  let end = 0;
  const most = Math.min(before.length, after.length) - start;
  while (end < most && before.at(-1 - end) === after.at(-1 - end)) end += 1;
  const rows = before.length - start - end;
  const columns = after.length - start - end;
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

/** The changes between the sentences that stayed. `places` comes from `placesIn`. */
function changesIn(places: readonly number[], recent: readonly string[]): readonly Change[] {
  const changes: Change[] = [];
  let from = 0;
  let recentFrom = 0;
  for (const [to, place] of [...places, recent.length].entries()) {
    if (place < 0) continue;
    const said = recent.slice(recentFrom, place);
    // One change per sentence if possible: the other side may have changed only some of them.
    if (said.join('') === '' || said.length === to - from) {
      for (let at = from; at < to; at += 1) {
        changes.push({ from: at, to: at + 1, said: said[at - from] ?? '' });
      }
    } else changes.push({ from, to, said: said.join('') });
    from = to + 1;
    recentFrom = place + 1;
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
    return {
      changes: changesIn(places, recent),
      sentenceAt: (index: number) => recent[places[index] ?? -1],
    };
  });
  /** A sentence whose words stayed, with the style and white space of the side that changed those. */
  const keptSentence = (index: number, from = sides) =>
    from.map((side) => side.sentenceAt(index)).find((now) => now && now !== old[index]) ??
    old[index] ??
    '';
  /** The old sentences from index `from` up to `to` after these changes. */
  const applyChanges = (
    from: number,
    to: number,
    changes: readonly Change[],
    keptFrom = sides,
  ): string => {
    let text = '';
    let next = from;
    const add = (sentence: string) => {
      text += text && sentence && !/^\s/.test(sentence) ? `\n${sentence}` : sentence;
    };
    for (const change of changes) {
      for (; next < change.from; next += 1) add(keptSentence(next, keptFrom));
      const isReplaced = change.to > change.from && change.said;
      add(isReplaced ? spaceBefore(keptSentence(next)) + change.said.trimStart() : change.said);
      next = change.to;
    }
    for (; next < to; next += 1) add(keptSentence(next, keptFrom));
    return text;
  };

  const changes = sides.flatMap((side) => side.changes.map((change) => ({ ...change, side })));
  /** Changes of the same sentences, by one side or both. */
  const groups: (typeof changes)[] = [];
  for (const change of changes.sort((a, b) => a.from - b.from || a.to - b.to)) {
    const last = groups.at(-1);
    const overlaps = last?.some(({ from, to }) => change.from < to || change.to <= from);
    if (last && overlaps) last.push(change);
    else groups.push([change]);
  }
  const merged = groups.map((group): Change | null => {
    const from = Math.min(...group.map((change) => change.from));
    const to = Math.max(...group.map((change) => change.to));
    const [said = '', other = ''] = sides
      .map((side) => ({ side, own: group.filter((change) => change.side === side) }))
      .filter(({ own }) => own.length > 0)
      .map(({ side, own }) => applyChanges(from, to, own, [side]));
    if (holdsWords(said, other)) return { from, to, said };
    if (holdsWords(other, said)) return { from, to, said: other };
    // On separate lines, so that both writers can go on with theirs.
    const isWholeText = from < to && to - from === old.length;
    return isWholeText ? null : { from, to, said: `${said}\n${other.trimStart()}` };
  });
  return merged.includes(null) ? null : applyChanges(0, old.length, merged as readonly Change[]);
}
