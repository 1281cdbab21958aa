import { expect, it } from 'vitest';
import { typeOf } from './typeOf';

it.each([
  ['NOTES.TXT', undefined, 'text'],
  ['plan.pdf', 'text/plain', 'pdf'],
  ['list.HEIC', undefined, 'scan'],
  ['budget', 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet', 'xlsx'],
  ['budget.tsv', 'text/plain', 'csv'],
  ['12345', 'TEXT/CSV', 'csv'],
  ['cake.mhtml', '', 'text'],
  ['song.mp3', 'audio/mpeg', null],
  ['pdf', '', null],
])('reads %s of type %s as %s', (name, mimeType, type) => {
  expect(typeOf(name, mimeType)).toBe(type);
});
