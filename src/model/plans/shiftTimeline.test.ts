import { describe, expect, it } from 'vitest';
import { pushTimeline, takeBackPush } from './shiftTimeline';
import { timelineMinutes } from './timelineMinutes';

const rowsOf = (labels: readonly string[], texts: readonly string[] = []) =>
  labels.map((label, index) => ({ id: `row${index}`, label, text: texts[index] ?? '' }));

const pushed = (labels: readonly string[], delay: number, after?: string) =>
  pushTimeline(rowsOf(labels), 0, delay, after).rows.map((row) => row.label);

it.each([
  ['Thu 25', 'Fri 26'],
  ['25 June', '26 June'],
  ['Day 1', 'Day 2'],
])('delays the rows below %s, and not those below %s', (first, second) => {
  const late = pushed([first, '17:45', second, '10:00'], 20);
  expect(late).toEqual([first, '18:05', second, '10:00']);
});

describe('a row pushed later', () => {
  it.each([
    ['09:00', 15, '09:15'],
    ['9am', 30, '9:30am'],
    ['9am', 60, '10am'],
    ['7.30pm', 45, '8.15pm'],
    ['19.30', 45, '20.15'],
    ['9 AM', 180, '12 PM'],
    ['11:30 p.m.', 45, '12:15 a.m.'],
    ['11:45 P.M.', 30, '12:15 A.M.'],
    ['23:40', 30, '00:10'],
    ['19:00-21:00', 30, '19:30-21:30'],
    ['10:00–11:30', 60, '11:00–12:30'],
    ['11:30 - 12:30', 60, '12:30 - 13:30'],
    ['9am - 11', 30, '9:30am - 11:30'],
    ['7pm Dinner', 30, '7pm Dinner'],
    ['Doors', 30, 'Doors'],
  ])('%s, by %i minutes, is %s', (label, delay, later) => {
    expect(pushed([label], delay)).toEqual([later]);
  });

  it.each<[string[], number, string[], after?: string]>([
    [['12:30'], 30, ['13:00']],
    [['9:30'], 240, ['13:30']],
    [['9:00', '12:30', '1:30'], 30, ['9:30', '13:00', '14:00']],
    [['6:00', '7:30'], 30, ['6:30', '8:00'], '18:00'],
    [['9:30-1:30'], 240, ['13:30-17:30']],
  ])('is read as its new time: %j', (labels, delay, later, after) => {
    expect(pushed(labels, delay, after)).toEqual(later);
    const before = timelineMinutes(labels, after).map((minutes) => (minutes ?? 0) + delay);
    expect(timelineMinutes(later, after)).toEqual(before);
  });
});

describe('pushing a timeline', () => {
  it('leaves the rows before the first, and fixed events, at their time', () => {
    const labels = ['17:00', '18:00', '19:30', '21:00'];
    const rows = rowsOf(labels, ['Tea', 'Leave', '**Sunset** walk', 'Dinner']);
    const push = pushTimeline(rows, 1, 30);
    expect(push.rows.map((row) => row.label)).toEqual(['17:00', '18:30', '19:30', '21:30']);
    expect(push.rows[2]).toBe(rows[2]);
    expect(push.preview.map((row) => row.moved)).toEqual([false, true, false, true]);
    expect(push.preview[1]).toEqual({ index: 1, from: '18:00', to: '18:30', moved: true });
    expect(push.crossesMidnight).toBe(false);
  });

  it('keeps the time of a row that stays when the others take the 24-hour form', () => {
    const rows = rowsOf(['11:00', '12:30', '6:00'], ['', '', 'Curfew']);
    const push = pushTimeline(rows, 1, 45);
    expect(push.rows.map((row) => row.label)).toEqual(['11:00', '13:15', '18:00']);
    expect(push.preview[2]).toEqual({ index: 2, from: '6:00', to: '6:00', moved: false });
  });

  it('says when it continues after midnight', () => {
    expect(pushTimeline(rowsOf(['23:40']), 0, 30).crossesMidnight).toBe(true);
    expect(pushTimeline(rowsOf(['11pm Fireworks']), 0, 60).crossesMidnight).toBe(true);
    expect(pushTimeline(rowsOf(['23:40']), 0, 19).crossesMidnight).toBe(false);
    const night = pushTimeline(rowsOf(['23:40', '00:30']), 0, 30);
    expect(night.rows.map((row) => row.label)).toEqual(['00:10', '01:00']);
    expect(night.crossesMidnight).toBe(false);
  });

  it('changes nothing by no minutes', () => {
    const rows = rowsOf(['09:00pm']);
    expect(pushTimeline(rows, 0, 0)).toMatchObject({ rows, crossesMidnight: false });
  });

  it('is undone in rows that weren’t edited since', () => {
    const rows = rowsOf(['9:00', '10:00', '11:00']);
    const late = pushTimeline(rows, 1, 30).rows;
    const [first, , last] = late;
    const since = [
      { id: 'new', label: '8:00', text: '' },
      first,
      { ...late[1], label: 'Later' },
      last,
    ];
    const labels = takeBackPush(since as typeof rows, rows, late).map((row) => row.label);
    expect(labels).toEqual(['8:00', '9:00', 'Later', '11:00']);
    expect(takeBackPush(rows, rows, late)).toBe(rows);
  });
});
