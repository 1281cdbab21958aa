// Takes a screenshot, to see what a change looks like:
// `npm run look -- /day/2027-01-31 [--dark] [--tablet] [--sample] [--at 2027-01-31T09:00] [--out picture.png]`.
// `--whole` also shows what is only visible after scrolling, `--themes` shows all themes on one sheet, and `--new` what
// a new user sees.
import { mkdirSync } from 'node:fs';
import { dirname, resolve } from 'node:path';
import { parseArgs } from 'node:util';
import type { Page } from '@playwright/test';
import { EMPTY_DATA } from '@/model/kinds';
import { sampleData } from '@/model/pages/sampleData';
import { momentIn, newPhone, openApplication } from './lib/application.ts';
import { buildWeb } from './lib/buildWeb.ts';
import { launchChromium } from './lib/chromium.ts';
import { serveWeb } from './lib/serveWeb.ts';

const { values, positionals } = parseArgs({
  allowPositionals: true,
  options: {
    dark: { type: 'boolean' },
    tablet: { type: 'boolean' },
    sample: { type: 'boolean' },
    at: { type: 'string', default: '2027-01-31T10:20' },
    out: { type: 'string' },
    whole: { type: 'boolean' },
    themes: { type: 'boolean' },
    new: { type: 'boolean' },
  },
});
const [route = values.themes ? '/gallery?sheet=themes' : '/'] = positionals;

/** The width for three themes side by side, each light and dark. */
const THREE_THEMES = 1190;

function pictureName(): string {
  const words = [route.replace(/\W+/g, ' ').trim() || 'today'];
  if (values.tablet) words.push('tablet');
  if (values.dark) words.push('dark');
  return `dist/look/${words.join(' ').replaceAll(' ', '-')}.png`;
}

/** Makes the window as high as its longest scrollable element, so that everything is visible. */
async function showWhole(page: Page, width = page.viewportSize()?.width ?? 390): Promise<void> {
  await page.setViewportSize({ width, height: 800 });
  const height = await page.evaluate(() =>
    Math.max(...[...document.querySelectorAll('*')].map((element) => element.scrollHeight)),
  );
  await page.setViewportSize({ width, height });
  await page.waitForTimeout(500);
}

await buildWeb();
const served = await serveWeb({ sharing: () => ({ onMail: () => {} }) });
const browser = await launchChromium();
const start = {
  ...served,
  route,
  now: values.at,
  dark: values.dark,
  tablet: values.tablet || values.themes,
  settings: { onboarded: true, openToTyping: false },
  testers: true,
  isNew: values.new,
};
const phone = await newPhone(browser, start);
const day = values.at.slice(0, 10);
const notes = values.sample
  ? sampleData(EMPTY_DATA, day, momentIn(values.at).getTime())
  : EMPTY_DATA;
const page = await openApplication(phone, { ...start, notes });
await page.waitForTimeout(1500); // Until all animations are over.
if (values.themes) await showWhole(page, THREE_THEMES);
else if (values.whole) await showWhole(page);

const file = resolve(values.out ?? pictureName());
mkdirSync(dirname(file), { recursive: true });
await page.screenshot({ path: file });
console.log(file);
await browser.close();
served.close();
