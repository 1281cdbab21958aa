import { expect, it } from 'vitest';
import { findNamedPlace, placeForRow, rowPlaceQuery } from './placesInText';

const places = ['Town Hall, Main Street', 'Bar', 'Ed', 'Town', 'Café Été'].map((name) => ({
  name,
}));

it.each([
  ['Lunch at **town** hall', 'Town Hall, Main Street'],
  ['Walk through town', 'Town'],
  ['Drinks in the bar2', 'Bar'],
  ['Fly to Barcelona, then the bar', 'Bar'],
  ['Fly to Barcelona', null],
  ['Crème bar', 'Bar'],
  ['barère', null],
  ['Meet Ed', null],
  ['CAFÉ ÉTÉ!', 'Café Été'],
])('finds the place in %j', (text, name) => {
  expect(findNamedPlace(text, places)?.name ?? null).toBe(name);
});

it.each([
  ['Lunch with friends at Corner Bistro!', 'Corner Bistro'],
  ['Pick up keys, Station Road', 'Station Road'],
  ['Coffee@ The *Mill*', 'The Mill'],
  ['Dinner?!', 'Dinner'],
  ['Patrol', 'Patrol'],
  [`${'a'.repeat(59)}🏝️`, 'a'.repeat(59)],
  [' ', ''],
])('searches a place for %j by %j', (text, query) => {
  expect(rowPlaceQuery(text)).toBe(query);
});

it.each([
  ['Lunch at the Mill', 'The Mill', 'The Mill'],
  ['Lunch at Rosa', 'The Mill', 'Rosa, The Mill'],
  ['Lunch at Rosa', '', 'Rosa'],
  ['', 'The Mill', 'The Mill'],
])('for the row %j keeps the place %j as %j', (text, name, kept) => {
  const place = placeForRow(text, { name, address: 'Mill Lane 1' });
  expect(place).toEqual({ name: kept, address: 'Mill Lane 1' });
  if (text) expect(findNamedPlace(text, [place])).toBe(place);
});
