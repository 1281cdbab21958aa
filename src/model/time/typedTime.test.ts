import { expect, it } from 'vitest';
import { typedTime } from './typedTime';

it.each([
  ['7pm', '19:00'],
  [' 7 PM ', '19:00'],
  ['7.30 p.m.', '19:30'],
  ['730pm', '19:30'],
  ['7:05 am', '07:05'],
  ['12am', '00:00'],
  ['noon', '12:00'],
  ['19:00', '19:00'],
  ['1900', '19:00'],
  ['0015', '00:15'],
  ['19', '19:00'],
  ['0:00', '00:00'],
  ['', null],
  ['25', null],
  ['2400', null],
  ['13pm', null],
  ['9-5pm', null],
  ['soon', null],
])('"%s" is %s on every phone', (text, time) => {
  expect([typedTime(text, undefined, '12'), typedTime(text, undefined, '24')]).toEqual([
    time,
    time,
  ]);
});

it.each([
  ['9', undefined, '09:00', '09:00'],
  ['3', undefined, '15:00', '03:00'],
  ['4:30', '14:00', '16:30', '04:30'],
  ['11', '10:30', '11:00', '11:00'],
  ['1:15', '23:15', '01:15', '01:15'],
])('takes "%s" after %s for %s, and on the 24-hour clock for %s', (text, start, on12, on24) => {
  expect([typedTime(text, start, '12'), typedTime(text, start, '24')]).toEqual([on12, on24]);
});
