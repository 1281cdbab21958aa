import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { expect, test } from 'vitest';
import project from '../package.json' with { type: 'json' };
import { ROOT } from './lib/paths.ts';

test('the licences of all packages and fonts are listed', () => {
  const told = readFileSync(join(ROOT, 'public', 'licences.txt'), 'utf8');
  const fonts = readdirSync(join(ROOT, 'assets', 'fonts', 'licences'));
  const names = [
    ...Object.keys(project.dependencies),
    ...fonts.map((file) => `${file.replace('.txt', '')} (font)`),
  ];
  // `npm run licences` adds what is missing.
  expect(names.filter((name) => !told.includes(name))).toEqual([]);
});
