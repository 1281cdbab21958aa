import { beforeAll, expect, it } from 'vitest';
import type { Segment } from '@/model/records';
import { setClockPref } from '@/model/time/clockTime';
import { aNote, aPage, noteData } from '@/testing/notes';
import { callSheetHtml } from './callSheet';

beforeAll(() => setClockPref('24'));

const timeline = (...rows: readonly (readonly [label: string, text: string])[]): Segment => ({
  id: 'plan',
  type: 'timeline',
  items: rows.map(([label, text], index) => ({ id: `row${index}`, label, text })),
});
const callout = (id: string, text: string): Segment => ({ id, type: 'callout', text });
const yard = { id: 'yard', type: 'location', name: 'Mill yard', address: 'Mill Lane 4' } as const;
const table = (id: string, ...cells: string[]): Segment => ({
  id,
  type: 'table',
  items: [{ id: `${id}0`, cells }],
});
const date = { start: '2026-06-21', showOnToday: false, liveActivity: false, remind: false };

const sheetOf = (notes: Readonly<Record<string, readonly Segment[]>>, dated = true) => {
  const blocks = Object.entries(notes).map(([title, segments]) =>
    aNote(title, { pageId: 'shoot', title, segments }),
  );
  const data = noteData(blocks, [aPage('shoot', dated ? { date } : {})]);
  return callSheetHtml(data, 'shoot', { footer: false, paper: 'Letter' }).split('<body>')[1] ?? '';
};

it.each([
  [
    'the row that says so',
    [
      ['6:30', 'Breakfast'],
      ['7:00', '**Crew call**'],
    ],
    '07:00',
  ],
  [
    'the first row',
    [
      ['6:30', 'Recall props'],
      ['7:00', 'Wrap'],
    ],
    '06:30',
  ],
] as const)('takes the crew call from %s', (_, rows, time) => {
  const sheet = sheetOf({ Day: [timeline(...rows)] });
  expect(sheet).toContain(`<div class="t">${time}</div>`);
  expect(sheet).toContain(`<tr class="call"><td class="k">${time}</td>`);
  expect(sheet).not.toContain('<h2>Notes</h2>');
});

it('prints each part of the page once, in its place', () => {
  const sheet = sheetOf({
    Day: [timeline(['7:00', 'Call'])],
    Place: [{ ...yard, latitude: 53.5, longitude: 10 }],
    'On safety': [callout('box', 'First aid: red van')],
    Rain: [
      callout('more', 'Hazard: wet floor'),
      table('crew', 'Name', 'Phone'),
      table('cost', 'Item', 'Cost'),
    ],
  });
  const [top = '', notes = ''] = sheet.split('<h2>Notes</h2>');
  expect(top).toMatch(
    /Mill yard.*Sunrise.*Golden hour.*First aid: red van.*Schedule.*Crew<.*<th>Phone/s,
  );
  // The card has room for one warning: the other stays where it was written.
  expect(notes).toMatch(/<h3>Rain<\/h3>.*Hazard: wet floor.*<th>Cost/s);
  expect(notes).not.toMatch(/Place|On safety|Phone/);
});

it('says what is missing', () => {
  const sheet = sheetOf({ Day: [timeline(['Soon', 'Lunch'])] }, false);
  expect(sheet).toMatch(/Add a location to the page.*Forecast.*Nearest hospital/s);
  expect(sheet).not.toMatch(/CREW CALL|Sunrise|<h2>Schedule/);
  expect(sheet).toMatch(/<h2>Notes<\/h2>.*Soon/s);
});
