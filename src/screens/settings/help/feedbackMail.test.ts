import { expect, it } from 'vitest';
import { feedbackMail } from './feedbackMail';

const device = { name: 'Pixel 9 & co', system: 'Android 16' };

it.each([
  ['24', 'Vellumary 1.0.0 (24)'],
  [null, 'Vellumary 1.0.0'],
])('creates a feedback e-mail with the version and the device, from build %s', (build, about) => {
  const link = new URL(feedbackMail('help@example.com', { version: '1.0.0', build, device }));
  expect([link.protocol, link.pathname]).toEqual(['mailto:', 'help@example.com']);
  expect(link.searchParams.get('subject')).toBe('Vellumary feedback');
  expect(link.searchParams.get('body')).toBe(`\n\n—\n${about}\nPixel 9 & co · Android 16`);
});
