// Writes public/licences.txt with the licences of all packages, fonts and icons that are shipped with Vellumary. Run
// `npm run licences` after adding one. It builds the application and reads from its source maps which packages it uses.
import { existsSync, mkdtempSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import project from '../package.json' with { type: 'json' };
import { command } from './lib/command.ts';
import { ROOT } from './lib/paths.ts';
import { Trouble } from './lib/Trouble.ts';

type SourceMap = { sources?: string[]; sections?: { map: SourceMap }[] };
type Terms = { name: string; text: string };

/** Icons are copied into src/ui/iconShapes.ts, so the source maps don't name their packages. */
const ICONS: readonly Terms[] = [
  { name: 'Ionicons', text: 'MIT, Copyright (c) 2015-present Ionic (http://ionic.io/)' },
  {
    name: 'Material Design Icons',
    text: 'Apache-2.0, by Pictogrammers (https://pictogrammers.com)',
  },
];
const IS_LICENCE = /^(licen[cs]e|copying|notice)/i;

const sourcesOf = ({ sources = [], sections = [] }: SourceMap): string[] => [
  ...sources,
  ...sections.flatMap(({ map }) => sourcesOf(map)),
];

/** 'node_modules/a/node_modules/@b/c' for a file anywhere in that package. */
const packageFolder = (source: string) =>
  /node_modules\/(?:.*\/node_modules\/)?(?:@[^/]+\/)?[^/]+/.exec(source)?.[0];

async function foldersInBuild(): Promise<string[]> {
  const folder = mkdtempSync(join(tmpdir(), 'vellumary-'));
  try {
    const platforms = ['--platform', 'web', '--platform', 'android'];
    const line = ['expo', 'export', ...platforms, '--source-maps', '--no-bytecode', '--no-minify'];
    const env = { CI: '1', EXPO_NO_TELEMETRY: '1', NODE_ENV: 'production' };
    const { code, output } = await command([...line, '--output-dir', folder], { env });
    if (code !== 0) throw new Trouble(output.trim());
    return readdirSync(folder, { withFileTypes: true, recursive: true })
      .filter(({ name }) => name.endsWith('.map'))
      .flatMap(({ parentPath, name }) =>
        sourcesOf(JSON.parse(readFileSync(join(parentPath, name), 'utf8'))),
      )
      .flatMap((source) => packageFolder(source) ?? []);
  } finally {
    rmSync(folder, { recursive: true, force: true });
  }
}

function termsOf(folder: string): Terms {
  const about = JSON.parse(readFileSync(join(ROOT, folder, 'package.json'), 'utf8'));
  const files = readdirSync(join(ROOT, folder)).filter((file) => IS_LICENCE.test(file));
  const texts = files.map((file) => readFileSync(join(ROOT, folder, file), 'utf8').trim());
  const author = about.author?.name ?? about.author ?? about.repository?.url ?? about.repository;
  return { name: about.name, text: texts.join('\n\n') || `${about.license}, by ${author}` };
}

const fonts = join(ROOT, 'assets', 'fonts', 'licences');
const folders = [
  ...(await foldersInBuild()),
  ...Object.keys(project.dependencies).map((name) => `node_modules/${name}`),
];
const all = [
  ...[...new Set(folders)].filter((folder) => existsSync(join(ROOT, folder))).map(termsOf),
  ...ICONS,
  ...readdirSync(fonts).map((file) => ({
    name: `${file.replace('.txt', '')} (font)`,
    text: readFileSync(join(fonts, file), 'utf8').trim(),
  })),
];
const byText = Map.groupBy(all, ({ text }) => text);
const parts = [...byText].map(([text, terms]) => {
  const names = [...new Set(terms.map(({ name }) => name))].sort();
  return `${names.join(', ')}\n\n${text}\n`;
});
writeFileSync(
  join(ROOT, 'public', 'licences.txt'),
  ['What Vellumary brings along, and the terms of its makers.\n', ...parts.sort()].join(
    `\n${'-'.repeat(80)}\n\n`,
  ),
);
