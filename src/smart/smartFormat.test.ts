import { describe, expect, it } from 'vitest';
import { makeBlock, makeListSegment, makeTextSegment } from '@/model/notes/makeBlock';
import { updateSegments } from '@/model/notes/noteOperations';
import { segmentRawText } from '@/model/notes/plainText';
import type { Block, NoteData, Segment } from '@/model/records';
import { applySmartFormat, offKinds, type SmartFormatOptions } from './smartFormat';
import { undoSmartFormat } from './undoSmartFormat';

const TODAY = '2027-03-10';
const NOW = new Date(2027, 2, 10, 14).getTime();
const OPTIONS = { bold: true, titles: { today: TODAY }, now: NOW };

const dataWith = (segments: readonly Segment[], fields: Partial<Block> = {}): NoteData => {
  const note = { ...makeBlock('text', TODAY, NOW), segments, ...fields, id: 'note' };
  return { blocks: { note }, days: { [TODAY]: ['note'] }, pages: {} };
};
const noteIn = (data: NoteData) => data.blocks.note as Block;
const textsIn = (data: NoteData) => noteIn(data).segments.map(segmentRawText);

/** Closes a note with this typed text, so that Smart Format runs. */
function leave(typed: string, options: SmartFormatOptions = OPTIONS, fields?: Partial<Block>) {
  const data = dataWith([makeTextSegment(typed)], fields);
  const ids = noteIn(data).segments.map(({ id }) => id);
  return { before: data, ...applySmartFormat(data, 'note', ids, options) };
}

describe('applySmartFormat', () => {
  it('makes a list under its lead-in, which becomes the title', () => {
    const { data, undo } = leave('Shopping:\ncake at 3pm\nmilk');
    expect(noteIn(data).title).toBe('Shopping');
    expect(noteIn(data).segments).toMatchObject([
      {
        type: 'checklist',
        items: [
          { text: 'cake at **3pm**', done: false },
          { text: 'milk', done: false },
        ],
      },
    ]);
    expect(undo).toMatchObject([{ bolded: ['3pm'], title: { from: 'My Note', to: 'Shopping' } }]);
  });

  it('keeps the day on which a text was written in an older note', () => {
    const typed = { ...makeTextSegment('To do:\ncake tomorrow 3pm\nmilk'), writtenOn: TODAY };
    const older = dataWith([typed], { dayKey: '2027-03-01' });
    const { data } = applySmartFormat(older, 'note', [typed.id], OPTIONS);
    const list = noteIn(data).segments.at(-1);
    const days = list?.type === 'checklist' && list.items.map(({ writtenOn }) => writtenOn);
    expect(days).toEqual([TODAY, undefined]);
  });

  it('keeps a lead-in that means nothing without its list', () => {
    const { data } = leave('I need to get screws and nails');
    expect(noteIn(data).title).toBe('My Note');
    expect(textsIn(data)).toEqual(['I need to get', 'screws\nnails']);
  });

  it('reads the times of a timeline as future, and those of a log as past', () => {
    const labels = (typed: string, fields?: Partial<Block>) => {
      const segment = noteIn(leave(typed, OPTIONS, fields).data).segments.at(-1);
      if (segment?.type === 'timeline') return segment.items.map((row) => row.label);
      return segment?.type === 'log' ? segment.items.map((row) => row.time) : [];
    };
    expect(labels('3:00 tea\n5:00 run\n7:30 dinner')).toEqual(['15:00', '17:00', '19:30']);
    expect(labels('9:00 gym\n23:00 sleep')).toEqual(['09:00', '23:00']);
    expect(labels('6:00 run\n7:00 breakfast\n8:00 work')).toEqual(['06:00', '07:00', '08:00']);
    expect(labels('9:00 Museum\n11:00 Lunch')).toEqual(['21:00', '23:00']);
    expect(labels('9:00 Museum\n11:00 Lunch', { dayKey: '2027-03-11' })).toEqual([
      '09:00',
      '11:00',
    ]);
    expect(labels('Tomorrow:\n9:00 Museum\n11:00 Lunch')).toEqual(['09:00', '11:00']);
    expect(labels('Day 1\n9:00 Forum\nDay 2\n9:00 Vatican')).toEqual(['09:00']);
    expect(labels('9:30 · coffee\n1:15 · lunch')).toEqual(['09:30', '13:15']);
  });

  it('ignores kinds that are switched off', () => {
    const typed = 'Friday:\n9am gym\n11am dentist';
    expect(leave(typed).data.blocks.note?.segments[0]?.type).toBe('timeline');
    const { data } = leave(typed, {
      bold: true,
      now: NOW,
      off: offKinds(['timelines', 'constructor']),
    });
    expect(textsIn(data)).toEqual(['**Friday**:\n**9am** gym\n**11am** dentist']);
  });

  it('bolds rows in place, but never a tally, and names no note after them', () => {
    const list = makeListSegment('checklist', ['cake at 3pm', 'milk']);
    const tally: Segment = {
      id: 't',
      type: 'tally',
      items: [{ id: 'r', text: 'Tea at 3pm', count: 1 }],
    };
    const before = dataWith([list, tally]);
    const { data, undo } = applySmartFormat(before, 'note', [list.id, 't'], OPTIONS);
    expect(textsIn(data)).toEqual(['cake at **3pm**\nmilk', 'Tea at 3pm 1']);
    expect(noteIn(data).segments[0]?.id).toBe(list.id);
    expect(undo).toHaveLength(1);
    expect(noteIn(data).title).toBe('My Note');
  });

  it.each([
    'hello there',
    'we wait for tomorrow\nand tomorrow comes\nwearing yesterday’s coat',
    'I said tomorrow,\nyou said never.\nThe rain said nothing.',
    'Anna sleeps\nUnder the old moon\nTomorrow never knocks',
  ])('changes nothing in %j', (typed) => {
    const { before, data, undo } = leave(typed, { bold: true, now: NOW });
    expect(data).toBe(before);
    expect(undo).toEqual([]);
  });

  it('changes nothing where there is no such note', () => {
    const before = dataWith([makeTextSegment('Tea at 3pm')]);
    expect(applySmartFormat(before, 'toString', ['x'], OPTIONS).data).toBe(before);
  });

  it('names notes of today and of pages, not those of past days', () => {
    const typed = 'Dentist about the crown';
    expect(noteIn(leave(typed).data).title).toBe('Dentist');
    expect(noteIn(leave(typed, OPTIONS, { dayKey: '2027-03-09' }).data).title).toBe('My Note');
    const onPage = { dayKey: '2027-03-09', pageId: 'page' };
    expect(noteIn(leave(typed, OPTIONS, onPage).data).title).toBe('Dentist');
  });
});

describe('undoSmartFormat', () => {
  const typed = 'Shopping:\nmilk\neggs';

  it('brings the typed text back for good', () => {
    const { before, data, undo } = leave(typed);
    const back = undoSmartFormat(data, undo, Date.now());
    expect(noteIn(back)).toMatchObject({ title: 'My Note', segments: noteIn(before).segments });
    const id = noteIn(back).segments[0]?.id ?? '';
    expect(applySmartFormat(back, 'note', [id], OPTIONS).data).toBe(back);
  });

  it('brings back the heading of a list begun with a dash, which had become the title', () => {
    const line = makeTextSegment('Saturday');
    const list = makeListSegment('checklist', ['gym']);
    const before = dataWith([line, list]);
    const leaveAgain = (data: NoteData) =>
      applySmartFormat(data, 'note', [line.id, list.id], OPTIONS);
    const { data, undo } = leaveAgain(before);
    expect(noteIn(data)).toMatchObject({ title: 'Saturday', segments: [list] });

    const back = undoSmartFormat(data, undo, Date.now());
    const typedLine = { ...line, smartFormatOptOut: true };
    expect(noteIn(back)).toMatchObject({ title: 'My Note', segments: [typedLine, list] });
    expect(leaveAgain(back).data).toBe(back);
  });

  it('keeps what was edited since, with the line that had become the title', () => {
    const { data, undo } = leave(typed);
    const edited = updateSegments(
      data,
      'note',
      ([list]) =>
        list?.type === 'checklist'
          ? [{ ...list, items: list.items.map((item) => ({ ...item, done: true })) }]
          : [],
      Date.now(),
    );
    const back = undoSmartFormat(edited, undo, Date.now());
    expect(noteIn(back).title).toBe('My Note');
    expect(textsIn(back)).toEqual([typed]);
  });

  it('gives a restored segment a new id if another device has restored it, too', () => {
    const { before, data, undo } = leave(typed);
    const written = noteIn(before).segments;
    const both = updateSegments(data, 'note', (made) => [...written, ...made], Date.now());
    const { segments } = noteIn(undoSmartFormat(both, undo, Date.now()));
    expect(textsIn({ ...both, blocks: { note: { ...noteIn(both), segments } } })).toEqual([
      typed,
      typed,
    ]);
    expect(segments[0]?.id).not.toBe(segments[1]?.id);
  });

  it('doesn’t undo segments that were separated, or a title that was changed since', () => {
    const { data, undo } = leave('Packing\nClothes:\n- shirts\n- socks\nTech:\n- charger\n- phone');
    const renamed = { ...noteIn(data), title: 'Rome', segments: noteIn(data).segments.slice(1) };
    const changed = { ...data, blocks: { note: renamed } };
    expect(undoSmartFormat(changed, undo, Date.now())).toBe(changed);
  });
});
