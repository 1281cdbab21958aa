import { beforeEach, expect, it, vi } from 'vitest';
import type { ImportDoc } from '@/import/importDoc';
import type { LineGroup } from '@/platform/reader/types';
import { propose, review } from './review';
import { useImport } from './useImport';

let answer = (_groups: readonly LineGroup[] | null) => {};
const ask = vi.hoisted(() => vi.fn());
vi.mock('@/platform/reader', () => ({ groupLinesOnDevice: ask }));
vi.mock('expo-router', () => ({ router: { push: vi.fn() } }));

/** The minutes of a meeting, of which no line fits into a section. */
const doc: ImportDoc = {
  source: { type: 'text', name: 'a.txt' },
  title: 'Fair',
  nodes: [{ type: 'para', text: 'Ring the band\nPaint the gate\nPay the band\nOil the gate' }],
};
const GROUPS = [
  { title: 'Music', lines: [0, 2] },
  { title: 'Gate', lines: [1, 3] },
];
const notes = () => useImport.getState().proposal?.sections.map(({ title }) => title);

beforeEach(() => {
  ask.mockReset();
  ask.mockImplementation(() => new Promise((resolve) => (answer = resolve)));
});

it('groups loose lines once the phone’s language model has answered', async () => {
  review(doc, 'meeting');
  expect(useImport.getState().proposal?.leftover).toHaveLength(4);
  answer(GROUPS);
  await vi.waitFor(() => expect(notes()).toEqual(['Music', 'Gate']));
});

it('ignores a late answer if the user has changed the proposal', async () => {
  review(doc, 'meeting');
  const late = answer;
  propose(doc, 'trip', { title: 'My fair' });
  late(GROUPS);
  answer(null);
  await Promise.resolve();
  expect(useImport.getState().proposal).toMatchObject({ kind: 'trip', title: 'My fair' });
  expect(notes()).toEqual([]);
});

it('doesn’t ask the language model about a few lines', () => {
  review({ ...doc, nodes: [{ type: 'para', text: 'One\nTwo\nThree' }] }, 'meeting');
  expect(ask).not.toHaveBeenCalled();
});
