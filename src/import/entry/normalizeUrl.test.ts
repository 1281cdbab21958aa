import { expect, it } from 'vitest';
import { normalizeUrl } from './normalizeUrl';

it.each([
  [' example.com/pie ', 'https://example.com/pie'],
  ['HTTP://Example.com', 'http://example.com/'],
  ['pie', null],
  ['http://localhost/', null],
  ['two words.com', null],
  ['javascript:alert(1).com', null],
  ['https://', null],
])('reads %j as %j', (typed, address) => expect(normalizeUrl(typed)).toBe(address));
