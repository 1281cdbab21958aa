import { expect, it } from 'vitest';
import { hiddenAppleEmail, isReviewEmail, validEmail } from './addresses';

it.each([
  [' ann@example.org ', true],
  ['ann@example.o', false],
  ['a@b.c.d', false],
  ['ann @example.org', false],
  ['ann@example', false],
])('tells whether %j is a mail address', (text, isValid) => {
  expect(validEmail(text)).toBe(isValid);
});

it('recognises special addresses in any spelling', () => {
  expect(isReviewEmail(' Review@Example.org', 'review@example.org ')).toBe(true);
  expect(isReviewEmail('', ' ')).toBe(false);
  expect(hiddenAppleEmail('x7@PrivateRelay.appleid.com ')).toBe(true);
  expect(hiddenAppleEmail(undefined)).toBe(false);
});
