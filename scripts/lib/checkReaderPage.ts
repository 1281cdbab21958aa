import { readdirSync, readFileSync, renameSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { pathToFileURL } from 'node:url';
import { gunzipSync } from 'node:zlib';
import type { Browser, Page } from '@playwright/test';
import type { ReaderPageProps } from '@/platform/reader/ReaderPage';
import type { ReadPages } from '@/platform/reader/types';
import { launchChromium } from './chromium.ts';
import { Trouble } from './Trouble.ts';

const WORDS = ['Call sheet', 'Crew call 07:00', 'Bring warm boots'];

const PAPER = `<body style="margin:0;background:#7a6a55"><div style="margin:40px;padding:60px;font:44px serif;
  color:#222;background:linear-gradient(100deg,#fdfbf4,#cfc9ba);transform:perspective(1600px) rotateX(4deg)
  rotateZ(0.8deg)">${WORDS.map((line) => `<p>${line}</p>`).join('')}</div>`;

/**
 * Checks the page that reads PDF files and photos on phones. It must read a PDF, a photo and a scanned PDF from the
 * files in the bundle alone, without a network.
 */
export async function checkReaderPage(assets: string): Promise<void> {
  const folder = join(assets, 'www.bundle');
  unpackAsAndroidDoes(folder);
  const name = readdirSync(folder).find((file) => /^\w{32}\.html$/.test(file));
  if (!name) throw new Trouble('The bundle lacks the page that reads PDF files and paper.');
  const address = pathToFileURL(join(folder, name)).href;

  // Unlike the phone's web view, a browser doesn't let a page read local files by default.
  const browser = await launchChromium('--allow-file-access-from-files');
  try {
    const page = await browser.newPage({ viewport: { width: 900, height: 560 } });
    await page.setContent(PAPER);
    const pdf = await page.pdf();
    const photograph = await page.screenshot({ type: 'jpeg' });
    const source = `data:image/jpeg;base64,${photograph.toString('base64')}`;
    await page.setContent(`<img style="width: 100%" src="${source}">`);
    const scanned = await page.pdf();
    for (const [kind, file] of [
      ['pdf', pdf],
      ['pictures', photograph],
      ['pdf', scanned],
    ] as const) {
      const { fragments, pages } = await readIn(browser, address, kind, file);
      const text = fragments.map((fragment) => fragment.text).join(' ');
      const isRead = pages === 1 && WORDS.every((words) => text.includes(words));
      if (!isRead) throw new Trouble(`From ${kind} a phone reads only “${text}”.`);
    }
  } finally {
    await browser.close();
  }
}

/** Android's build unpacks all `.gz` files. */
function unpackAsAndroidDoes(folder: string): void {
  for (const file of readdirSync(folder, { recursive: true, encoding: 'utf8' })) {
    if (!file.endsWith('.gz')) continue;
    const packed = join(folder, file);
    writeFileSync(packed, gunzipSync(readFileSync(packed)));
    renameSync(packed, packed.slice(0, -'.gz'.length));
  }
}

type Phone = Pick<ReaderPageProps, 'pieceOf' | 'onPage' | 'onRead' | 'onFailure'>;
type Action = { type: string; data: { uid: string; actionId: keyof Phone; args: never[] } };

async function readIn(
  browser: Browser,
  address: string,
  kind: ReaderPageProps['kind'],
  file: Buffer,
): Promise<ReadPages> {
  const context = await browser.newContext({ offline: true });
  const page = await context.newPage();
  const base64 = file.toString('base64');
  try {
    return await new Promise<ReadPages>((resolve, reject) => {
      const phone: Phone = {
        // Small pieces, to test a file with several of them.
        pieceOf: async (_file, from) => base64.slice(from, from + 20_000),
        onPage: async () => {},
        onRead: async (read) => resolve(read),
        onFailure: async (message) => reject(new Trouble(`Reading ${kind}: ${message}`)),
      };
      page.on('pageerror', reject);
      openAsPhone(page, address, { kind, files: 1 }, phone).catch(reject);
    });
  } finally {
    await context.close();
  }
}

/** Opens the page with what Expo's web view provides: its props, and a way to call functions of the application. */
async function openAsPhone(page: Page, address: string, props: object, phone: Phone) {
  await page.exposeFunction('callPhone', async (message: string) => {
    const { type, data }: Action = JSON.parse(message);
    if (type !== '$$native_action') return null;
    const { uid, actionId, args } = data;
    const call: (...values: never[]) => Promise<unknown> = phone[actionId];
    return { type: '$$native_action_result', data: { uid, actionId, result: await call(...args) } };
  });
  const given = { EXPO_DOM_HOST_OS: 'android', initialProps: { names: Object.keys(phone), props } };
  await page.addInitScript((injected) => {
    const { callPhone } = window as unknown as { callPhone(message: string): Promise<unknown> };
    const postMessage = async (message: string) => {
      const detail = await callPhone(message);
      if (detail) window.dispatchEvent(new CustomEvent('$$dom_event', { detail }));
    };
    const injectedObjectJson = () => JSON.stringify(injected);
    Object.assign(window, { ReactNativeWebView: { postMessage, injectedObjectJson } });
  }, given);
  await page.goto(address);
}
