import { expect, it } from 'vitest';
import { placeLinks } from './placeLinks';

const place = (name: string, address = '', point = {}) =>
  placeLinks({ type: 'location', name, address, ...point });

it('links to the coordinates of a place, or else to a search for it', () => {
  const known = place('Rosa (old)', '12 King St', { latitude: 51.5, longitude: -0.12 });
  expect(known.phone).toBe('geo:51.5,-0.12?q=51.5,-0.12(Rosa%20%28old%29)');
  expect(known.web).toMatch(/\/maps\/search\/\?api=1&query=51.5,-0.12$/);
  expect(place('', '12 King St').phone).toBe('geo:0,0?q=12%20King%20St');
  expect(place('Rosa & \ud83c').web).toMatch(/&query=Rosa%20%26%20$/);
});
