import { expect, it } from 'vitest';
import { describePlace, shortAddress } from './describePlace';
import { isNamedLike } from './isNamedLike';

const HOUSE = {
  name: '12',
  streetNumber: '12',
  street: 'King St',
  city: null,
  subregion: 'Newtown',
  region: 'NSW',
  postalCode: '2042',
  country: 'Australia',
};

it.each([
  ['the search text', HOUSE, 'Café Luz', 'Café Luz'],
  ['its own name', { ...HOUSE, name: 'Town Hall' }, 'hall', 'Town Hall'],
  ['its street', HOUSE, '', '12 King St'],
  ['its town', { city: 'Berlin', region: 'Berlin' }, '', 'Berlin'],
])('names a place after %s', (_, there, wanted, name) => {
  expect(describePlace(there, wanted).name).toBe(name);
});

it('leaves out the missing parts of an address', () => {
  expect(describePlace(HOUSE, '').address).toBe('12 King St, Newtown NSW 2042, Australia');
  expect(describePlace(null, 'Café Luz')).toEqual({ name: 'Café Luz', address: '' });
  expect(shortAddress(HOUSE)).toBe('12 King St, Newtown');
  expect(shortAddress({ country: 'Australia' })).toBe('');
});

it.each([
  ['12 King St, Newtown', '12 King Street, Newtown NSW 2042', true],
  ['The Café Luz', 'Cafe Luz, 5 Long St', true],
  ['Oat milk', 'Milk Lane, London', false],
  ['The Place', 'Main Street', false],
  ['…', 'Main Street', false],
])('tells whether "%s" is the place that the map calls "%s": %s', (wanted, found, same) => {
  expect(isNamedLike(wanted, found)).toBe(same);
});
