import { expect, it } from 'vitest';
import { ROW_KINDS } from '@/model/kinds';
import type { Segment } from '@/model/records';
import { makePageSegment, makeRowSegment, makeTextSegment } from './makeBlock';
import { textsOfSegment } from './textsOfSegment';
import { withFieldText } from './withFieldText';

const photo: Segment = { id: 'p', type: 'photo', file: 'p.jpg', width: 4, height: 3 };

const segments: readonly Segment[] = [
  makeTextSegment('Words'),
  photo,
  ...ROW_KINDS.map((kind) => makeRowSegment(kind)),
  ...(['heading', 'callout', 'quote', 'toggle', 'columns', 'table'] as const).map((kind) =>
    makePageSegment(kind),
  ),
];

it.each(segments)('changes any one text of a $type', (segment) => {
  const texts = textsOfSegment(segment);
  expect(texts).not.toEqual([]);
  for (const [place, [key]] of texts.entries()) {
    const changed = textsOfSegment(withFieldText(segment, key, 'Spoken'));
    expect(changed).toEqual(texts.with(place, [key, 'Spoken']));
  }
});
