import { describe, expect, it } from 'vitest';
import { splitTimeLabel, tidyClockLabel, timelineKind } from './timeLabels';

describe('splitTimeLabel', () => {
  it.each([
    ['9:30 Standup', 'clock', '9:30', 'Standup'],
    ['9-10am Gym', 'clock', '9-10am', 'Gym'],
    ['9am-5pm Work', 'clock', '9am-5pm', 'Work'],
    ['9:30-11 Meeting', 'clock', '9:30-11', 'Meeting'],
    ['17-18:30 Football', 'clock', '17-18:30', 'Football'],
    ['14:00 Lunch', 'clock', '14:00', 'Lunch'],
    ['Noon - Lunch', 'clock', 'Noon', 'Lunch'],
    ['9.30am coffee', 'clock', '9.30am', 'coffee'],
    ['7 pm dinner', 'clock', '7 pm', 'dinner'],
    ['7 p.m. dinner', 'clock', '7 p.m.', 'dinner'],
    ['9am - 5 eggs on toast', 'clock', '9am', '5 eggs on toast'],
    ['Monday 12th: Flight', 'day', 'Monday 12th', 'Flight'],
    ['Monday 9am gym', 'day', 'Monday', '9am gym'],
    ['Monday 9-5', 'day', 'Monday', '9-5'],
    ['Monday 9 - 5', 'day', 'Monday', '9 - 5'],
    ['Mon 9-5', 'day', 'Mon', '9-5'],
    ['Tue 3 - Dentist', 'day', 'Tue 3', 'Dentist'],
    ['Fri 3 May fly out', 'day', 'Fri 3 May', 'fly out'],
    ['Fri 3 Marathon', 'day', 'Fri 3', 'Marathon'],
    ['Fri: Drinks', 'day', 'Fri', 'Drinks'],
    ['1:02:03 Intro', 'timecode', '1:02:03', 'Intro'],
    ['00:45 Verse', 'timecode', '00:45', 'Verse'],
    ['01:30 Verse', 'clock', '01:30', 'Verse'],
  ])('%s', (line, kind, label, text) => {
    expect(splitTimeLabel(line)).toEqual({ kind, label, text });
  });

  it.each([
    'Fri Drinks',
    'Fri 3 May',
    '9 Dinner',
    '2024 plans',
    '24:00 Close',
    '9:30am',
    'Mondays off',
    '9:30:5 x',
  ])('finds none in %s', (line) => expect(splitTimeLabel(line)).toBeNull());
});

it('finds out from most of its labels whether a timeline has days, times or timecodes', () => {
  expect(timelineKind(['Mon', 'Tue', '9am'])).toBe('day');
  expect(timelineKind(['00:10', '00:20', '9am'])).toBe('timecode');
  expect(timelineKind(['Mon', '9am'])).toBe('clock');
  expect(timelineKind(['Doors', ''])).toBe('clock');
});

it.each([
  ['7pm', '7:00 PM'],
  ['09.30am', '9:30 AM'],
  ['7 p.m.', '7:00 PM'],
  ['11am-1pm', '11:00 AM-1:00 PM'],
  ['9-10:30am', '9:00-10:30 AM'],
  ['9am – 11am', '9:00–11:00 AM'],
  ['9:00', '9:00'],
  ['9am-5', '9am-5'],
  ['noon', 'noon'],
])('writes %s as %s', (typed, tidy) => expect(tidyClockLabel(typed)).toBe(tidy));
