import type { Page } from '@playwright/test';
import type { NoteData } from '@/model/records';
import { addDays, todayKey } from '@/model/time/dayKey';
import { newPhone, openApplication } from '../../e2e/support/application.ts';
import type { Row } from '../lib/compare.ts';
import { openSites } from './browser.ts';
import { manyNotes } from './storage.ts';

/** The phone's day is that of this machine. */
const { timeZone } = Intl.DateTimeFormat().resolvedOptions();

/** Ten notes on each of the last thousand days. */
export function notesUntilToday(): NoteData {
  const { blocks, days, pages } = manyNotes(10_000);
  const lists = Object.values(days);
  const today = todayKey();
  const moved = Object.fromEntries(
    lists.map((ids, index) => [addDays(today, index + 1 - lists.length), ids]),
  );
  const dayOf = new Map(Object.entries(moved).flatMap(([day, ids]) => ids.map((id) => [id, day])));
  return {
    blocks: Object.fromEntries(
      Object.values(blocks).map((block) => [
        block.id,
        { ...block, dayKey: dayOf.get(block.id) ?? today },
      ]),
    ),
    days: moved,
    pages,
  };
}

/** From the tap until the days are on screen. Each time the application has just started. */
async function openCalendar(page: Page, from: string): Promise<number> {
  await page.goto(from);
  await page.getByRole('tab', { name: 'Calendar' }).waitFor();
  await page.waitForTimeout(1000); // What a start does later is done by then.
  return page.getByRole('tab', { name: 'Calendar' }).evaluate(
    (tab: HTMLElement) =>
      new Promise<number>((resolve) => {
        const start = performance.now();
        const frame = new MessageChannel();
        frame.port1.onmessage = () => resolve(performance.now() - start);
        const look = () => {
          // A message sent before a frame is drawn arrives right after it.
          if (document.querySelector('[aria-label="Your days"]')?.checkVisibility())
            frame.port2.postMessage(null);
          else requestAnimationFrame(look);
        };
        tab.click();
        requestAnimationFrame(look);
      }),
  );
}

/** The calendar with 10,000 notes on 1,000 days. */
export async function calendarRows() {
  const { ours: served, peer: bare, browser, close } = await openSites();
  const ours = await openApplication(await newPhone(browser, { timeZone }), {
    ...served,
    notes: notesUntilToday(),
    settings: { onboarded: true },
  });
  const peer = await (await newPhone(browser)).newPage();
  const rows: Row[] = [
    {
      name: 'Open the calendar of 1,000 days, against a month and plain rows',
      ours: () => openCalendar(ours, served.address),
      peer: () => openCalendar(peer, `${bare.address}/opens`),
      pairs: 7,
    },
  ];
  return { rows, close };
}
