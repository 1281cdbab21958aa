// Renders the application’s icons for phones and browsers as PNG files, from assets/*.svg.
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { launchChromium } from './lib/chromium.ts';
import { ROOT } from './lib/paths.ts';

/** The other icons that the user can choose, by their names in `assets/icons`. */
const OTHERS = ['midnight', 'gold', 'instaglow', 'fyp', 'surfer', 'cat', 'goal'];

const PICTURES = [
  { source: 'icon.svg', file: 'icon.png', size: 1024 },
  { source: 'icon-front.svg', file: 'icon-front.png', size: 1024 },
  { source: 'icon-front-dark.svg', file: 'icon-front-dark.png', size: 1024 },
  { source: 'icon-notice.svg', file: 'icon-notice.png', size: 96 },
  { source: 'icon.svg', file: 'favicon.png', size: 96 },
  { source: 'icon.svg', file: '../public/icon-192.png', size: 192 },
  { source: 'icon.svg', file: '../public/icon-512.png', size: 512 },
  ...OTHERS.map((name) => ({
    source: `icons/${name}.svg`,
    file: `icons/${name}.png`,
    size: 1024,
  })),
];

const browser = await launchChromium();
for (const { source, file, size } of PICTURES) {
  const page = await browser.newPage({ viewport: { width: size, height: size } });
  const svg = readFileSync(join(ROOT, 'assets', source), 'utf8');
  await page.setContent(`<style>body{margin:0}svg{display:block;width:100vw}</style>${svg}`);
  await page.screenshot({ path: join(ROOT, 'assets', file), omitBackground: true });
  await page.close();
}
await browser.close();
