import { beforeEach, expect, it, vi } from 'vitest';
import type { MakeDocument } from '@/platform/paper/types';
import { useNotes } from '@/state/useNotes';
import { aNote, noteData } from '@/testing/notes';
import { monthRange } from './bookOfDays';
import { shareBookPdf } from './printOut';

const SHEETS = 5;
const phone = vi.hoisted(() => ({ read: [] as string[], books: [] as string[][], fonts: true }));

vi.mock('@/theme/fontAssets', () => ({ FONT_ASSETS: {} }));
vi.mock('@/platform/locale', () => ({ readLocale: () => ({ tag: 'en-GB' }) }));
vi.mock('@/platform/paper', () => ({
  mostPhotos: 2,
  fontAddress: async () => (phone.fonts ? 'font:' : Promise.reject(new Error('No font'))),
  photoSource: async (file: string, among: number) => {
    phone.read.push(`${file} of ${among}`);
    return file === 'gone.jpg' ? null : `data:${file}`;
  },
  sharePdf: async (_file: object, _paper: string, documents: readonly MakeDocument[]) => {
    const book: string[] = [];
    for (const make of documents) book.push(await make(book.length * SHEETS));
    phone.books.push(book);
  },
}));

beforeEach(() => Object.assign(phone, { read: [], books: [], fonts: true }));

const photosOn = (day: string, ...files: readonly string[]) =>
  aNote(day, {
    dayKey: `2026-03-${day}`,
    segments: files.map((file) => ({ id: file, type: 'photo', file, width: 1, height: 1 })),
  });

it('splits a book with many photos into several documents', async () => {
  const days = [
    photosOn('01', 'a.jpg'),
    photosOn('02', 'b.jpg'),
    photosOn('03', 'c.jpg', 'c.jpg', 'gone.jpg', 'd.jpg'),
  ];
  useNotes.setState({ data: noteData(days) });
  const steps: string[] = [];
  await shareBookPdf(monthRange(2026, 2), false, true, (done, all) => steps.push(`${done}/${all}`));

  expect(phone.read).toEqual([
    'a.jpg of 2',
    'b.jpg of 2',
    'c.jpg of 3',
    'gone.jpg of 3',
    'd.jpg of 3',
  ]);
  expect(steps).toEqual(['1/5', '2/5', '3/5', '4/5', '5/5']);
  const [[first = '', second = ''] = []] = phone.books;
  expect(first).toMatch(/class="cover".*data:a\.jpg.*data:b\.jpg/s);
  expect(second).toContain('counter-reset: page 5');
  expect(second.match(/src="[^"]*"/g)).toEqual([
    'src="data:c.jpg"',
    'src="data:c.jpg"',
    'src=""',
    'src="data:d.jpg"',
  ]);
  expect([first, second].map((each) => each.includes('<footer>'))).toEqual([false, true]);
});

it('prints in a fallback font when its own can’t be read, and tries again next time', async () => {
  vi.resetModules();
  const print = await import('./printOut');
  const makeBook = () => print.shareBookPdf(monthRange(2026, 2), false, false, () => {});
  phone.fonts = false;
  await makeBook();
  phone.fonts = true;
  await makeBook();
  expect(phone.books.map(([book]) => book?.includes('@font-face'))).toEqual([false, true]);
});
