import type { Page } from '@playwright/test';
import type { NoteData } from '@/model/records';
import { addDays, todayKey } from '@/model/time/dayKey';
import { newPhone, openApplication } from '../lib/application.ts';
import { rowsFor } from '../lib/compare.ts';
import { openSites } from './browser.ts';
import { manyNotes } from './storage.ts';

/** The phone's day is that of this machine. */
const { timeZone } = Intl.DateTimeFormat().resolvedOptions();

/** Ten notes on each of the last thousand days. */
function notesUntilToday(): NoteData {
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
        const frame = new MessageChannel();
        const start = performance.now();
        frame.port1.onmessage = () => resolve(performance.now() - start);
        // Whoever asks in each frame gets the next one only when its time has come.
        const changes = new MutationObserver(() => {
          const days = document.querySelector('[aria-label="Your days"]');
          if (!days?.checkVisibility({ visibilityProperty: true })) return;
          changes.disconnect();
          // A message sent before a frame is drawn arrives right after it.
          requestAnimationFrame(() => frame.port2.postMessage(null));
        });
        changes.observe(document.body, { subtree: true, childList: true, attributes: true });
        tab.click();
      }),
  );
}

/** What the browser says about a frame of its compositor. */
type Frame = { name: string; ph: string; args: { frame_reporter?: FrameReport } };
type FrameReport = {
  frame_sequence: number;
  state: string;
  scroll_state: string;
  has_missing_content: boolean;
};

const SCROLL_MS = 1500;
const SCROLL_SPEED = 2000;

/**
 * Scrolls on through the days by the wheel, on a processor four times slower, and answers with the
 * time from one whole frame on screen to the next: 16.7 ms where none is dropped.
 */
async function scrollDays(page: Page): Promise<number> {
  const browser = page.context().browser();
  const devTools = await page.context().newCDPSession(page);
  await devTools.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  await browser?.startTracing(page, { categories: ['cc', 'benchmark'] });
  await devTools.send('Input.synthesizeScrollGesture', {
    x: 195,
    y: 600,
    yDistance: (-SCROLL_SPEED * SCROLL_MS) / 1000,
    speed: SCROLL_SPEED,
    gestureSourceType: 'mouse',
  });
  const trace = (await browser?.stopTracing())?.toString() ?? '{}';
  await devTools.detach();
  const frames = (JSON.parse(trace).traceEvents as Frame[])
    .filter(({ name, ph }) => name === 'PipelineReporter' && ph === 'b')
    .flatMap(({ args }) => args.frame_reporter ?? [])
    .filter(({ scroll_state }) => scroll_state !== 'SCROLL_NONE');
  // A frame is told of twice when the page had changed it, too.
  const all = new Set(
    frames
      .filter(({ state }) => state !== 'STATE_NO_UPDATE_DESIRED')
      .map((frame) => frame.frame_sequence),
  );
  const whole = new Set(
    frames
      .filter((frame) => frame.state.startsWith('STATE_PRESENTED') && !frame.has_missing_content)
      .map((frame) => frame.frame_sequence),
  );
  return (1000 / 60) * (all.size / whole.size);
}

/** The calendar with 10,000 notes on 1,000 days. */
async function prepare() {
  const { ours: served, peer: bare, browser, close } = await openSites();
  const start = { ...served, notes: notesUntilToday(), settings: { onboarded: true } };
  const ours = await openApplication(await newPhone(browser, { timeZone }), start);
  const days = await openApplication(await newPhone(browser, { timeZone }), {
    ...start,
    route: '/calendar',
  });
  await days.getByRole('region', { name: 'Your days' }).waitFor();
  const peer = await (await newPhone(browser)).newPage();
  const rowsOnly = await (await newPhone(browser)).newPage();
  await rowsOnly.goto(`${bare.address}/calendar?rows=1000`);
  return { bare, days, ours, peer, rowsOnly, served, close };
}

export const calendarRows = rowsFor(prepare, {
  'Open the calendar of 1,000 days, against a month and plain rows': ({
    bare,
    ours,
    peer,
    served,
  }) => ({
    ours: () => openCalendar(ours, served.address),
    peer: () => openCalendar(peer, `${bare.address}/opens`),
    pairs: 7,
  }),
  'Scroll the days of the calendar, against as many plain rows': ({ days, rowsOnly }) => ({
    ours: () => scrollDays(days),
    peer: () => scrollDays(rowsOnly),
    pairs: 7,
  }),
});
