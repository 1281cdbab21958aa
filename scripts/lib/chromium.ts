import { existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';
import { type Browser, chromium } from '@playwright/test';
import bundled from '@sparticuz/chromium';

const INSTALLED = [
  'chromium',
  'chromium-browser',
  'google-chrome',
  'google-chrome-stable',
  'chrome',
];

/** A Chromium or Chrome that this machine already has. */
function installedChromium(): string | undefined {
  const folders = (process.env.PATH ?? '').split(delimiter);
  const applications = [
    '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome',
    'C:\\Program Files\\Google\\Chrome\\Application\\chrome.exe',
  ];
  const candidates = INSTALLED.flatMap((name) => folders.map((folder) => join(folder, name)));
  return [...candidates, ...applications].find((path) => existsSync(path));
}

/** The browser that comes with the packages where it has a build, else an installed one. */
async function findChromium(): Promise<string> {
  const packaged = process.platform === 'linux' && ['x64', 'arm64'].includes(process.arch);
  const path = packaged ? await bundled.executablePath().catch(() => undefined) : undefined;
  const found = path ?? installedChromium();
  if (found) return found;
  throw new Error('No browser was found. Install Chromium or Google Chrome, then try again.');
}

/** Starts a Chromium without a window. */
export async function launchChromium(): Promise<Browser> {
  return chromium.launch({
    executablePath: await findChromium(),
    args: [
      '--disable-gpu',
      '--disable-background-networking',
      '--disable-component-update',
      '--disable-sync',
      '--font-render-hinting=none',
    ],
  });
}
