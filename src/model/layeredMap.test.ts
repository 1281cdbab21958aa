import * as fc from 'fast-check';
import { describe, expect, it } from 'vitest';
import { recordsWhere, valuesOf, whereTheyDiffer, withChanges } from './layeredMap';
import { own } from './own';

type Note = { readonly id: string; readonly size: number };

const note = (id: string, size = 0): Note => ({ id, size });
const notes = (count: number): Readonly<Record<string, Note>> =>
  Object.fromEntries(
    ['toString', ...Array.from({ length: count - 1 }, (_, i) => `n${i}`)].map((id) => [
      id,
      note(id),
    ]),
  );

const keys = fc.constantFrom(
  'toString',
  ...Array.from({ length: 80 }, (_, i) => `n${i * 3}`),
  ...Array.from({ length: 20 }, (_, i) => `new${i}`),
);
/** A size of 0 removes the note. */
const edits = fc.array(fc.tuple(keys, fc.nat(9)), { maxLength: 120 });

describe.each([250, 2000])('changing entries among %i', (count) => {
  const map = notes(count);

  it('equals a copied object, and leaves earlier maps unchanged', async () => {
    const hasSize = recordsWhere((record: Note) => record.size > 4);
    await fc.assert(
      fc.property(edits, (changes) => {
        let changed = map;
        const copied: Record<string, Note> = { ...map };
        for (const [id, size] of changes) {
          const before = changed;
          const earlier = before[id];
          changed = withChanges(before, { [id]: size ? note(id, size) : undefined });
          if (size) copied[id] = note(id, size);
          else delete copied[id];
          expect(before[id]).toBe(earlier);
        }
        expect({ ...changed }).toEqual(copied);
        expect(JSON.parse(JSON.stringify(changed))).toEqual(copied);
        expect(valuesOf(changed)).toEqual(Object.values(changed));
        expect(Object.keys(changed).every((id) => id in changed)).toBe(true);

        const sorted = (list: readonly Note[]) => list.map(({ id }) => id).sort();
        const passing = Object.values(copied).filter((record) => record.size > 4);
        expect(sorted(hasSize(changed))).toEqual(sorted(passing));

        const ids = Object.keys({ ...map, ...copied });
        const differing = ids.filter((id) => own(copied, id)?.size !== own(map, id)?.size);
        const [before, after] = whereTheyDiffer(map, changed);
        expect(Object.keys({ ...before, ...after })).toEqual(expect.arrayContaining(differing));
        for (const id of Object.keys({ ...before, ...after })) {
          expect([own(before, id), own(after, id)]).toEqual([own(map, id), own(copied, id)]);
        }
      }),
      { numRuns: 30 },
    );
  });

  it('keeps the order, with new entries last', () => {
    const ids = Object.keys(map);
    const changed = withChanges(map, { n9: undefined, added: note('added'), n5: note('n5', 1) });
    expect(Object.keys(changed)).toEqual([...ids.filter((id) => id !== 'n9'), 'added']);
  });
});

describe('a large map with changes', () => {
  const map = withChanges(notes(2000), { n5: note('n5', 1) });

  it('only has its own entries', () => {
    expect('n5' in map).toBe(true);
    expect('gone' in map).toBe(false);
    expect(Object.hasOwn(map, 'valueOf')).toBe(false);
    expect(map.gone).toBeUndefined();
    expect(Object.getPrototypeOf(map)).toBe(Object.prototype);
  });

  it('refuses changes in place', () => {
    const open = map as Record<string, Note>;
    expect(() => {
      open.n5 = note('n5');
    }).toThrow(TypeError);
    expect(() => {
      delete open.n6;
    }).toThrow(TypeError);
    expect(() => Object.assign(open, { added: note('added') })).toThrow(TypeError);
  });

  it('finds the same records again until one of them changes', () => {
    const hasSize = recordsWhere((record: Note) => record.size > 0);
    const found = hasSize(map);
    expect(found).toEqual([note('n5', 1)]);
    expect(hasSize(withChanges(map, { n6: note('n6') }))).toBe(found);
    expect(hasSize(withChanges(map, { n5: note('n5', 2) }))).toEqual([note('n5', 2)]);
  });
});
