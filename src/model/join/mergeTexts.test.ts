import * as fc from 'fast-check';
import { expect, it } from 'vitest';
import { mergeTexts } from './mergeTexts';

it.each([
  ['both ends', 'See you.', 'Hi!\nSee you.', 'See you. Bring cake.', 'Hi!\nSee you. Bring cake.'],
  ['other lines', 'a\nb\nc\nd', 'a 1\nb\nc\nd', 'a\nb\nc 2\nd', 'a 1\nb\nc 2\nd'],
  ['many lines', 'a\nb\nc\nd\ne', 'A\nb\nc\nd\nE', 'a\nb\nC\nd\ne', 'A\nb\nC\nd\nE'],
  ['what one took out', 'a\nb\nc', 'b\nc', 'a\nb\nc\nd', 'b\nc\nd'],
  ['one place', 'Ideas:', 'Ideas:\nPizza', 'Ideas:\nSoup', 'Ideas:\nPizza\nSoup'],
  ['one line', 'Go.', 'Go. Now.', 'Go. Or never.', 'Go. Now.\nOr never.'],
  ['the same', 'a\nb', 'a\nb\nc', 'a\nb\nc d', 'a\nb\nc d'],
  [
    'a link',
    'Go [there](x.org).\nb',
    'Go [there](y.org).\nb',
    'Go [there](x.org).\nb\nc',
    'Go [there](y.org).\nb\nc',
  ],
  ['one sentence', 'a\nMeet at 3', 'a\nMeet at 4', 'a\nMeet at 5', 'a\nMeet at 4\nMeet at 5'],
  ['all there is', 'Meet at 3', 'Meet at 4', 'Meet at 5', null],
])('merges what two people wrote in %s', (_, base, first, second, merged) => {
  expect(mergeTexts(base, first, second)).toBe(merged);
});

it('returns the changed text if the other side is unchanged', async () => {
  const text = fc
    .array(fc.constantFrom('a', 'b', 'c', '\n', '. ', ' '), { minLength: 1 })
    .map((parts) => parts.join(''));
  await fc.assert(
    fc.property(text, text, (base, changed) => {
      const merged = mergeTexts(base, base, changed);
      expect(merged?.replace(/\s+/g, ' ').trim()).toBe(changed.replace(/\s+/g, ' ').trim());
    }),
  );
});

it('keeps every word once while three people add to one text and sync now and then', async () => {
  const step = fc.record({
    who: fc.constantFrom(0, 1, 2),
    at: fc.nat(20),
    breaks: fc.boolean(),
    meets: fc.boolean(),
  });
  await fc.assert(
    fc.property(fc.array(step, { maxLength: 25 }), (steps) => {
      let shared = 'Start.';
      const people = [0, 1, 2].map(() => ({ base: shared, text: shared }));
      const meet = (person: { base: string; text: string }) => {
        shared = mergeTexts(person.base, person.text, shared) ?? 'rewritten';
        Object.assign(person, { base: shared, text: shared });
      };
      for (const [index, { who, at, breaks, meets }] of steps.entries()) {
        const person = people[who] ?? { base: '', text: '' };
        const lines = person.text.split('\n');
        const place = at % lines.length;
        const added = `word${index}.`;
        if (breaks) lines.splice(place + 1, 0, added);
        else lines[place] += ` ${added}`;
        person.text = lines.join('\n');
        if (meets) meet(person);
      }
      for (const person of [...people, ...people]) meet(person);
      const words = shared.match(/\w+/g)?.toSorted();
      expect(words).toEqual(['Start', ...steps.map((_, index) => `word${index}`)].toSorted());
    }),
    { numRuns: 500 },
  );
});
