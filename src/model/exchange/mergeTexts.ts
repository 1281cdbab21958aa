import { holdsWords } from '@/model/text/holdsWords';
import { visibleText } from '@/model/text/inlineMarks';

/** The sentences of the old text from one place up to another, and what somebody wrote instead. */
type Change = { readonly from: number; readonly to: number; readonly said: string };

/** Each with the white space before it, so that what is added behind a sentence leaves it as it was. */
const sentencesIn = (text: string) => text.split(/(?<!\n)(?=\n)|(?<=[.!?…])(?=[^\S\n])/);

/** How a sentence looks doesn't count. */
const wordsOf = (sentence: string) => visibleText(sentence).trim();

/** More sentences than that are compared with fewer than their square of steps. */
const MOST_STEPS = 200_000;

/** For each of the old sentences, its place among the new ones, or -1 when it is gone. */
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

  // How many sentences the rest of both texts have in common, from each pair of places on.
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
    if (to > from || place > next) {
      changes.push({ from, to, said: recent.slice(next, place).join('') });
    }
    [from, next] = [to + 1, place + 1];
  }
  return changes;
}

/** What both changed in the same place, if one has only written on or both have only added something. */
function joined(one: Change, other: Change): Change | null {
  if (one.from !== other.from || one.to !== other.to) return null;
  if (holdsWords(one.said, other.said)) return one;
  if (holdsWords(other.said, one.said)) return other;
  // On lines of their own, so that each can go on with theirs.
  const said = `${one.said}\n${other.said.trimStart()}`;
  return one.from === one.to ? { ...one, said } : null;
}

/**
 * One text of two that were made from the same, when each side changed other sentences. Null when they
 * rewrote the same one.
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
  const changes = sides
    .flatMap((side) => side.changes)
    .sort((a, b) => a.from - b.from || a.to - b.to);
  const merged: Change[] = [];
  for (const change of changes) {
    const last = merged.at(-1);
    const isApart = !last || (change.from >= last.to && change.to > last.from);
    const next = isApart ? change : joined(last, change);
    if (!next) return null;
    if (!isApart) merged.pop();
    merged.push(next);
  }

  let text = '';
  const add = (sentence: string) => {
    text += text && sentence && !/^\s/.test(sentence) ? `\n${sentence}` : sentence;
  };
  let next = 0;
  for (const { from, to, said } of [...merged, { from: old.length, to: old.length, said: '' }]) {
    for (let at = next; at < from; at += 1) {
      const sentence = old[at] ?? '';
      add(sides.map((side) => side.at(at)).find((now) => now && now !== sentence) ?? sentence);
    }
    add(said);
    next = to;
  }
  return text;
}
