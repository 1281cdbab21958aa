import * as fc from 'fast-check';
import { expect, it } from 'vitest';
import { applyChanges, changesIn } from './textChanges';

it('applies changes to the text that they were made for, and to no other', async () => {
  const lines = fc.array(fc.constantFrom('', 'a', 'b', 'c', '😀', '{"d":1}'), { maxLength: 12 });
  const text = lines.map((all) => all.join('\n'));
  await fc.assert(
    fc.property(text, text, (before, after) => {
      const changes = JSON.parse(JSON.stringify(changesIn(after, before)));
      expect(applyChanges(before, changes)).toBe(after);
      expect(applyChanges(`${before}.`, changes)).toBeNull();
      expect(applyChanges(`x${before.slice(1)}\n`, changes)).toBeNull();
    }),
  );
  expect(changesIn('a\nb\nx\nd', 'a\nb\nc\nd').parts).toEqual([[0, 2], 'x', [3, 1]]);
});
