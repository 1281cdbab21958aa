import { expect, it } from 'vitest';
import { makeBlock, makeTextSegment } from '@/model/notes/makeBlock';
import { calendarOffer } from './calendarOffer';
import { applySmartFormat } from './smartFormat';

const PROSE =
  'On Tuesday Anna and I walked to the harbour at 5pm, where Mr. Smith sold us 3 oysters for $12. ';

const TEXTS = [
  ...['@', 'a@', ' a ', 'to get ', 'a: ', '1. a ', 'then ', '1 ab ', 'a, '].map((text) =>
    text.repeat(Math.floor(1990 / text.length)),
  ),
  ...['a', 'A', '1', '*', '`', '~', '-', '"', 'A-', '1,', '*a', 'Ab ', '. '].map((text) =>
    text.repeat(50_000),
  ),
  `a${' '.repeat(50_000)}b`,
  PROSE.repeat(2_100),
  'sat eggs '.repeat(11_000),
];

it('formats hostile texts and looks for an event in less than a second', () => {
  // The time of this thread alone: the machine may be busy with other tests.
  const start = process.threadCpuUsage();
  for (const text of TEXTS) {
    const segment = makeTextSegment(text);
    const note = { ...makeBlock('text', '2027-03-10'), id: 'note', segments: [segment] };
    const data = { blocks: { note }, days: {}, pages: {} };
    applySmartFormat(data, 'note', [segment.id], {
      bold: true,
      links: true,
      titles: { today: '2027-03-10' },
      now: Date.UTC(2027, 2, 10, 9),
    });
    calendarOffer(note, new Date(2027, 2, 10, 9), []);
  }
  const { user, system } = process.threadCpuUsage(start);
  expect((user + system) / 1000).toBeLessThan(1000);
});
