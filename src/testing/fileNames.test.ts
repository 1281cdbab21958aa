import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import { expect, it } from 'vitest';

it('no two files of a folder differ only in case, because most laptops can’t keep both', () => {
  const names = readdirSync('src', { recursive: true, withFileTypes: true })
    .filter((entry) => entry.isFile())
    .map(({ parentPath, name }) => join(parentPath, name.replace(/\..*$/, '')));
  const seen = new Map<string, string>();
  const clashes = names.filter((name) => {
    const other = seen.get(name.toLowerCase());
    seen.set(name.toLowerCase(), name);
    return other !== undefined && other !== name;
  });
  expect(clashes).toEqual([]);
});
