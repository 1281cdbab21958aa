import { expect, it } from 'vitest';
import { redirectSystemPath } from './redirectSystemPath';

it('redirects opened files to the import, and leaves other addresses unchanged', () => {
  const opened = (path: string) => redirectSystemPath({ path, initial: false });
  expect(opened('content://docs/a b?c=1')).toBe(
    '/import-open?uri=content%3A%2F%2Fdocs%2Fa%20b%3Fc%3D1',
  );
  expect(opened('FILE:///a.md')).toBe('/import-open?uri=FILE%3A%2F%2F%2Fa.md');
  for (const path of ['https://vellumary.app/x', 'vellumary:///?add=text', '/pages', '/page/a']) {
    expect(opened(path)).toBe(path);
  }
});

it.each([
  ['vellumary://page/lake?x=1', '/(tabs)/(pages)/page/lake?x=1'],
  ['vellumary:///day/2027-01-31', '/(tabs)/(today)/day/2027-01-31'],
  ['/search', '/(tabs)/(today)/search'],
  ['com.vellumary.app://auth-callback?code=4f9a', '/auth-callback?code=4f9a'],
  ['/pages', '/pages'],
  ['vellumary:///?open=page&page=lake', 'vellumary:///?open=page&page=lake'],
])('opens %s in its own tab', (path, wanted) => {
  expect(redirectSystemPath({ path, initial: true })).toBe(wanted);
});
