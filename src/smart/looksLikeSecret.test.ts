import { expect, it } from 'vitest';
import { looksLikeSecret } from './looksLikeSecret';

it.each([
  'wifi password: sunflower',
  'Wi-Fi  key = sunflower',
  'The password is sunflower',
  'pwd - sunflower',
  'password-hunter2',
  'secret key:x',
  'PIN 4711',
  'pin:4711',
  'the cvv is 123',
  'security code-12345678',
  'router\nxK9#mmPq2',
])('recognises %j as a secret', (text) => {
  expect(looksLikeSecret(text)).toBe(true);
});

it.each([
  'wifi password issue',
  'Ask for the password',
  'password:',
  'A password-protected file',
  'Passwords are due',
  'pin 123456789',
  'spin 4711',
  'pineapple 4711',
  'Pinned 4711 times',
  'xK9#mmP',
  'xk9#mmpq2',
  'Straße12',
  'https://Example.com/Room-12',
  'Www.Example.com/Room-12',
  'Ana.Lopez12@example.com',
  'https://Example.com/Room-12 xK9#mmPq2',
])('doesn’t recognise %j as a secret', (text) => {
  expect(looksLikeSecret(text)).toBe(false);
});
