import * as Clipboard from 'expo-clipboard';
import { act, fireEvent, screen } from 'expo-router/testing-library';
import type { Segment } from '@/model/records';
import { BACKGROUND_JOBS } from '@/shell/later/backgroundJobs';
import { startAll } from '@/shell/startAll';
import { useNotes } from '@/state/useNotes';
import { aChecklist, aNote } from '@/testing/notes';
import { renderDay } from './renderDay';

const began: string[] = [];
const mockJob = (name: string) => () => {
  began.push(name);
  if (name === 'notices') throw new Error('Broken');
  return () => began.push(`${name} ended`);
};
jest.mock('@/surfaces/notices/startNotices', () => ({ startNotices: () => mockJob('notices')() }));
jest.mock('@/storage/cloudSync', () => ({ startSync: () => mockJob('sync')() }));
jest.mock('@/storage/backups', () => ({ startAutoBackup: () => mockJob('backups')() }));

const DAY = '2026-03-02';

beforeEach(() => void jest.spyOn(console, 'error').mockImplementation(() => {}));

it('shows a note that can’t be rendered as plain text, and all others as usual', async () => {
  const copy = jest.spyOn(Clipboard, 'setStringAsync').mockResolvedValue(true);
  const place = { id: 'l', type: 'location', name: { en: '**Lake**' }, address: '' };
  const broken = place as unknown as Segment;
  await renderDay(DAY, [
    aNote('whole', { title: 'Groceries', segments: [aChecklist('m', ['Milk'])] }),
    aNote('broken', { title: 'Packing', segments: [broken] }),
  ]);
  expect(screen.getByRole('checkbox', { name: 'Milk' })).toBeTruthy();
  expect(screen.getByText('Packing\nLake')).toBeTruthy();
  await fireEvent.press(screen.getByRole('button', { name: 'Copy the words of this note' }));
  expect(copy).toHaveBeenCalledWith('Packing\nLake');

  const segments = [aChecklist('l', ['Stove'])];
  const { blocks } = useNotes.getState().data;
  const repaired = { ...blocks, broken: aNote('broken', { title: 'Packing', segments }) };
  await act(() => useNotes.getState().changeNotes((data) => ({ ...data, blocks: repaired })));
  expect(screen.getByRole('checkbox', { name: 'Stove' })).toBeTruthy();
});

it('starts every background job, also after one that fails, and stops them', async () => {
  const stop = startAll(BACKGROUND_JOBS);
  expect(began).toEqual(['notices', 'sync', 'backups']);
  stop();
  expect(began.slice(3)).toEqual(['sync ended', 'backups ended']);
});
