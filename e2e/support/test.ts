import { test as base, expect, type Page } from '@playwright/test';
import { newPhone, openApplication, type Start } from '../../scripts/lib/application';
import { launchChromium } from '../../scripts/lib/chromium';
import { type Served, serveWeb } from '../../scripts/lib/serveWeb';
import { pretendSpeed } from './pretendSpeed';

type Person = {
  /** Opens the application in a new browser profile. */
  open(start?: Omit<Start, 'address'>): Promise<Page>;
};

type Machine = {
  served: Served;
  /** The code in the last sign-in e-mail to each address. */
  codes: Map<string, string>;
  /** The simulated speed of the machine: see `pretendSpeed`. */
  speed: number;
};

/**
 * Makes `getByText` only find visible texts. It ignores tabs that are rendered in advance, and the copy of a toast's
 * text for screen readers.
 */
function withSeenWords(page: Page): Page {
  const getByText = page.getByText.bind(page);
  const seen = page.locator('css=:not(body > [role="status"] *)');
  page.getByText = (...words) =>
    getByText(...words)
      .filter({ visible: true })
      .and(seen);
  return page;
}

/**
 * Runs in the page, before the application's code. Gems and pets come with the lowest numbers, about once in
 * a hundred taps, and their dialogs would cover what a test looks for.
 */
function preventRareFinds(): void {
  const random = Math.random;
  Math.random = () => 0.1 + 0.9 * random();
}

/**
 * The base of all browser tests. A test also fails if the application throws or logs an error. Tests should find
 * elements by role and label, as screen readers do.
 */
export const test = base.extend<Person, Machine>({
  speed: [1, { scope: 'worker', option: true }],

  // biome-ignore lint/correctness/noEmptyPattern: The runner reads the names between the braces.
  codes: [async ({}, use) => use(new Map()), { scope: 'worker' }],

  served: [
    async ({ codes }, use) => {
      const onMail = ({ to, code }: { to: string; code: string }) => codes.set(to, code);
      const served = await serveWeb({ sharing: () => ({ onMail }) });
      await use(served);
      served.close();
    },
    { scope: 'worker' },
  ],

  browser: [
    // biome-ignore lint/correctness/noEmptyPattern: As above.
    async ({}, use) => {
      const browser = await launchChromium();
      await use(browser);
      await browser.close();
    },
    { scope: 'worker' },
  ],

  open: async ({ browser, served, speed }, use) => {
    const faults: string[] = [];
    const contexts: { close(): Promise<void> }[] = [];
    await use(async (start = {}) => {
      const phone = await newPhone(browser, start);
      contexts.push(phone);
      await pretendSpeed(phone, speed);
      await phone.addInitScript(preventRareFinds);
      phone.on('page', (page) => {
        page.on('pageerror', (error) => faults.push(String(error.stack ?? error)));
        page.on('console', (message) => {
          if (message.type() === 'error') faults.push(message.text());
        });
      });
      return withSeenWords(await openApplication(phone, { ...start, address: served.address }));
    });
    for (const phone of contexts) await phone.close();
    expect(faults).toEqual([]);
  },
});

export { expect };
