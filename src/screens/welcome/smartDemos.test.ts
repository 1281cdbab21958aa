import { expect, it } from 'vitest';
import { makeBlock, makeTextSegment } from '@/model/notes/makeBlock';
import type { ListSegment, Segment } from '@/model/records';
import { visibleText } from '@/model/text/inlineMarks';
import { applySmartFormat } from '@/smart/smartFormat';
import { SMART_DEMOS } from './smartDemos';

const TODAY = '2027-03-10';
const OPTIONS = { bold: true, titles: { today: TODAY }, now: new Date(2027, 2, 10).getTime() };

const isChecklist = (segment: Segment): segment is ListSegment => segment.type === 'checklist';

it.each(SMART_DEMOS)('shows what Smart Format makes of "$typed"', ({ typed, title, items }) => {
  const text = makeTextSegment(typed);
  const note = { ...makeBlock('text', TODAY), id: 'note', segments: [text] };
  const written = { blocks: { note }, days: { [TODAY]: ['note'] }, pages: {} };
  const { blocks } = applySmartFormat(written, 'note', [text.id], OPTIONS).data;
  const list = blocks.note?.segments.find(isChecklist);
  expect(blocks.note?.title).toBe(title);
  expect(list?.items.map((item) => visibleText(item.text))).toEqual(items);
});
