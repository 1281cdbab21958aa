import { expect, it } from 'vitest';
import { redirectSystemPath } from './redirectSystemPath';

it('reads in files that are opened, and lets every other address pass', () => {
  const opened = (path: string) => redirectSystemPath({ path });
  expect(opened('content://docs/a b?c=1')).toBe(
    '/import-open?uri=content%3A%2F%2Fdocs%2Fa%20b%3Fc%3D1',
  );
  expect(opened('FILE:///a.md')).toBe('/import-open?uri=FILE%3A%2F%2F%2Fa.md');
  for (const path of ['https://vellumary.app/x', 'vellumary:///?add=text', '/pages']) {
    expect(opened(path)).toBe(path);
  }
});
