import { router } from 'expo-router';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { abandonEdit } from '@/editor/edits/abandonEdit';
import { valuesOf } from '@/model/layeredMap';
import { looseEnds } from '@/model/notes/looseEnds';
import { makeBlock, makeListSegment } from '@/model/notes/makeBlock';
import type { Block, DayKey, Millis, NoteData, Schedule } from '@/model/records';
import { addDays, dayKeyFor } from '@/model/time/dayKey';
import { START_STATE } from '@/state/notesState';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import {
  followChecklist,
  followTodaysRepeats,
  unfollowChecklist,
} from '@/surfaces/lockScreen/followChecklist';
import { syncOutside } from '@/surfaces/syncOutside';
import { aChecklist, aNote, aPage, aShare, aText, noteData } from '@/testing/notes';
import { phone, phoneNotifications } from '@/testing/phone';
import { askAgain } from './mayPost';
import { syncReminders } from './reminders';
import { startNotices } from './startNotices';
import { onDue } from './whileClosed';

vi.mock('expo-router', () => ({ router: { dismissTo: vi.fn(), navigate: vi.fn() } }));
vi.mock('@/storage/persistence', () => ({
  startPersistence: async () => {},
  flushSaves: async () => {},
}));
vi.mock('react-native', () => ({ Platform: { OS: 'android' } }));
vi.mock('@/platform/widgets', () => ({ widgetHost: { redraw: async () => {} } }));
vi.mock('@/platform/notifications', async () => ({
  notifications: (await import('@/testing/phone')).phoneNotifications,
}));
vi.mock('@/platform/appState', () => ({
  currentAppState: () => phone.appState,
  onAppState: (listener: never) => {
    phone.appStateListeners.add(listener);
    return () => phone.appStateListeners.delete(listener);
  },
}));

const notes = () => useNotes.getState();
const settle = () => vi.advanceTimersByTimeAsync(1300);
const moment = (local: string) => new Date(local).getTime();
const waiting = (prefix: string) =>
  [...phone.waiting.values()].filter(({ notice }) => notice.id.startsWith(prefix));

const ANY_CHANNEL = { id: '', name: '', description: '', manner: 'normal' } as const;

const isDone = () => {
  const [list] = notes().data.blocks.call?.segments ?? [];
  return list?.type === 'checklist' && list.items[0]?.done === true;
};

let stop = () => {};
const zone = process.env.TZ;

beforeEach(() => {
  vi.useFakeTimers();
  phone.reset();
  useNotes.setState({ ...START_STATE, hydrated: true });
  useUI.getState().stopEditing();
});
afterEach(() => {
  stop();
  process.env.TZ = zone;
  vi.useRealTimers();
});

function start(local: string, data: NoteData = noteData([]), settings = {}) {
  vi.setSystemTime(moment(local));
  useNotes.setState({ data, settings: { ...START_STATE.settings, ...settings } });
  stop = startNotices();
  return settle();
}

const DAY = '2026-03-02';
const call = (fields: Partial<Block> = {}) =>
  aNote('call', {
    dayKey: DAY,
    segments: [aChecklist('call', ['Call the bank at 3pm'])],
    ...fields,
  });

describe('a year of reminders', () => {
  const ZONES = ['Europe/Berlin', 'America/New_York', 'Australia/Lord_Howe'];

  /** The reminders that the phone must have scheduled, computed from the notes in the simplest way. */
  function expected(data: NoteData): Record<string, Millis> {
    const open = Object.entries(data.days).flatMap(([dayKey, ids]) =>
      ids.flatMap((id) =>
        (data.blocks[id]?.segments ?? []).flatMap((segment) =>
          segment.type !== 'checklist'
            ? []
            : segment.items
                .filter(({ done, text }) => !done && / at /.test(text))
                .map(({ id: item, text }): [string, Millis] => [
                  `item:${item}`,
                  moment(`${dayKey}T${text.slice(-5)}`),
                ]),
        ),
      ),
    );
    const toCome = open.filter(([, at]) => at > Date.now()).sort((a, b) => a[1] - b[1]);
    return Object.fromEntries(toCome.slice(0, 50));
  }

  it('is right after every change, restart and shift of the clock', async () => {
    let state = 2;
    const random = (below: number) => {
      state = (Math.imul(state, 48_271) >>> 0) % 2_147_483_647;
      return state % below;
    };
    const pick = <T>(list: readonly T[]) => list[random(list.length)];
    const time = () => `${String(random(24)).padStart(2, '0')}:${random(6)}${random(10)}`;
    let made = 0;
    const add = (dayKey: DayKey, items: number) => {
      made += 1;
      const texts = Array.from({ length: items }, (_, i) => `Call ${i} at ${time()}`);
      notes().addBlock(aNote(`n${made}`, { dayKey, segments: [aChecklist(`l${made}x`, texts)] }));
    };
    const today = () => dayKeyFor(Date.now());
    const someNote = () =>
      pick(notes().data.days[pick([today(), addDays(today(), 1)]) ?? ''] ?? []);
    const changeItem = (change: (text: string) => object) => {
      const id = someNote();
      if (!id) return;
      notes().setSegments(id, (segments) =>
        segments.map((segment) => {
          if (segment.type !== 'checklist') return segment;
          const chosen = random(segment.items.length);
          const items = segment.items.map((item, i) =>
            i === chosen ? { ...item, ...change(item.text) } : item,
          );
          return { ...segment, items };
        }),
      );
    };
    let kept = notes().data;
    const happenings: readonly (() => unknown)[] = [
      () => add(addDays(today(), random(4)), 1 + random(4)),
      () => add(today(), 1),
      () => changeItem(() => ({ done: true })),
      () => changeItem(() => ({ done: false })),
      () => changeItem((text) => ({ text: `${text.slice(0, -5)}${time()}` })),
      () => notes().deleteBlock(someNote() ?? ''),
      () => notes().moveToDay(someNote() ?? '', addDays(today(), random(3))),
      () => notes().moveNoteToPage(someNote() ?? '', { newPage: true }),
      () => {
        process.env.TZ = pick(ZONES);
      },
      () => vi.setSystemTime(Date.now() + (random(5) - 2) * 1_800_000),
      () => {
        phone.restart();
        stop();
        stop = startNotices();
      },
      () => {
        kept = notes().data;
      },
      () => useNotes.setState({ data: kept }),
      () => random(20) === 0 && add(addDays(today(), 1), 500),
      () => {
        const ring = pick(phone.delivered);
        return ring && phone.answer(ring, 'item-done');
      },
    ];

    await start('2026-01-01T08:00');
    const end = moment('2027-01-01T08:00');
    const rung = new Set<string>();
    while (Date.now() < end) {
      vi.setSystemTime(Date.now() + random(16 * 3_600_000));
      for (const { id, data } of phone.deliver()) {
        const ring = `${id} ${data.at}`;
        const item = notes()
          .data.blocks[`${data.blockId}`]?.segments.flatMap((s) =>
            s.type === 'checklist' ? s.items : [],
          )
          .find((it) => it.id === data.itemId);
        expect(item, ring).toMatchObject({ done: false });
        rung.add(ring);
      }
      pick(happenings)?.();
      phone.go('active');
      await settle();
      // Others were skipped by a change of the time zone, and come at once.
      const planned = waiting('item:')
        .filter(({ notice, at }) => moment(`${notice.data.clock}`) === at)
        .map(({ notice, at }) => [notice.id, at]);
      expect(Object.fromEntries(planned)).toEqual(expected(notes().data));
      const before = phone.calls;
      phone.go('active');
      await settle();
      expect(phone.calls).toBe(before);
    }
    expect(rung.size).toBeGreaterThan(100);
  });
});

describe('over weeks, a reminder', () => {
  /** The one item with these words that isn't done, in the latest note that has it. */
  const itemNow = (text: string) =>
    Object.values(notes().data.blocks)
      .flatMap((block) => ticksOf(block, text))
      .at(-1);
  const ticksOf = ({ id: blockId, segments }: Block, text: string) =>
    segments.flatMap((segment) =>
      segment.type === 'checklist'
        ? segment.items
            .filter((item) => item.text === text)
            .map(({ id: itemId }) => ({ blockId, itemId, done: true }))
        : [],
    );
  const leftOpen = () =>
    looseEnds(notes().data, dayKeyFor(Date.now()), notes().settings.looseEndsHandled);

  let isOff = false;
  const HAPPENINGS = {
    carried: () => notes().addLooseEnds(leftOpen()),
    'let go': () => leftOpen().forEach(notes().letGoOfLooseEnd),
    ticked: (text) => notes().tickItems([itemNow(text)].flatMap((tick) => tick ?? [])),
    'moved to tomorrow': (text) =>
      notes().moveToDay(itemNow(text)?.blockId ?? '', addDays(dayKeyFor(Date.now()), 1)),
    off: () => {
      isOff = true;
    },
    on: () => {
      isOff = false;
      phone.restart();
    },
    'to New York': () => {
      process.env.TZ = 'America/New_York';
    },
  } as const satisfies Record<string, (text: string) => unknown>;

  /** Moves the clock to `end`. Meanwhile the phone delivers reminders, and the user starts the application daily at 8. */
  async function liveUntil(end: Millis) {
    while (Date.now() < end) {
      const eight = new Date();
      eight.setHours(8, 0, 0, 0);
      if (eight.getTime() <= Date.now()) eight.setDate(eight.getDate() + 1);
      const rings = isOff ? [] : [...phone.waiting.values()].map(({ at }) => at);
      vi.setSystemTime(Math.min(end, eight.getTime(), ...rings));
      if (isOff) continue;
      phone.deliver();
      if (Date.now() !== eight.getTime()) continue;
      phone.go('active');
      await settle();
      phone.go('background');
      await vi.advanceTimersByTimeAsync(0);
    }
  }

  it.each<
    [
      line: string,
      written: string,
      then: readonly [string, keyof typeof HAPPENINGS][],
      rings: string[],
    ]
  >([
    ['Dentist 15 April 10:30', '2027-03-25T09:00', [], ['2027-04-15T10:30']],
    ['Fetch the kids at half past three', '2027-01-04T09:10', [], ['2027-01-04T15:30']],
    [
      'Dentist 15 April 10:30',
      '2027-03-25T09:00',
      [
        ['2027-03-27T09:00', 'let go'],
        ['2027-04-10T09:00', 'carried'],
      ],
      [],
    ],
    [
      'Water plants tomorrow 18:00',
      '2027-01-04T09:10',
      [['2027-01-05T09:00', 'carried']],
      ['2027-01-05T18:00'],
    ],
    [
      'Call the plumber Thursday 3pm',
      '2027-01-04T09:10',
      [
        ['2027-01-05T09:00', 'carried'],
        ['2027-01-06T09:00', 'carried'],
      ],
      ['2027-01-07T15:00'],
    ],
    [
      'Pay the deposit Friday at noon',
      '2027-01-04T09:10',
      [
        ['2027-01-05T09:00', 'carried'],
        ['2027-01-06T10:00', 'ticked'],
      ],
      [],
    ],
    [
      'Dentist Friday 3pm',
      '2027-01-06T09:00',
      [['2027-01-09T10:00', 'carried']],
      ['2027-01-08T15:00'],
    ],
    [
      'Surveyor tomorrow 10:00',
      '2027-01-04T09:10',
      [['2027-01-04T21:00', 'moved to tomorrow']],
      ['2027-01-05T10:00'],
    ],
    [
      'Call the bank at 15:00',
      '2027-01-04T16:10',
      [['2027-01-04T21:00', 'moved to tomorrow']],
      ['2027-01-05T15:00'],
    ],
    [
      'Bins out Thursday 19:00',
      '2027-01-04T09:10',
      [
        ['2027-01-07T18:00', 'off'],
        ['2027-01-07T23:00', 'on'],
        ['2027-01-08T09:00', 'carried'],
      ],
      [],
    ],
    [
      'Bins out Thursday 19:00',
      '2027-01-04T09:10',
      [
        ['2027-01-07T18:50', 'off'],
        ['2027-01-07T19:10', 'on'],
      ],
      ['2027-01-07T19:10'],
    ],
    [
      'Dinner 12 February 19:00',
      '2027-01-04T09:10',
      [['2027-02-01T12:00', 'to New York']],
      ['2027-02-12T19:00'],
    ],
  ])('rings when it says: %s, written %s, %j', async (line, written, then, rings) => {
    const note = aNote('n', { dayKey: written.slice(0, 10), segments: [aChecklist('n', [line])] });
    await start(written, noteData([note]));
    for (const [when, happens] of then) {
      await liveUntil(moment(when));
      HAPPENINGS[happens](line);
      await settle();
    }
    await liveUntil(Date.now() + 40 * 24 * 3_600_000);
    const heard = phone.delivered.map(({ at }) => at);
    expect(heard).toEqual(rings.map(moment));
  });
});

describe('a reminder', () => {
  it('is ticked or snoozed once by its buttons, even if the phone reports a press twice', async () => {
    await start(`${DAY}T14:00`, noteData([call()]));
    vi.setSystemTime(moment(`${DAY}T15:00`));
    phone.deliver();
    const first = [...phone.shown.values()][0];
    if (!first) throw new Error('Nothing rang');
    expect(first.notice).toMatchObject({
      title: 'Call the bank at 3pm',
      channel: { id: 'reminders', manner: 'loud' },
      buttons: { id: 'item-reminder', buttons: [{ title: 'Done' }, { title: 'Snooze 10 min' }] },
    });
    await Promise.all([phone.answer(first, 'item-snooze'), phone.answer(first, 'item-snooze')]);
    expect(phone.shown.size).toBe(0);
    expect(waiting('item:')).toMatchObject([{ at: moment(`${DAY}T15:10`) }]);

    vi.setSystemTime(moment(`${DAY}T15:10`));
    phone.deliver();
    const second = [...phone.shown.values()][0];
    if (!second) throw new Error('It never came back');
    await phone.answer(second, 'item-done');
    expect(isDone()).toBe(true);
    expect([phone.shown.size, phone.waiting.size]).toEqual([0, 0]);

    notes().setSegments('call', () => [aChecklist('call', ['Call the bank at 3pm'])]);
    await phone.answer(second, 'item-done');
    expect(isDone()).toBe(false);
  });

  it('comes in time although it was delivered and snoozed while the clock was a year ahead', async () => {
    await start(`${DAY}T14:00`, noteData([call()]));
    vi.setSystemTime(moment('2027-03-02T14:00'));
    phone.deliver();
    const [ring] = phone.shown.values();
    if (ring) await phone.answer(ring, 'item-snooze');
    vi.setSystemTime(moment(`${DAY}T14:05`));
    // `plugins/withTimeZones.js` calls it when the clock was set.
    await onDue();
    expect(waiting('item:')).toMatchObject([{ at: moment(`${DAY}T15:00`) }]);
  });

  it('that was snoozed is cancelled when its item is done, but not when reminders are turned off', async () => {
    await start(`${DAY}T15:00`, noteData([call()]), {
      itemReminders: false,
      reminderSnoozes: {
        'item:call0': moment(`${DAY}T15:10`),
        'item:gone': moment(`${DAY}T15:10`),
      },
    });
    expect(waiting('item:')).toHaveLength(1);
    notes().setSegments('call', () => [aChecklist('call', ['✓ Call the bank at 3pm'])]);
    await settle();
    expect(waiting('item:')).toHaveLength(0);
  });

  it('comes for a repeating note, also on days when the user doesn’t open the application', async () => {
    const days = [0, 1, 2, 3, 4, 5, 6];
    const segments = [aChecklist('cat', ['Feed the cat 8pm', 'Milk'])];
    await start(`${DAY}T14:00`, noteData([]), {
      schedules: [{ id: 's', title: 'Home', segments, days, createdAt: 1 }],
    });
    for (const day of [DAY, '2026-03-03', '2026-03-04']) {
      vi.setSystemTime(moment(`${day}T20:00`));
      expect(phone.deliver().map(({ title }) => title)).toContain('Feed the cat 8pm');
    }
    await syncOutside();
    const [rung] = [...phone.shown.values()].filter(({ at }) => at === Date.now());
    if (!rung) throw new Error('The reminder is gone');
    await phone.answer(rung, 'item-snooze');
    expect(waiting('item:').map(({ at }) => at)).toContain(moment('2026-03-04T20:10'));
    await phone.answer(rung, 'item-done');
    const [copy] = Object.values(notes().data.blocks);
    expect(copy?.segments).toMatchObject([{ items: [{ done: true }, { done: false }] }]);

    // The phone is off for ten days.
    vi.setSystemTime(moment('2026-03-14T21:00'));
    phone.restart();
    const late = [...phone.shown.keys()].filter((id) => id.startsWith('item:'));
    expect(late).toHaveLength(1);
  });

  it('changes no note that the user may only read', async () => {
    const shared = aShare({ mine: false, role: 'view' });
    await start(`${DAY}T14:00`, noteData([call({ shared })]));
    vi.setSystemTime(moment(`${DAY}T15:00`));
    phone.deliver();
    for (const ring of phone.delivered) await phone.answer(ring, 'item-done');
    expect(isDone()).toBe(false);
    expect(phone.shown.size).toBe(0);
  });

  it('still comes when the phone is late, unless its item was done meanwhile', async () => {
    const data = noteData([
      aNote('n', { dayKey: DAY, segments: [aChecklist('n', ['a 3pm', 'b 3pm'])] }),
    ]);
    await start(`${DAY}T14:00`, data);
    vi.setSystemTime(moment(`${DAY}T15:01`));
    notes().setSegments('n', () => [aChecklist('n', ['✓ a 3pm', 'b 3pm'])]);
    await settle();
    expect(waiting('item:').map(({ notice }) => notice.title)).toEqual(['b 3pm']);
  });

  it('comes at once when a flight has skipped its time, unless its item was done', async () => {
    process.env.TZ = 'Europe/Berlin';
    const items = ['Call the bank at 3pm', 'Call Ana at 4pm', 'Dinner at 10pm'];
    await start(`${DAY}T12:00`, noteData([call({ segments: [aChecklist('call', items)] })]));
    process.env.TZ = 'Asia/Tokyo';
    useNotes.getState().tickItems([{ blockId: 'call', itemId: 'call1', done: true }]);
    phone.restart();
    for (const _ of [1, 2]) await syncOutside();
    vi.setSystemTime(Date.now() + 60_000);
    const rung = phone.deliver().map(({ title }) => title);
    expect(rung).toEqual(['Call the bank at 3pm']);
    expect(waiting('item:')).toMatchObject([{ at: moment(`${DAY}T22:00`) }]);
  });

  it('of an hour without am or pm stays in the evening after a flight and a restart', async () => {
    process.env.TZ = 'Europe/Lisbon';
    await start(`${DAY}T09:10`);
    const typed = makeListSegment('checklist', ['Fetch the keys at 7']);
    const text = aText('text', 'Call the hotel at 8\nCall Ana\nBuy milk');
    for (const segment of [typed, text]) {
      const note = { ...makeBlock('text', DAY), segments: [segment] };
      notes().addBlock(note);
      notes().finishEditing(note.id, [segment.id]);
    }
    process.env.TZ = 'America/New_York';
    vi.setSystemTime(moment(`${DAY}T16:20`));
    // A restart reads all notes anew.
    const restored = valuesOf(notes().data.blocks).map((note) => structuredClone(note));
    useNotes.setState({ data: noteData(restored) });
    await syncOutside();
    const evening = ['19:00', '20:00'].map((time) => moment(`${DAY}T${time}`));
    expect(waiting('item:').map(({ at }) => at)).toEqual(evening);
  });

  it('counts from where its hour was typed, also in an item or an empty note from before a flight', async () => {
    process.env.TZ = 'Europe/Lisbon';
    await start(`${DAY}T09:10`);
    const list = makeListSegment('checklist', ['Fetch the keys']);
    const note = { ...makeBlock('text', DAY), segments: [list] };
    const empty = makeBlock('text', DAY);
    for (const block of [note, empty]) notes().addBlock(block);
    process.env.TZ = 'America/New_York';
    vi.setSystemTime(moment(`${DAY}T16:20`));
    const items = list.items.map((item) => ({ ...item, text: 'Fetch the keys at 8' }));
    notes().setSegments(note.id, () => [{ ...list, items }]);
    const writtenAt = new Map(items.map(({ id }) => [id, Date.now()]));
    notes().finishEditing(note.id, [list.id], writtenAt);
    notes().setSegments(empty.id, () => [aText('text', 'Call the hotel at 9\nCall Ana\nBuy milk')]);
    notes().finishEditing(empty.id, ['text']);
    await syncOutside();
    const evening = ['20:00', '21:00'].map((time) => moment(`${DAY}T${time}`));
    expect(waiting('item:').map(({ at }) => at)).toEqual(evening);
  });

  it('comes after the user has force-stopped the application', async () => {
    const data = noteData([
      aNote('f', { dayKey: DAY, segments: [aChecklist('forced', ['Call at 3pm'])] }),
    ]);
    const at = moment(`${DAY}T15:00`);
    const ids = { blockId: 'f', segId: 'forced', itemId: 'forced0' };
    const listed = { id: 'item:forced0', title: 'Call at 3pm', body: '', data: { at, ...ids } };
    phone.waiting.set(listed.id, { notice: { ...listed, channel: ANY_CHANNEL }, at });
    await start(`${DAY}T14:00`, data);
    vi.setSystemTime(at);
    expect(phone.deliver()).toHaveLength(1);
  });

  it('comes although the phone refuses an earlier one', async () => {
    const schedule = vi.spyOn(phoneNotifications, 'schedule');
    schedule.mockRejectedValueOnce(new Error('Too many alarms'));
    const list = aChecklist('two', ['Call the bank at 3pm', 'Ring Jo at 4pm']);
    await start(`${DAY}T09:00`, noteData([aNote('n', { dayKey: DAY, segments: [list] })]));
    expect(waiting('item:')).toHaveLength(1);
    await syncReminders();
    expect(waiting('item:')).toHaveLength(2);
  });

  it('with a new time isn’t missing before the phone has the new one', async () => {
    await start(`${DAY}T09:00`, noteData([call()]));
    // As if Android ended the application.
    vi.spyOn(phoneNotifications, 'schedule').mockRejectedValueOnce(new Error('Ended'));
    notes().setSegments('call', () => [aChecklist('call', ['Call the bank at 4pm'])]);
    await settle();
    expect(waiting('item:')).toMatchObject([{ at: moment(`${DAY}T15:00`) }]);
    await syncReminders();
    expect(waiting('item:')).toMatchObject([{ at: moment(`${DAY}T16:00`) }]);
  });

  it('for a locked page hides its title, also if it was delivered before', async () => {
    const date = { start: '2026-03-03', showOnToday: true, liveActivity: false, remind: true };
    await start(`${DAY}T17:00`, noteData([], [aPage('p', { title: 'Doctor', date })]));
    expect(waiting('item:')).toMatchObject([{ notice: { title: 'Tomorrow: Doctor' } }]);
    vi.setSystemTime(moment(`${DAY}T18:00`));
    phone.deliver();
    notes().updatePage('p', { locked: true });
    await settle();
    expect(phone.shown.size).toBe(0);
    vi.setSystemTime(moment(`${DAY}T17:00`));
    phone.go('active');
    await settle();
    expect(waiting('item:')).toMatchObject([{ notice: { title: 'A reminder' } }]);
  });

  it('that hides its text stays when the lock is turned off, until its item is done', async () => {
    await start(`${DAY}T14:00`, noteData([call()]), { lockRuvo: true });
    vi.setSystemTime(moment(`${DAY}T15:00`));
    phone.deliver();
    notes().updateSettings({ lockRuvo: false });
    await settle();
    expect([...phone.shown.values()]).toMatchObject([{ notice: { title: 'A reminder' } }]);
    notes().tickItems([{ blockId: 'call', itemId: 'call0', done: true }]);
    await settle();
    expect(phone.shown.size).toBe(0);
  });

  it('for the next minute is scheduled while the user is still writing, or has just left', async () => {
    await start(`${DAY}T14:58`);
    useUI.getState().startEditing({ blockId: 'call', dayKey: DAY });
    notes().addBlock(call());
    await settle();
    expect(waiting('item:')).toHaveLength(1);
    notes().deleteBlock('call');
    phone.go('background');
    await vi.advanceTimersByTimeAsync(0);
    expect(waiting('item:')).toHaveLength(0);
  });

  it('comes for a list that is still the text it was typed as, and ticks it', async () => {
    await start(`${DAY}T14:00`);
    const text = 'Call the bank at 3pm\nBuy bread\nMilk';
    notes().addBlock(
      aNote('call', { dayKey: DAY, segments: [{ id: 'typed', type: 'text', text }] }),
    );
    useUI.getState().startEditing({ blockId: 'call', dayKey: DAY });
    useUI.getState().markEdited('typed');
    phone.go('background');
    await vi.advanceTimersByTimeAsync(0);
    vi.setSystemTime(moment(`${DAY}T15:00`));
    phone.deliver();
    phone.go('active');
    await settle();
    expect(notes().data.blocks.call?.segments).toMatchObject([{ text }]);
    const [ring] = phone.shown.values();
    expect(ring?.notice.title).toBe('Call the bank at 3pm');
    if (ring) await phone.answer(ring, 'item-done');
    expect(isDone()).toBe(true);
  });
});

describe('a reminder in a note that repeats', () => {
  const EVERY_DAY = [0, 1, 2, 3, 4, 5, 6];
  const ticksOf = ({ id: blockId, segments }: Block) =>
    segments.flatMap((segment) =>
      segment.type === 'checklist'
        ? segment.items.map(({ id: itemId }) => ({ blockId, itemId, done: true }))
        : [],
    );
  const opensOn = (days: string, time: string) => days.split(' ').map((day) => `${day}T${time}`);

  it.each<[line: string, rule: Partial<Schedule>, opened: string[], rings: string[]]>([
    [
      'Pill at 8',
      { days: EVERY_DAY },
      opensOn('2026-03-02 2026-03-03 2026-03-04', '13:00'),
      opensOn('2026-03-02 2026-03-03 2026-03-04', '08:00'),
    ],
    [
      'Bins 7am',
      { days: [1] },
      opensOn('2026-03-02 2026-03-09 2026-03-16', '12:00'),
      opensOn('2026-03-02 2026-03-09 2026-03-16', '07:00'),
    ],
    [
      'Taxi tonight 1am',
      { days: [6] },
      opensOn('2026-03-07 2026-03-14', '19:00'),
      opensOn('2026-03-08 2026-03-15', '01:00'),
    ],
    [
      'Rent 9am',
      { days: [], every: 'month', start: '2026-01-31' },
      opensOn('2026-03-31', '10:00'),
      opensOn('2026-03-31 2026-04-30', '09:00'),
    ],
  ])(
    'rings once each time, whenever Vellumary is opened: %s, %j',
    async (line, rule, opened, rings) => {
      const schedule = { id: 's', title: '', segments: [aChecklist('s', [line])], createdAt: 1 };
      // Fifty appointments of next year must not take its place.
      const later = Array.from(
        { length: 50 },
        (_, i) => `Dentist ${(i % 28) + 1} January at 15:00`,
      );
      const full = aNote('full', { dayKey: '2026-03-01', segments: [aChecklist('full', later)] });
      await start(`${DAY}T06:00`, noteData([full]), {
        schedules: [{ days: [], ...schedule, ...rule }],
      });
      for (const when of [...opened, `${rings.at(-1)}`].map(moment)) {
        while (Date.now() < when) {
          const next = [...phone.waiting.values()].map(({ at }) => at);
          vi.setSystemTime(Math.min(when, ...next));
          phone.deliver();
        }
        notes().makeScheduledCopies(dayKeyFor(when));
        phone.go('active');
        await settle();
      }
      const heard = phone.delivered.filter(({ notice }) => notice.title === line);
      expect(heard.map(({ at }) => at)).toEqual(rings.map(moment));
    },
  );

  it('doesn’t ring for a copy that was filled in and moved to a locked page', async () => {
    const schedule = { id: 's', title: 'Diary', days: EVERY_DAY, createdAt: 1 };
    const segments = [aChecklist('s', ['Write diary 9pm'])];
    await start(`${DAY}T18:00`, noteData([]), { schedules: [{ ...schedule, segments }] });
    notes().makeScheduledCopies(DAY);
    const [copy] = notes().data.days[DAY] ?? [];
    if (!copy) throw new Error('No copy was made');
    notes().setSegments(copy, (list) => [...list, aChecklist('new', ['A good day'])]);
    notes().moveNoteToPage(copy, { newPage: true });
    for (const id of Object.keys(notes().data.pages)) notes().updatePage(id, { locked: true });
    await settle();
    expect(Math.min(...waiting('item:').map(({ at }) => at))).toBe(moment('2026-03-03T21:00'));
  });

  it('comes for a day on which nobody opened Vellumary, and stays until it is done', async () => {
    const segments = [aChecklist('s', ['Bins tomorrow 7am', 'Dentist Wednesday 3pm'])];
    const schedule = { id: 's', title: 'Week', segments, days: [0], createdAt: 1 };
    await start('2026-02-28T12:00', noteData([]), { schedules: [schedule] });
    for (const when of [
      '2026-03-02T06:00',
      '2026-03-02T07:00',
      '2026-03-04T15:00',
      '2026-03-06T09:00',
    ]) {
      vi.setSystemTime(moment(when));
      phone.deliver();
      notes().makeScheduledCopies(dayKeyFor(Date.now()));
      phone.go('active');
      await settle();
    }
    const rings = [...phone.shown.values()].filter(({ notice }) => notice.id.startsWith('item:'));
    expect(rings.map(({ notice }) => notice.title)).toEqual(
      segments[0]?.items.map(({ text }) => text.replace('tomorrow', 'today')),
    );
    for (const ring of rings) await phone.answer(ring, 'item-done');
    const [copy] = notes().data.days['2026-03-01'] ?? [];
    expect(notes().data.blocks[copy ?? '']?.segments).toMatchObject([
      { items: [{ done: true }, { done: true }] },
    ]);
  });

  it('rings once, also when the same item was carried over from the days before', async () => {
    const schedule = { id: 's', title: 'Home', days: EVERY_DAY, createdAt: 1 };
    const segments = [aChecklist('s', ['Feed the cat 8pm'])];
    await start(`${DAY}T18:00`, noteData([]), { schedules: [{ ...schedule, segments }] });
    for (const day of ['2026-02-28', '2026-03-01', DAY]) notes().makeScheduledCopies(day);
    notes().addLooseEnds(looseEnds(notes().data, DAY, []));
    await settle();
    vi.setSystemTime(moment(`${DAY}T20:00`));
    expect(phone.deliver().map(({ title }) => title)).toEqual(['Feed the cat 8pm']);
    phone.go('active');
    await settle();
    expect(waiting('item:').filter(({ at }) => at < moment('2026-03-03T20:00'))).toEqual([]);
  });

  it.each([
    ['Medicine at 8', 'Medicine at 8pm', '20:00'],
    ['Pill **9:30** with water', 'Pill 9:30pm with water', '21:30'],
    ['Walk 8:30-9:15', 'Walk 8:30pm-9:15', '20:30'],
    ['Milk at half past eight', 'Milk at 8:30pm', '20:30'],
    ['Bread at 7am', 'Bread at 7am', '07:00'],
  ])('written in the evening comes every evening: %s', async (line, title, time) => {
    const written = { createdAt: moment(`${DAY}T19:00`), segments: [aChecklist('call', [line])] };
    await start(`${DAY}T19:01`, noteData([call(written)]));
    notes().setSchedule('call', { days: [2] });
    await settle();
    const next = waiting('item:').find(({ at }) => dayKeyFor(at) === '2026-03-03');
    expect(next).toMatchObject({ at: moment(`2026-03-03T${time}`), notice: { title } });
  });

  it('comes in the evening for a line added to a copy that was made in the afternoon', async () => {
    const schedule = { id: 's', title: '', days: EVERY_DAY, createdAt: 1 };
    const segments = [aChecklist('s', ['Pill at 8'])];
    await start(`${DAY}T18:00`, noteData([]), { schedules: [{ ...schedule, segments }] });
    notes().makeScheduledCopies(DAY);
    const [copy = ''] = notes().data.days[DAY] ?? [];
    notes().setSegments(copy, (list) => [...list, aChecklist('new', ['Call Jo at 8'])]);
    await settle();
    const today = waiting('item:').filter(({ at }) => dayKeyFor(at) === DAY);
    expect(today).toMatchObject([
      { at: moment(`${DAY}T20:00`), notice: { title: 'Call Jo at 8' } },
    ]);
  });

  it('rings once on each day through half a year of opening, ticking, deleting and restarting', async () => {
    let state = 3;
    const random = (below: number) => {
      state = (Math.imul(state, 48_271) >>> 0) % 2_147_483_647;
      return state % below;
    };
    const TIMES = { 'Cat 8pm': '20:00', 'Pill at 8': '08:00', 'Bins 7am': '07:00' };
    const lines = Object.keys(TIMES) as (keyof typeof TIMES)[];
    const isDue = (line: string, day: DayKey) => line !== 'Bins 7am' || weekday(day) === 1;
    const weekday = (day: DayKey) => new Date(`${day}T12:00`).getDay();
    const schedules = lines.map((line) => {
      const days = line === 'Bins 7am' ? [1] : EVERY_DAY;
      return { id: line, title: '', segments: [aChecklist(line, [line])], days, createdAt: 1 };
    });
    await start(`${DAY}T05:00`, noteData([]), { schedules });

    const expected = new Set<string>();
    const end = moment('2026-09-01T05:00');
    for (let day: DayKey = DAY; moment(`${day}T05:00`) < end; day = addDays(day, 1)) {
      for (const line of lines) if (isDue(line, day)) expected.add(`${day} ${line}`);
    }
    while (Date.now() < end) {
      const until = Math.min(end, Date.now() + random(60 * 3_600_000));
      while (Date.now() < until) {
        vi.setSystemTime(Math.min(until, ...[...phone.waiting.values()].map(({ at }) => at)));
        phone.deliver();
      }
      const today = dayKeyFor(until);
      const [ring] = [...phone.shown.values()].filter(({ notice }) =>
        notice.id.startsWith('item:'),
      );
      if (ring && random(2) === 0) await phone.answer(ring, 'item-done');
      if (random(4) === 0) phone.restart();
      notes().makeScheduledCopies(today);
      const line = lines[random(lines.length)] ?? 'Cat 8pm';
      const copy = notes().data.blocks[`sch-${line}-${today}`];
      if (copy && random(2) === 0) {
        if (random(2) === 0) notes().deleteBlock(copy.id);
        else notes().tickItems(ticksOf(copy));
        if (moment(`${today}T${TIMES[line]}`) > Date.now()) expected.delete(`${today} ${line}`);
      }
      phone.go('background');
      await settle();
    }
    const heard = phone.delivered
      .filter(({ notice }) => notice.id.startsWith('item:'))
      .map(({ notice, at }) => `${dayKeyFor(at)} ${notice.title}`);
    expect(heard.sort()).toEqual([...expected].sort());
  });

  it('comes every day for months in which nobody opens the application, also after the phone was off', async () => {
    const schedule = { id: 's', title: 'Health', days: EVERY_DAY, createdAt: 1 };
    const segments = [aChecklist('s', ['Pill 8pm'])];
    await start(`${DAY}T14:00`, noteData([]), { schedules: [{ ...schedule, segments }] });
    const waitUntil = async (end: Millis) => {
      let next = 0;
      while (next < end) {
        next = Math.min(end, ...[...phone.waiting.values()].map(({ at }) => at));
        vi.setSystemTime(next);
        // `plugins/withNoticeEnds.js` calls it after each notice.
        if (phone.deliver().length > 0) await onDue();
      }
    };
    const pills = () => phone.delivered.filter(({ notice }) => notice.title === 'Pill 8pm').length;
    await waitUntil(moment('2026-05-11T12:00'));
    expect(pills()).toBe(70);

    vi.setSystemTime(moment('2026-06-11T12:00'));
    phone.restart();
    await onDue();
    await waitUntil(moment('2026-07-11T12:00'));
    expect(pills()).toBe(100);
  });

  it('is shown once after the phone was off, also that of the first day', async () => {
    await start(`${DAY}T14:00`, noteData([call()]));
    notes().setSchedule('call', { days: EVERY_DAY });
    await settle();
    vi.setSystemTime(moment('2026-03-14T21:00'));
    phone.restart();
    expect([...phone.shown.keys()].filter((id) => id.startsWith('item:'))).toHaveLength(1);
  });
});

describe('the permission', () => {
  it('is requested once there is a reminder, and not again after a refusal', async () => {
    phone.permission = 'askable';
    phone.says = false;
    await start(`${DAY}T14:00`, noteData([]), { scheduleNotices: true });
    expect(phone.asked).toBe(0);
    useUI.getState().startEditing({ blockId: 'call', dayKey: DAY });
    notes().addBlock(call());
    await settle();
    expect(phone.asked).toBe(0);
    abandonEdit('call');
    await settle();
    expect(phone.asked).toBe(1);
    notes().setTitle('call', 'Bank');
    await settle();
    expect([phone.asked, phone.waiting.size]).toEqual([1, 0]);
    expect(useUI.getState().noticesRefused).toBe(true);

    phone.says = true;
    askAgain();
    await syncReminders();
    expect([phone.asked, phone.waiting.size]).toEqual([2, 1]);
    expect(useUI.getState().noticesRefused).toBe(false);
  });

  it('is read again when the user returns, who may have changed it in the phone’s settings', async () => {
    await start(`${DAY}T14:00`, noteData([call()]));
    for (const permission of ['refused', 'granted'] as const) {
      phone.permission = permission;
      for (const listener of phone.appStateListeners) listener('active');
      await settle();
      expect(useUI.getState().noticesRefused).toBe(permission === 'refused');
    }
  });
});

describe('a tap on a notice', () => {
  it.each([
    ['check-in', 'list', '/', { block: 'list' }],
    ['list:onPage', 'onPage', '/(tabs)/(pages)/page/[id]', { id: 'p', block: 'onPage' }],
  ])(
    'leads from %s to its list, also hours later and at a start',
    async (id, blockId, pathname, params) => {
      const data = noteData(
        [aNote('list', { dayKey: DAY }), aNote('onPage', { pageId: 'p' })],
        [aPage('p')],
      );
      await start(`${DAY}T22:00`, data);
      const notice = { id, title: '', body: '', data: { blockId }, button: null };
      vi.mocked(router.dismissTo).mockClear();
      vi.mocked(router.navigate).mockClear();
      await phone.onAnswer({ ...notice, postedAt: moment(`${DAY}T18:00`), atStart: true });
      const calls = [
        ...vi.mocked(router.dismissTo).mock.calls,
        ...vi.mocked(router.navigate).mock.calls,
      ];
      expect(calls.map(([to]) => to)).toEqual([{ pathname, params }]);
    },
  );
});

describe('the other notices', () => {
  it('hide their texts when the application is locked', async () => {
    const schedule = {
      id: 's',
      title: 'Pills',
      segments: [],
      days: [0, 1, 2, 3, 4, 5, 6],
      createdAt: 1,
      updatedAt: 1,
    };
    await start(`${DAY}T17:00`, noteData([call()]), { checkIn: true, schedules: [schedule] });
    const texts = () => [
      ...new Set(
        [...phone.waiting.values()].map(({ notice }) => `${notice.title}: ${notice.body}`),
      ),
    ];
    expect(texts()).toEqual([
      'Pills: It’s back on Today, fresh and ready.',
      'Still open today: 1 thing still open on your list',
    ]);
    vi.setSystemTime(moment(`${DAY}T18:00`));
    phone.deliver();
    notes().updateSettings({ lockRuvo: true });
    expect(phone.shown.size).toBe(0);
    await settle();
    expect(texts()).toEqual(['Vellumary: A repeating note is back today']);
    expect(waiting('sched:')).toHaveLength(20);
    notes().updateSettings({ schedules: [] });
    await settle();
    expect(waiting('sched:')).toHaveLength(0);
  });

  it('for a repeating note disappear after a day, also on phones that don’t remove them', async () => {
    const schedule = { id: 's', title: 'Pills', segments: [], days: [2], createdAt: 1 };
    await start(`${DAY}T17:00`, noteData([]), { schedules: [schedule] });
    const [planned] = waiting('sched:');
    expect(planned?.notice.lapses).toBe(moment('2026-03-04T00:00'));
    if (!planned) return;
    phone.shown.set(planned.notice.id, planned);
    vi.setSystemTime(moment('2026-03-03T23:00'));
    phone.go('active');
    await settle();
    expect(phone.shown.size).toBe(1);
    vi.setSystemTime(moment('2026-03-04T07:00'));
    phone.go('active');
    await settle();
    expect(phone.shown.size).toBe(0);
  });

  it('are silent about a repeating note that was moved to a locked page', async () => {
    const therapy = aNote('therapy', { pageId: 'diary', title: 'Therapy', scheduleId: 's' });
    const days = [0, 1, 2, 3, 4, 5, 6];
    const schedule = { id: 's', title: 'Therapy', segments: therapy.segments, days, createdAt: 1 };
    const diary = aPage('diary', { locked: true, blockIds: ['therapy'] });
    await start(`${DAY}T20:00`, noteData([therapy], [diary]), { schedules: [schedule] });
    expect(waiting('sched:')).toEqual([]);
  });

  it('include Top of Mind once the user leaves, until they mark it as done for the day', async () => {
    const top = () => phone.shown.get('top-of-mind');
    await start(`${DAY}T23:00`, noteData([call()]), { topOfMind: true });
    expect(top()).toBeUndefined();
    phone.go('background');
    await vi.advanceTimersByTimeAsync(0);
    const posted = top();
    expect(posted?.notice).toMatchObject({ title: 'Today’s Note', body: 'Call the bank at 3pm' });

    vi.setSystemTime(moment('2026-03-03T00:10'));
    if (posted) await phone.answer(posted, 'done-for-today');
    expect(top()).toBeUndefined();
    expect(notes().settings.topOfMindDoneFor).toBe(DAY);
    notes().addBlock(aNote('new', { dayKey: '2026-03-03', title: 'Bread' }));
    phone.go('background');
    await vi.advanceTimersByTimeAsync(0);
    expect(top()?.notice.body).toBe('Bread');
  });
});

describe('a list on the lock screen', () => {
  const list = (id: string, fields: Partial<Block> = {}) =>
    aNote(id, {
      dayKey: DAY,
      title: id,
      segments: [aChecklist(id, ['Milk', 'Bread', 'Salt', 'Eggs'])],
      ...fields,
    });
  const shownList = () => {
    const [found, ...others] = [...phone.shown.values()];
    expect(others).toEqual([]);
    return found;
  };
  const buttons = () => shownList()?.notice.buttons?.buttons.map(({ title }) => title);

  it('is one at a time, and is ticked there until nothing is left', async () => {
    await start(`${DAY}T12:00`, noteData([list('Party'), list('Market')]));
    expect(await followChecklist('Party')).toBe(true);
    expect(await followChecklist('Market')).toBe(true);
    expect(useUI.getState().following).toEqual(['Market']);
    expect(buttons()).toEqual(['✓ Milk', '✓ Bread', '✓ Salt']);

    const first = shownList() as NonNullable<ReturnType<typeof shownList>>;
    await phone.answer(first, 'tick:Market1');
    expect(shownList()?.notice.body).toBe('Milk\nSalt\nEggs\n1 of 4 done');
    expect(buttons()).toEqual(['✓ Milk', '✓ Salt', '✓ Eggs']);
    notes().tickItems(
      ['Market0', 'Market2', 'Market3'].map((itemId) => ({
        blockId: 'Market',
        itemId,
        done: true,
      })),
    );
    await settle();
    expect(buttons()).toEqual(['Put away']);
    await phone.answer(shownList() as typeof first, 'put-away');
    expect([shownList(), useUI.getState().following, waiting('list:')]).toEqual([
      undefined,
      [],
      [],
    ]);
  });

  it('ends at midnight wherever the phone is, and by itself', async () => {
    process.env.TZ = 'Europe/Berlin';
    await start(`${DAY}T12:00`, noteData([list('Party')]));
    await followChecklist('Party');
    const end = () => shownList()?.notice.data.until;
    expect(end()).toBe(moment('2026-03-03T00:00'));
    process.env.TZ = 'America/New_York';
    await syncOutside();
    expect(end()).toBe(moment('2026-03-03T00:00'));
    process.env.TZ = 'Asia/Tokyo';
    vi.setSystemTime(moment('2026-03-03T00:10'));
    await syncOutside();
    expect([shownList(), useUI.getState().following]).toEqual([undefined, []]);
  });

  it('never shows what is locked or hidden', async () => {
    const page = aPage('diary', { locked: true });
    await start(
      `${DAY}T12:00`,
      noteData([list('Party'), list('Secret', { pageId: 'diary' })], [page]),
    );
    expect(await followChecklist('Secret')).toBe(false);
    await followChecklist('Party');
    notes().updateSettings({ lockRuvo: true });
    await settle();
    expect([shownList(), waiting('list:')]).toEqual([undefined, []]);
    expect(await followChecklist('Party')).toBe(false);
  });

  it('opens its note', async () => {
    const onPage = list('Party', { pageId: 'p' });
    await start(`${DAY}T12:00`, noteData([list('Market'), onPage], [aPage('p', {})]));
    const tap = async (id: string) => {
      await followChecklist(id);
      await phone.answer(shownList() as NonNullable<ReturnType<typeof shownList>>, null);
    };
    await tap('Market');
    expect(router.dismissTo).toHaveBeenLastCalledWith({
      pathname: '/',
      params: { block: 'Market' },
    });
    await tap('Party');
    const page = { params: { id: 'p', block: 'Party' } };
    expect(router.navigate).toHaveBeenLastCalledWith(
      expect.objectContaining(page),
      expect.anything(),
    );
  });

  it('comes back with a note that repeats, once it was put there', async () => {
    await start(`${DAY}T12:00`, noteData([list('Gym')]));
    notes().setSchedule('Gym', { days: [0, 1, 2, 3, 4, 5, 6] });
    await followChecklist('Gym');
    expect(notes().settings.schedules[0]?.lockScreen).toBe(true);
    vi.setSystemTime(moment('2026-03-03T09:00'));
    const makeCopies = () => {
      const { data } = notes();
      notes().makeScheduledCopies('2026-03-03');
      return followTodaysRepeats('2026-03-03', data);
    };
    await makeCopies();
    expect(useUI.getState().following).toEqual(notes().data.days['2026-03-03']);
    // Swiping the notice away dismisses it for the rest of the day.
    phone.shown.clear();
    await makeCopies();
    expect(shownList()).toBeUndefined();
    unfollowChecklist(useUI.getState().following[0] ?? '');
    expect(notes().settings.schedules[0]?.lockScreen).toBe(false);
  });
});
