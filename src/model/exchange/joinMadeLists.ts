import { importId } from '@/model/importId';
import { isListSegment } from '@/model/kinds';
import type { ListSegment, Segment, TextSegment } from '@/model/records';
import { holdsWords } from '@/model/text/holdsWords';
import { visibleText } from '@/model/text/inlineMarks';
import { weave } from '@/model/weave';

type Segments = readonly Segment[];

const holds = (segments: Segments, { id }: Segment) => segments.some((one) => one.id === id);
const wordsIn = ({ items }: ListSegment) => items.map(({ text }) => text).join('\n');

/**
 * Smart Format makes a list of a text when somebody leaves it, and knows nothing of who else writes there.
 * Of what two sides made of one text, nothing is there twice. The winner's side comes first.
 */
export function joinMadeLists(
  merged: Segments,
  base: Segments,
  [first, second]: readonly [Segments, Segments],
): Segments {
  return base.reduce((segments, text) => {
    if (text.type !== 'text' || !text.text.trim()) return segments;
    const madeBy = (side: Segments, other: Segments) =>
      segments.find(
        (one): one is ListSegment =>
          isListSegment(one) &&
          !holds(base, one) &&
          holds(side, one) &&
          !holds(side, text) &&
          !holds(other, one) &&
          holdsWords(wordsIn(one), text.text),
      );
    const [ours, theirs] = [madeBy(first, second), madeBy(second, first)];
    if (ours && theirs) return joined(segments, ours, theirs);
    const list = ours ?? theirs;
    const written = segments.find(
      (one): one is TextSegment => one.type === 'text' && one.id === text.id,
    );
    if (!list || !written) return segments;
    if (saysNoMore(list, written)) return without(segments, list);
    return holdsWords(written.text, text.text)
      ? joined(without(segments, written), list, asList(written, list))
      : segments;
  }, merged);
}

const without = (segments: Segments, gone: Segment) => segments.filter((one) => one !== gone);

/** The text becomes a list again once they leave it who wrote on there. */
const saysNoMore = (list: ListSegment, { text }: TextSegment) =>
  !list.items.some(({ done }) => done) && holdsWords(text, wordsIn(list));

/** With ids that every device finds. */
const asList = ({ id, text }: TextSegment, { type }: ListSegment): ListSegment => ({
  id,
  type,
  items: text
    .split('\n')
    .filter((line) => line.trim())
    .map((line) => ({
      id: importId(`${id} ${line}`),
      text: line,
      ...(type === 'checklist' && { done: false }),
    })),
});

function joined(segments: Segments, list: ListSegment, other: ListSegment): Segments {
  const [ours, theirs] = [byWords(list), byWords(other)];
  const items = weave([...ours.keys()], [...theirs.keys()], 'end').flatMap((words) => {
    const [row, twin] = [ours.get(words), theirs.get(words)];
    return row && twin?.done ? { ...row, done: true } : (row ?? twin ?? []);
  });
  return without(segments, other).map((one) => (one === list ? { ...list, items } : one));
}

/** A row that is there twice is so on purpose. */
function byWords({ items }: ListSegment) {
  const rows = new Map<string, ListSegment['items'][number]>();
  for (const row of items) {
    let words = visibleText(row.text);
    while (rows.has(words)) words += '\n';
    rows.set(words, row);
  }
  return rows;
}
