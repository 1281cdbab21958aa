import { describe, expect, it } from 'vitest';
import { EMPTY_DATA } from '@/model/kinds';
import { readShareDoc } from '@/sharing/readShareDoc';
import { docFor } from '@/sharing/shareDoc';
import { calendarOffer } from '@/smart/calendarOffer';
import { mergeBackup } from '@/storage/backup/mergeBackup';
import { parseBackup } from '@/storage/backup/parseBackup';
import { readNotes, writeNotes } from '@/storage/sync/notesText';
import { backupText } from '@/testing/backupText';
import { growsEvenly } from '@/testing/growsEvenly';
import { aChecklist, aNote, noteData } from '@/testing/notes';
import { dayToCarry, putOnDay, segmentTypedToday } from './writtenOn';

const MONDAY = '2027-01-04';
const TUESDAY = '2027-01-05';
const FRIDAY = '2027-01-08';
const NOW = { today: FRIDAY, isNight: false };

describe('the day from which an item counts', () => {
  it('is stored in the item when its note moves, unless it is the note’s own day', () => {
    const above = { id: 'above', type: 'text', text: 'Friday' } as const;
    const note = aNote('n', {
      dayKey: MONDAY,
      segments: [
        aChecklist('a', ['Surveyor tomorrow 10:00', 'Call at 3pm', 'Milk']),
        above,
        aChecklist('b', ['Cake 4:30pm', 'Candles']),
        { id: 'text', type: 'text', text: 'Call at 3pm\nDentist tomorrow 5pm' },
      ],
    });
    const moved = putOnDay(note, TUESDAY);
    const kept = moved.segments.flatMap((segment) => {
      if (segment.type === 'text') return [segment.writtenOn];
      return segment.type === 'checklist' ? segment.items.map(({ writtenOn }) => writtenOn) : [];
    });
    expect(kept).toEqual([MONDAY, undefined, undefined, MONDAY, MONDAY, undefined, MONDAY]);
    expect(calendarOffer(moved, new Date(2027, 0, 4, 12), [])?.start).toEqual(
      new Date(2027, 0, 5, 17),
    );
    expect(putOnDay(moved, MONDAY)).toEqual(note);

    const [, , list] = note.segments;
    const cake = list?.type === 'checklist' && list.items[0];
    // In a list of its own, nothing says "Friday" any more.
    expect(cake && dayToCarry(note, 'b', cake)).toBe(FRIDAY);
  });

  it('is synced, shared and backed up', async () => {
    const list = aChecklist('l', ['Surveyor tomorrow 10:00']);
    const item = { id: 'l0', text: 'Surveyor tomorrow 10:00', done: false, writtenOn: MONDAY };
    const text = { id: 't', type: 'text', text: 'Vet tomorrow 9:00', writtenOn: MONDAY } as const;
    const data = noteData([
      aNote('n', { dayKey: TUESDAY, segments: [{ ...list, items: [item] }, text] }),
    ]);
    const note = { kind: 'note', localId: 'n' } as const;
    const doc = readShareDoc(JSON.parse(JSON.stringify(docFor(data, note))), note);
    expect(doc).toMatchObject({ block: { segments: [{ items: [item] }, text] } });
    const synced = await readNotes(await writeNotes(data), EMPTY_DATA);
    expect(synced?.notes?.blocks).toEqual(data.blocks);
    const backup = parseBackup(await backupText({ data, exportedAt: 0 }));
    expect(mergeBackup(EMPTY_DATA, backup).data.blocks.n?.segments).toEqual(
      data.blocks.n?.segments,
    );
  });

  it.each([
    ['in an older note', MONDAY, 'Call', undefined, 'Call tomorrow 9:00', FRIDAY],
    [
      'a typo corrected there',
      MONDAY,
      'Cal Jo tomorrow 9:00',
      undefined,
      'Call Jo tomorrow 9:00',
      undefined,
    ],
    ['in today’s own note', FRIDAY, 'Call', undefined, 'Call tomorrow 9:00', undefined],
    [
      'a typo corrected in an item that was carried over',
      FRIDAY,
      'Cal at 9:00 Sunday',
      MONDAY,
      'Call at 9:00 Sunday',
      MONDAY,
    ],
    [
      'another time for a plan to come',
      '2027-01-07',
      'Call Jo tomorrow 3pm',
      undefined,
      'Call Jo tomorrow 4pm',
      undefined,
    ],
    [
      'another time for a plan that is over',
      MONDAY,
      'Swim Wednesday 3pm',
      undefined,
      'Swim Wednesday 4pm',
      FRIDAY,
    ],
    ['one more line', MONDAY, 'Vet Friday 9:00\n', undefined, 'Vet Friday 9:00\nJo 3pm', undefined],
    ['another day for it', FRIDAY, 'Call tomorrow 9:00', MONDAY, 'Call Monday 9:00', undefined],
  ])(
    'is today for a day that the user has just typed: %s',
    (_, noteDay, before, was, after, day) => {
      const text = { id: 't', type: 'text', text: before, ...(was && { writtenOn: was }) } as const;
      const typed = segmentTypedToday(noteDay, text, { ...text, text: after }, NOW);
      expect(typed).toEqual({ id: 't', type: 'text', text: after, ...(day && { writtenOn: day }) });
    },
  );

  it.each([
    ['Brunch tomorrow 11:00', '2027-01-07', undefined],
    ['Call Jo at 11:00', '2027-01-07', FRIDAY],
    ['Brunch tomorrow 11:00', '2027-01-06', FRIDAY],
  ])('after midnight, for “%s” in the note of %s, is %s', (text, noteDay, day) => {
    const before = { id: 't', type: 'text', text: '' } as const;
    const at = { today: FRIDAY, isNight: true };
    const typed = segmentTypedToday(noteDay, before, { ...before, text }, at);
    expect(typed).toEqual({ ...before, text, ...(day && { writtenOn: day }) });
  });

  it('is found in linear time when thousands of lines are pasted into a list', () => {
    const listOf = (id: string, size: number) =>
      aChecklist(
        id,
        Array.from({ length: size }, (_, index) => `Thing ${index}`),
      );
    const paste = (size: number) => {
      const before = listOf('old', size);
      const items = [...before.items, ...listOf('new', size).items];
      segmentTypedToday(MONDAY, before, { ...before, items }, NOW);
    };
    expect(growsEvenly(paste, 1000)).toBe(true);
  });
});
