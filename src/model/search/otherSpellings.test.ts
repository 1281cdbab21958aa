import { expect, it } from 'vitest';
import { otherSpellings } from './otherSpellings';

it.each([
  ['rent 1240.50', ['rent 1,240.50', 'rent 1.240,50', 'rent 1240,50']],
  ['€1,240', ['€1.240', '€1240']],
  ['12,50', ['12.50']],
  ['42 plums, 12.3.2027, 2027-031', []],
])('spells the amounts of %j', (query, others) => {
  expect(otherSpellings(query)).toEqual(others);
});
