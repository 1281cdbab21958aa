import { expect, it } from 'vitest';
import { signInLinkCode } from './signInLinkCode';

it.each([
  ['com.vellumary.app://auth-callback?code=4f9a_31-c0', '4f9a_31-c0'],
  ['http://localhost/auth-callback?state=1&code=4f9a31#x', '4f9a31'],
  ['x://auth-callback?code=4f9a3', null],
  ['x://auth-callback?code=4f9a%2031c0', null],
  ['x://auth-callback#code=4f9a31c0', null],
  ['x://auth-callback?code=4f9a31c0#access_token=1', null],
  ['x://auth-callback?refresh_token=1&code=4f9a31c0', null],
  ['x://auth-callback?error=access_denied', null],
])('finds the code in %s: %s', (link, code) => {
  expect(signInLinkCode(link)).toBe(code);
});
