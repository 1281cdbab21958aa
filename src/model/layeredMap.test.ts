import * as fc from 'fast-check';
import { describe, expect, it } from 'vitest';
import { recordsWhere, replaceEntry, whereTheyDiffer } from './layeredMap';

type Note = { readonly id: string; readonly size: number };

const note = (id: string, size = 0): Note => ({ id, size });
const notes = (count: number): Readonly<Record<string, Note>> =>
  Object.fromEntries(
    ['toString', ...Array.from({ length: count - 1 }, (_, i) => `n${i}`)].map((id) => [
      id,
      note(id),
    ]),
  );

const keys = fc.constantFrom('toString', ...Array.from({ length: 80 }, (_, i) => `n${i * 3}`));
const edits = fc.array(fc.tuple(keys, fc.integer({ min: 1, max: 9 })), { maxLength: 120 });

describe.each([250, 2000])('replacing entries among %i', (count) => {
  const map = notes(count);

  it('gives what a copy would, and leaves earlier maps as they were', async () => {
    const hasSize = recordsWhere((record: Note) => record.size > 4);
    await fc.assert(
      fc.property(edits, (changes) => {
        let replaced = map;
        let copied = map;
        for (const [id, size] of changes) {
          const before = replaced;
          const earlier = before[id];
          replaced = replaceEntry(before, id, note(id, size));
          copied = { ...copied, [id]: note(id, size) };
          expect(before[id]).toBe(earlier);
        }
        expect(Object.entries(replaced)).toEqual(Object.entries(copied));
        expect({ ...replaced }).toEqual(copied);
        expect(JSON.stringify(replaced)).toBe(JSON.stringify(copied));

        const sorted = (list: readonly Note[]) => list.map(({ id }) => id).sort();
        const passing = Object.values(copied).filter((record) => record.size > 4);
        expect(sorted(hasSize(replaced))).toEqual(sorted(passing));

        const [before, after] = whereTheyDiffer(map, replaced);
        const differing = Object.keys(copied).filter((id) => copied[id]?.size !== map[id]?.size);
        expect(Object.keys(after)).toEqual(expect.arrayContaining(differing));
        for (const id of Object.keys(after)) {
          expect([before[id], after[id]]).toEqual([map[id], copied[id]]);
        }
      }),
      { numRuns: 30 },
    );
  });
});

describe('a large map with replaced entries', () => {
  const map = replaceEntry(notes(2000), 'n5', note('n5', 1));

  it('has no entries but its own', () => {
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
    expect(hasSize(replaceEntry(map, 'n6', note('n6')))).toBe(found);
    expect(hasSize(replaceEntry(map, 'n5', note('n5', 2)))).toEqual([note('n5', 2)]);
  });
});
