import { describe, expect, it } from 'vitest';
import { newId } from '@/model/newId';
import type { PageDate } from '@/model/records';
import { setClockPref } from '@/model/time/clockTime';
import { growsEvenly } from '@/testing/growsEvenly';
import { inTimeZones } from '@/testing/inTimeZones';
import { aChecklist, aNote, aPage, aText, noteData } from '@/testing/notes';
import { desiredReminders, remindersWithIds } from './desiredReminders';
import { planReminders } from './planNotices';

const DAY = '2026-03-02';
const at = (local: string) => new Date(local).getTime();
const list = (id: string, items: readonly string[], fields = {}) =>
  aNote(id, { dayKey: DAY, segments: [aChecklist(id, items)], ...fields });
const pageOn = (start: string, fields = {}) => {
  const date: PageDate = { start, showOnToday: true, liveActivity: false, remind: true };
  return aPage('trip', { title: 'Trip', date, ...fields });
};

inTimeZones(() => {
  it('reminds of open items at their times', () => {
    const cake = aNote('cake', {
      dayKey: DAY,
      title: 'Party',
      segments: [
        { id: 'friday', type: 'text', text: 'Friday' },
        aChecklist('cake', ['pick up the *cake* at 4:30pm', '✓ candles at 5pm', 'balloons']),
      ],
    });
    const data = noteData([list('bank', ['Call the bank at 3pm'], { title: 'My Note' }), cake]);
    expect(desiredReminders(data, new Date(`${DAY}T14:00`))).toEqual([
      {
        id: 'item:bank0',
        blockId: 'bank',
        segId: 'bank',
        itemId: 'bank0',
        at: at(`${DAY}T15:00`),
        title: 'Call the bank at 3pm',
        body: 'Vellumary · still on your list',
      },
      {
        id: 'item:cake0',
        blockId: 'cake',
        segId: 'cake',
        itemId: 'cake0',
        at: at('2026-03-06T16:30'),
        title: 'pick up the cake at 4:30pm',
        body: 'Party · still on your list',
      },
    ]);
    const later = desiredReminders(data, new Date(`${DAY}T15:00`));
    expect(later.map(({ id }) => id)).toEqual(['item:cake0']);
  });

  it('reminds of an item whose tick no longer shows, since its list became bullets', () => {
    const bullets = { ...aChecklist('vet', ['✓ Vet at 5pm']), type: 'bullets' } as const;
    const data = noteData([list('vet', [], { segments: [bullets] })]);
    expect(desiredReminders(data, new Date(`${DAY}T14:00`))).toMatchObject([{ id: 'item:vet0' }]);
  });

  it('doesn’t say "Tomorrow" on the day itself', () => {
    const data = noteData([list('lunch', ['Leave 7:40am'], { title: 'Tomorrow' })]);
    expect(desiredReminders(data, new Date(`${DAY}T22:00`))).toMatchObject([
      { at: at('2026-03-03T07:40'), body: 'Vellumary · still on your list' },
    ]);
  });

  it.each([
    ['Collect the cake 9.30 tomorrow', 'Collect the cake 9.30 today'],
    ['Tomorrow: dentist 9am', 'Today: dentist 9am'],
    ['Call Ana tmrw morning 9am', 'Call Ana this morning 9am'],
    ['Bins the day after tomorrow 7am', 'Bins today 7am'],
    ['Dentist Wednesday 9am', 'Dentist Wednesday 9am'],
  ])('says on its day that “%s” is today', (item, title) => {
    const data = noteData([list('cake', [item])]);
    expect(desiredReminders(data, new Date(`${DAY}T22:00`))).toMatchObject([{ title }]);
  });

  it.each(['Yesterday', '1 March', 'Last Friday'])(
    'doesn’t remind of the past below "%s"',
    (title) => {
      const data = noteData([list('diary', ['Pub 7pm'], { title })]);
      expect(desiredReminders(data, new Date(`${DAY}T14:00`))).toEqual([]);
    },
  );

  it.each(['Spoke to the bank yesterday.', 'Minutes of 1 March\nAda and Jo were there.'])(
    'reminds of what is to be done below a text that tells of the past: "%s"',
    (text) => {
      const segments = [aText('text', text), aChecklist('todo', ['Call Jo 3pm'])];
      const data = noteData([list('minutes', [], { segments })]);
      expect(desiredReminders(data, new Date(`${DAY}T14:00`))).toMatchObject([
        { at: at(`${DAY}T15:00`) },
      ]);
    },
  );

  it('reads the text above a long list only once', () => {
    const remind = (size: number) => {
      const text = aText('text', 'We walked by the river in the afternoon.\n'.repeat(size));
      const items = Array.from({ length: size }, (_, index) => `Call number ${index} at 3pm`);
      const note = list('calls', [], { segments: [text, aChecklist('calls', items)] });
      desiredReminders(noteData([note]), new Date(`${DAY}T14:00`));
    };
    expect(growsEvenly(remind, 200)).toBe(true);
  });

  it('reads “at 8”, typed in the evening, as this evening', () => {
    const items = [
      'Call Jo at 8',
      'Dentist tomorrow at 8',
      'Film 20:30',
      'Rang Ann 9:30',
      'Swim Mon 9:15',
      'Lock up at 11',
      // These are the next morning.
      'Nurse at 11',
      'Breakfast at 9',
    ];
    const data = noteData([list('late', items, { createdAt: at(`${DAY}T19:00`) })]);
    const moments = desiredReminders(data, new Date(`${DAY}T19:01`)).map((reminder) => reminder.at);
    expect(moments).toEqual([
      at(`${DAY}T20:00`),
      at(`${DAY}T20:30`),
      at(`${DAY}T23:00`),
      ...['08:00', '09:00', '11:00'].map((time) => at(`2026-03-03T${time}`)),
    ]);
  });

  it('reads “at 8” as this evening when it was added then to a list of this morning', () => {
    const item = { id: newId(at(`${DAY}T19:00`)), text: 'Call mum at 8', done: false };
    const segments = [{ id: 'l', type: 'checklist', items: [item] }] as const;
    const data = noteData([list('early', [], { segments, createdAt: at(`${DAY}T09:00`) })]);
    expect(desiredReminders(data, new Date(`${DAY}T19:01`))).toMatchObject([
      { at: at(`${DAY}T20:00`) },
    ]);
  });

  it('reads a time after midnight as one of the coming night', () => {
    const items = [
      'Fireworks at midnight',
      'Bins out midnight',
      'Pills tonight 00:30',
      'Taxi 01:30',
      'Ana Monday 02:00',
    ];
    const others = ['Midnight in Paris', 'Plank 0:45', 'Run 5:30'];
    const deadlines = [
      'Toast on Friday at midnight',
      'Essay Friday midnight',
      'Midnight on Friday',
      'Price goes up midnight Fri',
    ];
    const onFriday = desiredReminders(noteData([list('l', deadlines)]), new Date(`${DAY}T22:01`));
    expect(onFriday.map((reminder) => reminder.at)).toEqual(
      deadlines.map(() => at('2026-03-07T00:00')),
    );
    const data = (time: string) =>
      noteData([list('late', [...items, ...others], { createdAt: at(`${DAY}T${time}`) })]);
    const nightly = (time: string) =>
      desiredReminders(data(time), new Date(`${DAY}T22:01`)).map((reminder) => reminder.at);
    const next = (time: string) => at(`2026-03-03T${time}`);
    expect(nightly('22:00')).toEqual([next('00:00'), next('00:00'), next('00:30'), next('01:30')]);
    // In a note written in the morning, '01:30' may be a duration.
    expect(nightly('09:00')).toEqual([next('00:00'), next('00:00'), next('00:30')]);
  });

  it.each(['12', '24'] as const)('reads “9:15” below "Tonight" as late (%s hours)', (pref) => {
    setClockPref(pref);
    const items = ['Call Jo 9:15', 'Taxi 1:30', 'Vet Fri 9:15', 'Set the alarm 6:30'];
    const momentsIn = (title: string) =>
      desiredReminders(
        noteData([list('late', items, { title, createdAt: at(`${DAY}T08:00`) })]),
        new Date(`${DAY}T08:01`),
      ).map((reminder) => reminder.at);
    const friday = at('2026-03-06T09:15');
    const next = ['2026-03-03T01:30', '2026-03-03T06:30'].map(at);
    expect(momentsIn('Tonight')).toEqual([at(`${DAY}T21:15`), ...next, friday]);
    const onSunday = ['2026-03-08T01:30', '2026-03-08T06:30'].map(at);
    expect(momentsIn('Saturday night')).toEqual([friday, at('2026-03-07T21:15'), ...onSunday]);
    setClockPref('12');
  });

  it('reads “8am”, typed in the evening, as the next morning', () => {
    const items = ['Ring the surgery 8am', 'Rang Ann 8am', 'Walk today 8am', 'Bins 07:15'];
    const momentsIn = (title: string, time: string) => {
      const fields = { title, createdAt: at(`${DAY}T${time}`) };
      const data = noteData([list('late', items, fields)]);
      return desiredReminders(data, new Date(`${DAY}T22:01`)).map((reminder) => reminder.at);
    };
    const next = [at('2026-03-03T07:15'), at('2026-03-03T08:00')];
    expect(momentsIn('My Note', '22:00')).toEqual(next);
    expect(momentsIn('My Note', '07:00')).toEqual([]);
    expect(momentsIn('Today', '22:00')).toEqual([]);
  });

  it('reminds once of an item in a note that repeats, also after its last copy was ticked', () => {
    const copy = (id: string, dayKey: string, item: string) =>
      list(id, [item], { dayKey, scheduleId: 'week' });
    const idsWith = (...notes: ReturnType<typeof copy>[]) =>
      desiredReminders(noteData(notes), new Date(`${DAY}T06:00`)).map(({ id }) => id);
    const bins = 'Bins Monday 7am';
    const old = [copy('sat', '2026-02-28', bins), copy('sun', '2026-03-01', bins)];
    expect(idsWith(...old)).toEqual(['item:sun0']);
    expect(idsWith(...old, copy('mon', DAY, `✓ ${bins}`))).toEqual([]);
    const call = 'Call Ana tomorrow 7am';
    const calls = [copy('sun', '2026-03-01', call), copy('mon', DAY, call)];
    expect(idsWith(...calls)).toEqual(['item:sun0', 'item:mon0']);
  });

  it('reminds of a page the evening before, also across a change of the clock', () => {
    const data = noteData([], [pageOn('2026-03-29', { locked: true })]);
    expect(desiredReminders(data, new Date('2026-03-28T17:00'))).toEqual([
      {
        id: 'item:page-trip',
        blockId: '',
        segId: '',
        itemId: '',
        at: at('2026-03-28T18:00'),
        title: 'Tomorrow: Trip',
        body: 'Sun 29 Mar',
        locked: true,
      },
    ]);
    expect(desiredReminders(data, new Date('2026-03-28T18:30'))).toEqual([]);
  });
});

describe('the selection of reminders', () => {
  it('takes the 50 earliest, also of notes from long ago', () => {
    const items = Array.from(
      { length: 60 },
      (_, i) => `call at ${String(i % 24).padStart(2, '0')}:30`,
    );
    const data = noteData([
      list('many', items, { dayKey: '2026-03-03' }),
      list('old', ['fly on 3 March at 8am', 'land on 9 March at 8am'], { dayKey: '2025-04-20' }),
    ]);
    const desired = desiredReminders(data, new Date(`${DAY}T14:00`));
    expect(desired).toHaveLength(50);
    expect(desired.at(-1)?.at).toBe(at('2026-03-03T18:30'));
    expect(desired.map(({ id }) => id)).toContain('item:old0');
    const landing = remindersWithIds(data, new Set(['item:old1']));
    expect(landing.map(({ at }) => at)).toEqual([at('2026-03-09T08:00')]);
  });
});

describe('what changes on the phone', () => {
  const wanted = { id: 'item:a', at: 5, title: 'Call', body: 'Home' };
  const other = { id: 'check-in', at: 5, title: 'Still open', body: '' };
  it.each([
    ['nothing for a note’s new name', { body: 'Work' }, [], []],
    ['a new text', { title: 'Ring' }, ['item:a'], ['item:a']],
    ['a new time', { at: 6 }, ['item:a'], ['item:a']],
    ['what is no longer wanted', { id: 'item:b' }, ['item:b'], ['item:a']],
  ])('%s', (_, old, cancel, schedule) => {
    const plan = planReminders([wanted], [{ ...wanted, ...old }, other]);
    expect(plan.cancel).toEqual(cancel);
    expect(plan.schedule.map(({ id }) => id)).toEqual(schedule);
  });
});
