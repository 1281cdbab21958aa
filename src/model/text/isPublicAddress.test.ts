import { expect, it } from 'vitest';
import { isPublicAddress } from './isPublicAddress';

it('accepts public addresses', () => {
  const open = [
    'https://example.com/a?b#c',
    'http://sub.example.co.uk:8080',
    'https://münchen.de',
    'https://dropbox.com',
  ];
  expect(open.filter(isPublicAddress)).toEqual(open);
});

it.each([
  'http://localhost',
  'http://router',
  'http://printer.local/',
  'http://nas.home.arpa.',
  'http://fritz.box/reboot',
  'http://speedport.ip',
  'http://127.0.0.1',
  'http://127.1',
  'http://0x7f000001/',
  'http://2130706433',
  'http://192.168.0.1/reboot',
  'http://127。0。0。1',
  'http://[::1]/',
  'http://[::ffff:10.0.0.1]/',
  'https://me:secret@example.com',
  'ftp://example.com',
  'file:///etc/hosts',
  'javascript:alert(1)',
  'example.com',
  '',
])('rejects %s', (address) => {
  expect(isPublicAddress(address)).toBe(false);
});
