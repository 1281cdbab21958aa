import { describe, expect, it } from 'vitest';
import type { Schedule } from '@/model/records';
import { addDays } from '@/model/time/dayKey';
import { utcOffsetAt } from '@/model/time/utcOffset';
import { inTimeZones } from '@/testing/inTimeZones';
import { aChecklist, aNote, aPage, frozen, noteData } from '@/testing/notes';
import {
  addMissedCopies,
  addScheduledCopies,
  applySchedule,
  followRestored,
  isDue,
  isUntouchedCopy,
  type ScheduleRule,
  scheduleNotices,
} from './schedules';

const EVERY_DAY = [0, 1, 2, 3, 4, 5, 6];
const TODAY = '2026-03-02'; // a Monday
const NOW = 5000;

const repeating = (schedules: readonly Schedule[], ...deleted: string[]) => ({
  schedules,
  syncTombstones: Object.fromEntries(deleted.map((id) => [id, NOW])),
});
const aSchedule = (id: string, fields: Partial<Schedule> = {}): Schedule => ({
  id,
  title: id,
  segments: [],
  days: EVERY_DAY,
  createdAt: 1,
  ...fields,
});

inTimeZones(() => {
  describe('a rule is due', () => {
    it.each<[string, Partial<Schedule>, string, string, string[]]>([
      [
        'on its weekdays every week',
        { days: [1, 3] },
        '2025-01-13',
        '2025-01-22',
        ['2025-01-13', '2025-01-15', '2025-01-20', '2025-01-22'],
      ],
      [
        'every other week, counted from the Monday before its start',
        { every: 'fortnight', days: [1, 3], start: '2025-01-15' },
        '2025-01-01',
        '2025-02-11',
        ['2025-01-15', '2025-01-27', '2025-01-29', '2025-02-10'],
      ],
      [
        'every other week while the clocks change',
        { every: 'fortnight', days: [0], start: '2025-03-09' },
        '2025-03-01',
        '2025-04-20',
        ['2025-03-09', '2025-03-23', '2025-04-06', '2025-04-20'],
      ],
      [
        'at the end of a month without its day',
        { every: 'month', days: [], start: '2025-01-31' },
        '2025-01-01',
        '2025-04-30',
        ['2025-01-31', '2025-02-28', '2025-03-31', '2025-04-30'],
      ],
      [
        'on 28 February in a year without the 29th',
        { every: 'year', days: [], start: '2024-02-29' },
        '2024-01-01',
        '2028-12-31',
        ['2024-02-29', '2025-02-28', '2026-02-28', '2027-02-28', '2028-02-29'],
      ],
      ['never without the start it needs', { every: 'month' }, '2025-01-01', '2025-02-01', []],
    ])('%s', (_, rule, from, to, expected) => {
      const due: string[] = [];
      for (let day = from; day <= to; day = addDays(day, 1)) {
        if (isDue(aSchedule('s', rule), day)) due.push(day);
      }
      expect(due).toEqual(expected);
    });
  });

  it('is announced at eight in the morning until the copy is there', () => {
    const schedules = repeating([
      aSchedule('weekly', { title: ' ', days: [1] }),
      aSchedule('daily'),
    ]);
    const data = noteData([aNote('copy', { dayKey: '2026-03-30', scheduleId: 'daily' })]);
    const at = (...moment: [day: number, hours: number, minutes?: number]) =>
      new Date(2026, 2, ...moment);
    const ids = (now: Date, days: number) =>
      scheduleNotices(data, schedules, now, days).map((notice) => notice.id);

    expect(ids(at(28, 7, 59), 3)).toEqual([
      'sched:daily:2026-03-28',
      'sched:daily:2026-03-29',
      'sched:weekly:2026-03-30',
    ]);
    expect(ids(at(28, 8), 2)).toEqual(['sched:daily:2026-03-29']);
    expect(scheduleNotices(data, schedules, at(28, 8), 3)[1]).toEqual({
      id: 'sched:weekly:2026-03-30',
      at: at(30, 8).getTime(),
      title: 'Your scheduled note',
      body: 'It’s back on Today, fresh and ready.',
    });
    expect(ids(at(1, 12), 60)).toHaveLength(24);
  });

  it('is announced by its text when it has no title', () => {
    const segments = [{ id: 's', type: 'text', text: 'Take the pill at **8**' } as const];
    const schedules = repeating([aSchedule('daily', { title: 'My Note', segments })]);
    const [notice] = scheduleNotices(noteData([]), schedules, new Date(2026, 2, 28, 7));
    expect(notice?.title).toBe('Take the pill at 8');
  });
});

describe("a day's copies", () => {
  const schedules = frozen([
    aSchedule('young', { createdAt: 9 }),
    aSchedule('old', { createdAt: 2, segments: [aChecklist('list', ['✓ Water'])] }),
    aSchedule('hasCopy'),
    aSchedule('notToday', { days: [2] }),
  ]);
  const ours = repeating(schedules);
  const data = noteData([
    aNote('yesterday', { dayKey: '2026-03-01', scheduleId: 'old', pinned: true }),
    aNote('own'),
    aNote('source', { scheduleId: 'hasCopy' }),
  ]);

  it('are put first, the oldest rule on top, and stay pinned', () => {
    const filled = addScheduledCopies(data, ours, TODAY, NOW);
    expect(filled.days[TODAY]).toEqual([
      'sch-old-2026-03-02',
      'sch-young-2026-03-02',
      'own',
      'source',
    ]);
    expect(filled.blocks['sch-old-2026-03-02']).toMatchObject({
      title: 'old',
      scheduleId: 'old',
      createdAt: NOW,
      utcOffset: utcOffsetAt(NOW),
      pinned: true,
      segments: [{ items: [{ text: 'Water', done: false }] }],
    });
    expect(filled.blocks['sch-young-2026-03-02']?.pinned).toBeUndefined();
    expect(filled.blocks.yesterday).toMatchObject({ pinned: false, updatedAt: NOW });
    expect(addScheduledCopies(filled, ours, TODAY, NOW)).toBe(filled);
    // The user taps a reminder of a day on which they didn't open the application.
    const late = addScheduledCopies(filled, ours, '2026-02-28', NOW);
    expect(late.blocks['sch-old-2026-02-28']?.pinned).toBeUndefined();
    expect(late.blocks['sch-old-2026-03-02']?.pinned).toBe(true);
  });

  it('are created later if nobody opened the application on that day, unless the note is due again today', () => {
    const created = new Date('2026-02-23T12:00').getTime();
    const schedules = [
      aSchedule('daily'),
      aSchedule('rent', { every: 'month', days: [], start: '2026-01-31' }),
      aSchedule('thrice', { days: [3, 5, 6] }),
      aSchedule('longAgo', { every: 'month', days: [], start: '2026-01-22' }),
      aSchedule('new', { days: [1, 2], createdAt: created }),
      aSchedule('deleted', { days: [0] }),
      aSchedule('late', { days: [2], updatedAt: created }),
    ];
    const settings = repeating(schedules, 'sch-deleted-2026-03-01');
    const data = addMissedCopies(noteData([]), settings, TODAY, NOW);
    expect(data.days).toEqual({
      '2026-02-28': ['sch-rent-2026-02-28', 'sch-thrice-2026-02-28'],
      '2026-02-24': ['sch-late-2026-02-24'],
    });
    expect(addMissedCopies(data, settings, TODAY, NOW)).toBe(data);
  });

  it('aren’t created again after the user has moved them', () => {
    const filled = addScheduledCopies(data, ours, TODAY, NOW);
    const moved = { ...filled, days: { ...filled.days, [TODAY]: ['own', 'source'] } };
    expect(addScheduledCopies(moved, ours, TODAY, NOW)).toBe(moved);
  });

  it('aren’t created again after the user has deleted them', () => {
    const deleted = repeating(schedules, 'sch-old-2026-03-02', 'sch-young-2026-03-02');
    expect(addScheduledCopies(data, deleted, TODAY, NOW)).toBe(data);
  });

  it('aren’t created while the note that they copy is on a locked page', () => {
    const wifi = frozen([aSchedule('wifi', { segments: [aChecklist('list', ['Password'])] })]);
    const comesBack = (id: string, item: string, locked = true) => {
      const note = { scheduleId: 'wifi', pageId: 'page', dayKey: '2026-03-01' };
      const segments = [aChecklist('x', [item])];
      const moved = noteData([aNote(id, { ...note, segments })], [aPage('page', { locked })]);
      return addScheduledCopies(moved, repeating(wifi), TODAY, NOW) !== moved;
    };
    expect(comesBack('source', 'Password and more')).toBe(false);
    expect(comesBack('sch-wifi-2026-03-01', 'Password')).toBe(false);
    expect(comesBack('source', 'Password', false)).toBe(true);
    // A diary is filled in anew each day.
    expect(comesBack('sch-wifi-2026-03-01', 'Slept well')).toBe(true);
  });

  it('never overwrite the same copy that was edited on another device', () => {
    const made = addScheduledCopies(data, ours, TODAY, NOW).blocks['sch-old-2026-03-02'];
    expect(made?.updatedAt).toBe(2);
    expect(made && isUntouchedCopy(made)).toBe(true);
    expect(made && isUntouchedCopy({ ...made, updatedAt: NOW + 1 })).toBe(false);
  });

  it('aren’t duplicated when a stopped schedule is restored under a new id', () => {
    const stopped = frozen([aSchedule('hasCopy')]);
    const back = frozen([aSchedule('other'), { ...aSchedule('hasCopy'), id: 'back' }]);
    const followed = followRestored(data, stopped, back, NOW);
    expect(followed.blocks.source).toMatchObject({ scheduleId: 'back', updatedAt: NOW });
    const filled = addScheduledCopies(followed, repeating(back), TODAY, NOW);
    expect(filled.days[TODAY]).toEqual(['sch-other-2026-03-02', 'own', 'source']);
    expect(followRestored(data, stopped, stopped, NOW)).toBe(data);
  });
});

describe('setting a rule', () => {
  const data = noteData(
    [
      aNote('plain', { title: 'Water', segments: [aChecklist('list', ['✓ Roses'])] }),
      aNote('repeats', { scheduleId: 'fortnight' }),
      aNote('orphan', { scheduleId: 'gone' }),
      aNote('onPage', { pageId: 'page', scheduleId: 'other' }),
    ],
    [aPage('page')],
  );
  const schedules = frozen([
    aSchedule('fortnight', {
      every: 'fortnight',
      days: [1],
      start: '2026-01-05',
      lockScreen: true,
    }),
    aSchedule('other'),
  ]);
  const apply = (id: string, rule?: ScheduleRule | null) =>
    applySchedule(data, { schedules }, id, rule, TODAY, NOW);

  it('makes a schedule of the note as it is now', () => {
    const change = apply('plain', { days: [5, 1, 5] });
    const made = change?.schedules[2];
    expect(made).toEqual({
      id: expect.any(String),
      title: 'Water',
      segments: [expect.objectContaining({ type: 'checklist' })],
      days: [1, 5],
      createdAt: NOW,
      updatedAt: NOW,
    });
    expect(made?.segments).toMatchObject([{ items: [{ text: 'Roses', done: false }] }]);
    expect(change?.data.blocks.plain).toMatchObject({ scheduleId: made?.id, updatedAt: NOW });
  });

  it('keeps a fortnightly rule in step unless it becomes another repeat', () => {
    const sameRepeat = apply('repeats', { every: 'fortnight', days: [3] });
    expect(sameRepeat?.data).toBe(data);
    expect(sameRepeat?.schedules[0]).toMatchObject({ id: 'fortnight', start: '2026-01-05' });
    expect(apply('repeats', { every: 'month', days: [] })?.schedules[0]).toMatchObject({
      every: 'month',
      start: TODAY,
      createdAt: 1,
    });
  });

  it('ends the repeat without a rule or without days', () => {
    for (const rule of [null, undefined, { days: [] }, { every: 'fortnight', days: [] } as const]) {
      expect(apply('repeats', rule)).toEqual({
        data,
        schedules: [schedules[1]],
        gone: ['fortnight'],
      });
      for (const id of ['plain', 'orphan']) expect(apply(id, rule)).toBeNull();
    }
  });

  it('counts the note as the copy of its day, even if it is then deleted', () => {
    const change = apply('plain', { days: [1] });
    const source = change?.data.blocks.plain;
    expect(change?.gone).toEqual([`sch-${source?.scheduleId}-${TODAY}`]);
    expect(apply('repeats', { days: [1] })?.gone).toEqual([]);
  });

  it('can only end a schedule on a page', () => {
    expect(apply('onPage', { days: [1] })).toBeNull();
    expect(apply('onPage', null)?.gone).toEqual(['other']);
    expect(apply('toString', { days: [1] })).toBeNull();
  });
});
