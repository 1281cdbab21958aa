import { expect, it, vi } from 'vitest';
import { convertLastLine } from '@/editor/edits/changeText';
import { makeTextSegment } from '@/model/notes/makeBlock';
import { applySmartFormat } from '@/smart/smartFormat';
import { aNote, aPage, noteData } from '@/testing/notes';
import { GUIDE } from './guide';

vi.mock('@/platform/webPage', () => ({ readsAnySite: true }));

const NOW = new Date(2026, 2, 2, 10, 20).getTime();

/** What the first characters of a text turn into on a page, before the rest is typed. */
const whileTyping = (typed: string) =>
  [...typed]
    .map((_, last) => {
      const text = makeTextSegment(typed.slice(0, last + 1));
      return convertLastLine([text], text.id, { onPage: true, readsTitle: true });
    })
    .find(Boolean)?.segments;

function onLeaving(typed: string) {
  const text = makeTextSegment(typed);
  const note = aNote('note', { pageId: 'page', title: 'My Note', segments: [text] });
  const data = noteData([note], [aPage('page')]);
  const options = { bold: true, links: true, now: NOW };
  return applySmartFormat(data, 'note', [text.id], options).data.blocks.note?.segments;
}

const examples = Object.entries(GUIDE).flatMap(([kind, { examples: texts = [], atOnce }]) =>
  texts.map((typed) => ({ kind, typed, atOnce })),
);

it.each(examples)('$typed makes a $kind, as the guide says', ({ kind, typed, atOnce }) => {
  const made = atOnce ? whileTyping(typed) : onLeaving(typed);
  expect(made?.map(({ type }) => type)).toContain(kind);
});
