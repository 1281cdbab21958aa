import { strToU8, type Zippable, zipSync } from 'fflate';
import { describe, expect, test } from 'vitest';
import { BULK_LIMITS, NOT_A_ZIP, OFFICE_LIMITS, TOO_BIG, TOO_MANY, type ZipLimits } from './limits';
import { newBudget, safeUnzip, safeUnzipText } from './safeUnzip';

const all = () => true;
const SMALL: ZipLimits = { maxEntries: 10, maxEntryBytes: 1000, maxTotalBytes: 1500 };

const bytes = (size: number) => new Uint8Array(size);

/** An archive that declares a wrong unpacked size for its last entry. */
function lyingAbout(size: number, archive: Uint8Array): Uint8Array {
  const view = new DataView(archive.buffer);
  const directory = view.getUint32(archive.length - 6, true);
  view.setUint32(directory + 24, size, true);
  return archive;
}

describe('safeUnzip', () => {
  test('gives the wanted entries, packed or not, whatever their names', () => {
    const archive = zipSync({
      'word/document.xml': strToU8('Grüße '.repeat(20_000)),
      'plain.txt': [strToU8('as it is'), { level: 0 }],
      'übung/__proto__': strToU8('named oddly'),
      'empty.txt': strToU8(''),
      'unwanted.bin': bytes(5000),
    });
    const texts = safeUnzipText(archive, (name) => !name.startsWith('unwanted'), OFFICE_LIMITS);
    expect([...texts]).toEqual([
      ['word/document.xml', 'Grüße '.repeat(20_000)],
      ['plain.txt', 'as it is'],
      ['übung/__proto__', 'named oddly'],
      ['empty.txt', ''],
    ]);
  });

  test('ignores the entries of an inner archive, and bytes before the archive', () => {
    const inner = zipSync({ 'note.txt': strToU8('inner') });
    const outer = zipSync({ 'inner.zip': [inner, { level: 0 }], 'note.txt': strToU8('outer') });
    const behindOthers = new Uint8Array([...bytes(99), ...outer]);
    for (const archive of [outer, behindOthers]) {
      const found = safeUnzip(archive, all, OFFICE_LIMITS);
      expect([...found.keys()]).toEqual(['inner.zip', 'note.txt']);
      const { length } = found.get('inner.zip') ?? bytes(0);
      expect(length).toBe(inner.length);
      expect(new TextDecoder().decode(found.get('note.txt'))).toBe('outer');
    }
  });

  test('counts every entry, wanted or not', () => {
    const entries = (count: number): Zippable =>
      Object.fromEntries(Array.from({ length: count }, (_, at) => [`${at}.xml`, bytes(0)]));
    const first = (name: string) => name === '0.xml';
    expect(safeUnzip(zipSync(entries(2000)), first, OFFICE_LIMITS).size).toBe(1);
    expect(() => safeUnzip(zipSync(entries(2001)), first, OFFICE_LIMITS)).toThrow(TOO_MANY);
  });

  test('checks the declared sizes before it unpacks anything', () => {
    const archive = lyingAbout(30 * 1024 * 1024 + 1, zipSync({ 'a.txt': bytes(10) }));
    const budget = newBudget();
    expect(() => safeUnzip(archive, all, OFFICE_LIMITS, budget)).toThrow(TOO_BIG);
    expect(budget.total).toBe(0);
    expect(safeUnzip(archive, () => false, OFFICE_LIMITS).size).toBe(0);
  });

  test('stops an entry that unpacks to more than it declared', () => {
    const bomb = lyingAbout(10, zipSync({ 'a.txt': bytes(40 * 1024 * 1024) }));
    const budget = newBudget();
    expect(() => safeUnzip(bomb, all, SMALL, budget)).toThrow(TOO_BIG);
    expect(budget.total).toBeLessThan(20 * 1024 * 1024);
  });

  test('limits archives with a shared budget together', () => {
    const archive = zipSync({ 'a.txt': bytes(800) });
    const budget = newBudget();
    safeUnzip(archive, all, SMALL, budget);
    expect(budget.total).toBe(800);
    expect(() => safeUnzip(archive, all, SMALL, budget)).toThrow(TOO_BIG);
    expect(safeUnzip(archive, all, SMALL).size).toBe(1);
  });

  test('refuses damaged archives and other files', () => {
    const text = Array.from({ length: 500 }, (_, at) => `line ${at * at}`).join('\n');
    const archive = zipSync({ 'a.txt': strToU8(text), 'b.txt': [strToU8(text), { level: 0 }] });
    const damagedAt = (at: number) => archive.map((byte, index) => (index === at ? ~byte : byte));
    const refused = [
      bytes(0),
      strToU8('%PDF-1.7 something else'),
      archive.subarray(0, archive.length - 30),
      archive.subarray(100),
      damagedAt(500),
      damagedAt(archive.length - 1000),
    ];
    for (const wrong of refused) {
      expect(() => safeUnzip(wrong, all, BULK_LIMITS)).toThrow(NOT_A_ZIP);
    }
  });
});
