import { describe, expect, it } from 'vitest';
import { setClockPref } from '@/model/time/clockTime';
import {
  directionsUrl,
  distanceText,
  leaveByHint,
  leaveByLegs,
  leaveByText,
  legFromHere,
  type TravelLeg,
} from './travelLegs';

/** A place this many metres north of the first one. */
const place = (name: string, metres = 0) => ({ name, latitude: metres / 111_195, longitude: 0 });
const places = [place('Home'), place('Kiosk', 40), place('School', 800), place('Beach', 5000)];

const rowsOf = (...rows: [label: string, text: string][]) =>
  rows.map(([label, text], index) => ({ id: `row${index}`, label, text }));

describe('the way between two rows', () => {
  it.each([
    ['a walk', '10:00', 'School', ['walk']],
    ['a drive', '10:00', 'Beach', ['drive']],
    ['a drive in the afternoon', '1:00', 'Beach', ['drive']],
    ['nothing next door', '10:00', 'Kiosk', []],
    ['nothing to the same place', '10:00', 'Home', []],
    ['nothing at the same time', '09:00', 'Beach', []],
    ['nothing thirteen hours later', '22:00', 'Beach', []],
    ['nothing without a time', 'Later', 'Beach', []],
  ])('is %s', (_, label, text, modes) => {
    const rows = rowsOf(['9:00', 'Leave home'], ['Soon', 'Snack'], [label, `To the ${text}`]);
    expect(leaveByLegs(rows, places).map((leg) => leg.mode)).toEqual(modes);
  });

  it('names its rows, places and arrival', () => {
    const rows = rowsOf(['9:00', 'Home'], ['9:30', 'Pack'], ['1:00', 'Beach']);
    const [leg] = leaveByLegs(rows, places);
    expect(leg).toMatchObject({ from: 0, to: 2, origin: places[0], destination: places[3] });
    expect(leg?.arrive).toBe(780);
    expect(Math.round(leg?.metres ?? 0)).toBe(5000);
  });
});

it('finds the way from the user’s location to the next place', () => {
  const rows = rowsOf(['9:00', 'Beach'], ['10:00', 'Lunch'], ['11:00', 'School']);
  const from = (now: number) => legFromHere(place('Here'), rows, places, now);
  expect(from(539)).toMatchObject({ from: -1, to: 0, mode: 'drive' });
  expect(from(540)).toMatchObject({ from: 1, to: 2, mode: 'walk' });
  expect(from(660)).toBeNull();
});

it.each<[string, [string, string][], number | null]>([
  [
    'before one with a place',
    [
      ['9:00', 'Pack'],
      ['10:00', 'Rest'],
      ['11:00', 'Beach'],
    ],
    1,
  ],
  [
    'after the only one with a place',
    [
      ['9:00', 'Beach'],
      ['10:00', 'Rest'],
    ],
    1,
  ],
  [
    'first, when none has a place',
    [
      ['9:00', 'Pack'],
      ['10:00', 'Rest'],
    ],
    0,
  ],
  ['nowhere, when the only row has none', [['9:00', 'Pack']], null],
  [
    'nowhere, when two have places',
    [
      ['9:00', 'Home'],
      ['10:00', 'Beach'],
      ['11:00', 'Rest'],
    ],
    null,
  ],
])('asks for a place %s', (_, rows, index) => {
  expect(leaveByHint(rowsOf(...rows), places)).toBe(index);
  expect(leaveByHint(rowsOf(...rows), [])).toBeNull();
});

describe('in words', () => {
  const leg = (fields: Partial<TravelLeg>): TravelLeg => ({
    from: 0,
    to: 1,
    origin: place('Home'),
    destination: { name: 'Cafe', latitude: 1.5, longitude: -2 },
    arrive: 19 * 60,
    mode: 'drive',
    metres: 5000,
    ...fields,
  });

  it.each<[Partial<TravelLeg>, number, string, string | null]>([
    [{}, 23, '23 min drive', 'leave by 6:30'],
    [{}, 65.4, '1 hr 5 min drive', 'leave by 5:50'],
    [{}, 120, '2 hr drive', 'leave by 4:55'],
    [{ mode: 'walk' }, 8, '8 min walk to Cafe', null],
    [{ mode: 'walk' }, 11, '11 min walk', 'leave by 6:40'],
    [{ arrive: 10 }, 0, '1 min drive', 'leave by 12:00'],
    [{ arrive: 10 }, 30, '30 min drive', 'leave by 11:35'],
  ])('%j in %d minutes', (fields, minutes, travel, leaveBy) => {
    expect(leaveByText(leg(fields), minutes)).toEqual({ travel, leaveBy });
  });

  it('shows the time to leave in the phone’s format', () => {
    setClockPref('24');
    expect(leaveByText(leg({}), 23).leaveBy).toBe('leave by 18:30');
    setClockPref('12');
  });

  it.each([
    [432, '430 m'],
    [996, '1000 m'],
    [1234, '1.2 km'],
    [12_345, '12 km'],
  ])('%d metres are %s', (metres, text) => {
    expect(distanceText(metres)).toBe(text);
  });

  it('links to directions', () => {
    expect(directionsUrl(leg({ mode: 'walk' }))).toMatch(
      /\/maps\/dir\/\?api=1&origin=0,0&destination=1.5,-2&travelmode=walking$/,
    );
  });
});
