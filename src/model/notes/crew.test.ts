import { expect, it } from 'vitest';
import { phoneColumn, phoneOf } from './crew';

it.each([
  [['Name', 'Phone'], 1],
  [['**Who**:', 'Role', 'Mobile.'], 2],
  [['PH', 'Talent'], 0],
  [['Name', 'Phone #'], null],
  [['Crew', 'Role'], null],
])('a table of %j has its numbers in column %s', (header, column) => {
  expect(phoneColumn(header)).toBe(column);
});

it.each([
  [' +1 (555) 010-2000 ', '+1 (555) 010-2000'],
  ['**555 0100**', '555 0100'],
  ['555-12', null],
  ['call 555 0100', null],
  ['', null],
])('%j is the number %j', (cell, phone) => {
  expect(phoneOf(cell)).toBe(phone);
});
