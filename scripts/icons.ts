// Writes src/ui/iconShapes.ts, which has only the icons in use, from two published sets with thousands.
// `npm run icons -- trash-outline bell` adds two icons. Each run removes icons that no source file names any more.
import { readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { join } from 'node:path';
import { own } from '@/model/own';
import { type IconShape, IONICONS, MATERIAL_ICONS } from '@/ui/iconShapes';
import { command } from './lib/command.ts';
import { ROOT } from './lib/paths.ts';
import { Trouble } from './lib/Trouble.ts';

type IconSet = { readonly icons: Record<string, { readonly body: string }> };

const require = createRequire(import.meta.url);
const ionicons: IconSet = require('@iconify-json/ion/icons.json');
const material: IconSet = require('@iconify-json/mdi/icons.json');

const src = join(ROOT, 'src');
const target = join(src, 'ui', 'iconShapes.ts');
const added = process.argv.slice(2);
const missing = added.filter((name) => !shapesFor(name, ionicons) && !shapesFor(name, material));
if (missing.length > 0) {
  throw new Trouble(
    `Neither set has an icon named ${missing.join(' or ')} that can be drawn here.`,
  );
}
const named = wordsInSources();

writeFileSync(
  target,
  `// Written by \`npm run icons\`. Ionicons (MIT) and Material Design Icons (Apache 2.0).

/** A filled path, or with a second value a line of that width. */
export type IconShape = readonly [path: string, lineWidth?: number];
type Icons = Readonly<Record<string, readonly IconShape[]>>;

export const IONICONS = ${drawn(IONICONS, ionicons)} satisfies Icons;

export const MATERIAL_ICONS = ${drawn(MATERIAL_ICONS, material)} satisfies Icons;
`,
);
await command(['biome', 'format', '--write', target]);

/** All string literals in the sources that could be an icon's name. */
function wordsInSources(): Set<string> {
  const texts = readdirSync(src, { recursive: true, encoding: 'utf8' })
    .filter((file) => /\.tsx?$/.test(file) && !file.endsWith('iconShapes.ts'))
    .map((file) => readFileSync(join(src, file), 'utf8'));
  return new Set(texts.flatMap((text) => text.match(/(?<=['"])[a-z][a-z0-9-]+(?=['"])/g) ?? []));
}

function drawn(known: object, set: IconSet): string {
  const kept = Object.keys(known).filter((name) => named.has(name));
  const drawings = [...new Set([...kept, ...added])].sort().flatMap((name) => {
    const shapes = shapesFor(name, set);
    return shapes ? [[name, shapes]] : [];
  });
  return JSON.stringify(Object.fromEntries(drawings), null, 2);
}

function shapesFor(name: string, { icons }: IconSet): IconShape[] | undefined {
  const icon = own(icons, name);
  return icon && shapesOf(icon.body);
}

/** The shapes of an icon, with lines of the same width joined into one path. Undefined for an icon that needs more. */
function shapesOf(body: string): IconShape[] | undefined {
  const fills: IconShape[] = [];
  const lines = new Map<number, string>();
  for (const [, tag = '', rest = ''] of body.matchAll(/<(\w+)([^>]*)>/g)) {
    const given = Object.fromEntries(
      [...rest.matchAll(/([\w-]+)="([^"]*)"/g)].map(([, key, value]) => [key, value]),
    );
    const path = pathOf(tag, given);
    if (!path || given.transform) return undefined;
    if (given.fill !== 'none') fills.push([path]);
    if (given.stroke) {
      const width = Number(given['stroke-width']);
      // `M0 0`, because a path may begin with a relative "m", which would otherwise start where the last one ended.
      lines.set(width, `${lines.get(width) ?? ''}M0 0${path}`);
    }
  }
  return [...fills, ...[...lines].map(([width, path]): IconShape => [path, width])];
}

function pathOf(tag: string, given: Record<string, string | undefined>): string | undefined {
  const number = (key: string) => Number(given[key] ?? 0);
  switch (tag) {
    case 'path':
      return given.d;
    case 'circle':
    case 'ellipse': {
      const rx = number('rx') || number('r');
      const ry = number('ry') || number('r');
      const half = `a${rx} ${ry} 0 1 0 `;
      return `M${number('cx') - rx} ${number('cy')}${half}${2 * rx} 0${half}${-2 * rx} 0z`;
    }
    case 'rect': {
      const rx = number('rx') || number('ry');
      const ry = number('ry') || rx;
      const [w, h] = [number('width') - 2 * rx, number('height') - 2 * ry];
      const corner = (x: number, y: number) => (rx ? `a${rx} ${ry} 0 0 1 ${x} ${y}` : '');
      const top = `M${number('x') + rx} ${number('y')}h${w}${corner(rx, ry)}`;
      return `${top}v${h}${corner(-rx, ry)}h${-w}${corner(-rx, -ry)}v${-h}${corner(rx, -ry)}z`;
    }
  }
}
