import { expect, it } from 'vitest';
import { EMPTY_DATA } from '@/model/kinds';
import { phoneLocale, setPhoneLocale } from '@/model/text/phoneLocale';
import { listDay } from '@/model/time/listDay';
import { insertBlock, updateBlock } from './noteOperations';
import { nameTomorrow, tomorrowList } from './tomorrowList';

const at = (local: string) => new Date(local).getTime();
const EVENING = at('2026-03-02T21:00');

it('creates one list for tomorrow each evening', () => {
  const list = tomorrowList(EMPTY_DATA, '2026-03-02', EVENING);
  expect(list).toMatchObject({ title: 'Tomorrow', pinned: true, dayKey: '2026-03-02' });
  const data = insertBlock(EMPTY_DATA, list);
  expect(tomorrowList(data, '2026-03-02', EVENING + 1)).toBe(list);
  expect(tomorrowList(data, '2026-03-03', at('2026-03-03T21:00')).id).not.toBe(list.id);
});

it('names the list after its day once that has come', () => {
  const list = tomorrowList(EMPTY_DATA, '2026-03-02', EVENING);
  const data = insertBlock(EMPTY_DATA, list);
  expect(nameTomorrow(data, '2026-03-02', 2)).toBe(data);
  const named = nameTomorrow(data, '2026-03-03', 3);
  expect(named.blocks[list.id]?.title).toBe('Tuesday');
  expect(nameTomorrow(named, '2026-03-04', 4)).toBe(named);
  expect(nameTomorrow(data, '2026-03-06', 3).blocks[list.id]?.title).toBe('Tuesday');
  const again = updateBlock(named, list.id, () => list, at('2026-03-06T09:00'));
  expect(nameTomorrow(again, '2026-03-07', 5)).toBe(again);

  const night = at('2026-03-03T00:40');
  expect(tomorrowList(named, '2026-03-03', night).id).toBe(list.id);
  expect(tomorrowList(EMPTY_DATA, '2026-03-03', night).title).toBe('Tuesday');
});

it('keeps the list for its day on phones in any language', () => {
  const usual = phoneLocale() ?? 'en-GB';
  setPhoneLocale('de-DE');
  const list = tomorrowList(EMPTY_DATA, '2026-03-02', EVENING);
  const named = nameTomorrow(insertBlock(EMPTY_DATA, list), '2026-03-03', 3).blocks[list.id];
  expect(named && listDay(named, list.segments[0]?.id ?? '', list.dayKey)).toBe('2026-03-03');
  setPhoneLocale(usual);
});
