import type { Browser, Page } from '@playwright/test';

type TraceEvent = {
  readonly name: string;
  readonly pid: number;
  readonly tid: number;
  /** Processor time, in microseconds. */
  readonly tdur?: number;
  readonly args: { readonly name?: string };
};

/** What somebody sets off is over by then. */
const REST_MS = 800;

/** What the browser did meanwhile, as it tells itself. */
async function traced(browser: Browser, act: () => Promise<void>): Promise<readonly TraceEvent[]> {
  const session = await browser.newBrowserCDPSession();
  const events: TraceEvent[] = [];
  session.on('Tracing.dataCollected', ({ value }) => {
    events.push(...(value as unknown as TraceEvent[]));
  });
  const includedCategories = ['toplevel', 'disabled-by-default-devtools.timeline.frame'];
  await session.send('Tracing.start', { traceConfig: { includedCategories } });
  await act();
  const complete = new Promise((resolve) => session.once('Tracing.tracingComplete', resolve));
  await session.send('Tracing.end');
  await complete;
  await session.detach();
  return events;
}

/** The processor time of the longest piece of work for which a page answers to nothing, in milliseconds. */
export async function longestTask(
  browser: Browser,
  page: Page,
  act: () => Promise<void>,
): Promise<number> {
  const events = await traced(browser, async () => {
    await act();
    await page.waitForTimeout(REST_MS);
  });
  const threadOf = ({ pid, tid }: TraceEvent) => `${pid} ${tid}`;
  const isMain = ({ name, args }: TraceEvent) =>
    name === 'thread_name' && args.name === 'CrRendererMain';
  const main = new Set(events.filter(isMain).map(threadOf));
  const tasks = events.filter(
    (event) => event.name.endsWith('RunTask') && main.has(threadOf(event)),
  );
  return Math.max(...tasks.map(({ tdur = 0 }) => tdur / 1000));
}

/** How many frames are drawn while nobody does anything. */
export async function framesAtRest(browser: Browser, page: Page, ms: number): Promise<number> {
  const events = await traced(browser, () => page.waitForTimeout(ms));
  return events.filter(({ name }) => name === 'DrawFrame').length;
}
