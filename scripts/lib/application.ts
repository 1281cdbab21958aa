import type { Browser, BrowserContext, Page } from '@playwright/test';
import type { NoteData } from '@/model/records';
import type { Settings } from '@/model/settings';

export type Start = {
  /** The application's address, from `serveWeb`. */
  address: string;
  route?: string;
  /** The local date and time at the start. The clock runs on from there. */
  now?: string;
  notes?: NoteData;
  /** Starts as for a new user, with the introduction. */
  isNew?: boolean;
  settings?: Partial<Settings>;
  dark?: boolean;
  tablet?: boolean;
  /** A computer with a mouse and without a touch screen. */
  desk?: boolean;
  timeZone?: string;
  /** The phone's language and region, such as 'en-US'. */
  locale?: string;
  /** Allows the service worker, which opens the application without a network. */
  keepsFiles?: boolean;
  /** Includes what only testers see, such as the gallery of all controls. */
  testers?: boolean;
};

const PHONE = { width: 390, height: 844 };
const TABLET = { width: 1024, height: 768 };
const DESK = { width: 1280, height: 800 };

const TIME_ZONE = 'Europe/Berlin';

/** The moment at which clocks in a time zone show a date and time. */
export function momentIn(local: string, timeZone = TIME_ZONE): Date {
  const asUtc = new Date(`${local}Z`);
  const shown = new Date(`${asUtc.toLocaleString('sv', { timeZone }).replace(' ', 'T')}Z`);
  return new Date(asUtc.getTime() * 2 - shown.getTime());
}

/** The browser options that simulate the device of a start. */
export function phoneOptions(start: Omit<Start, 'address'> = {}) {
  return {
    viewport: start.desk ? DESK : start.tablet ? TABLET : PHONE,
    deviceScaleFactor: 2,
    hasTouch: !start.desk,
    colorScheme: start.dark ? 'dark' : 'light',
    locale: start.locale ?? 'en-GB',
    timezoneId: start.timeZone ?? TIME_ZONE,
    serviceWorkers: start.keepsFiles ? 'allow' : 'block',
  } as const;
}

/** The user was here this recently. After a longer time away, the application would open a new note at the start. */
const LATELY_MS = 60 * 60_000;

/** A new browser profile, like a phone on which Vellumary was never installed. */
export const newPhone = (browser: Browser, start: Omit<Start, 'address'> = {}) =>
  browser.newContext(phoneOptions(start));

/**
 * Stores notes where the first start finds them: in `localStorage`, as an early version did. An application without
 * notes imports them from there.
 */
async function giveNotes(context: BrowserContext, start: Start): Promise<void> {
  const { notes, settings, now, timeZone } = start;
  const data = notes ?? { blocks: {}, days: {}, pages: {} };
  const isEmpty = Object.keys({ ...data.blocks, ...data.pages }).length === 0;
  const moment = now ? momentIn(now, timeZone) : new Date();
  const state = {
    data,
    // Without notes, the introduction must be marked as seen. With notes, the application skips it and the first tips.
    settings: { onboarded: isEmpty, leftAt: moment.getTime() - LATELY_MS, ...settings },
  };
  const older = JSON.stringify({ state, version: 3 });
  await context.addInitScript((value) => {
    // An empty page has no `localStorage`.
    if (window.origin === 'null') return;
    if (!localStorage.getItem('ruvo-store-v1')) localStorage.setItem('ruvo-store-v1', value);
  }, older);
}

/** Opens the application as a user would, and waits until it can be used. */
export async function openApplication(context: BrowserContext, start: Start): Promise<Page> {
  const page = await context.newPage();
  if (start.now) {
    await page.clock.install({ time: momentIn(start.now, start.timeZone) });
  }
  if (!start.isNew) await giveNotes(context, start);
  if (start.testers) await context.addInitScript(() => localStorage.setItem('testers', '1'));
  await page.goto(start.address + (start.route ?? '/'));
  await page.getByTestId('application').waitFor();
  return page;
}
