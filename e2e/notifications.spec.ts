import type { Page } from '@playwright/test';
import { aChecklist, aNote, aPage, noteData } from '@/testing/notes';
import { faultsOf } from './support/faultsOf';
import { setHidden } from './support/setHidden';
import { expect, test } from './support/test';
import { putNoteAway } from './support/typing';

const DAY = '2026-03-02';

type Shown = { title: string; body?: string; onclick?: () => void; onclose?: () => void };

/** Replaces the browser's notifications. `answer` is the user's reply when the application asks for permission. */
async function letNotify(page: Page, answer: 'granted' | 'denied'): Promise<void> {
  await page.evaluate((says) => {
    const shown: Shown[] = [];
    class Stub {
      static permission = 'default';
      static async requestPermission() {
        Stub.permission = says;
        return says;
      }
      constructor(
        readonly title: string,
        options: object,
      ) {
        shown.push(Object.assign(this, options));
      }
      close() {}
    }
    Object.assign(window, { Notification: Stub, shownNotices: shown });
  }, answer);
}

const shownOn = (page: Page) =>
  page.evaluate(() =>
    (window as unknown as { shownNotices: Shown[] }).shownNotices.map(
      ({ title, body }) => `${title} | ${body}`,
    ),
  );

const tapLast = (page: Page) =>
  page.evaluate(() =>
    (window as unknown as { shownNotices: Shown[] }).shownNotices.at(-1)?.onclick?.(),
  );

test('a time in an item sends a reminder, and the evening check-in counts the open items', async ({
  open,
}) => {
  const list = aNote('list', {
    dayKey: DAY,
    title: 'Bank',
    segments: [aChecklist('list', ['Call'])],
  });
  const page = await open({
    notes: noteData([list]),
    settings: { checkIn: true },
    now: `${DAY}T14:58`,
  });
  await letNotify(page, 'granted');
  await page.getByText('Call', { exact: true }).click();
  await page.keyboard.press('End');
  await page.keyboard.type(' the bank at 3pm');
  await page.keyboard.press('Escape');
  await expect(page.getByRole('img', { name: 'Reminder at 15:00' })).toBeVisible();
  // The browser asks as soon as there is something to remind of.
  await expect.poll(() => page.evaluate(() => Notification.permission)).toBe('granted');
  await page.clock.runFor(3 * 60_000);
  await expect
    .poll(() => shownOn(page))
    .toEqual(['Call the bank at 3pm | Bank · still on your list']);
  await expect(page.getByRole('img', { name: 'Reminder at 15:00' })).toHaveCount(0);

  await page.getByRole('tab', { name: 'Pages' }).click();
  await page.clock.runFor(3 * 60 * 60_000);
  await expect.poll(() => shownOn(page)).toHaveLength(2);
  expect((await shownOn(page))[1]).toBe('Still open today | 1 thing still open on Bank');
  await tapLast(page);
  await expect(page.getByText('Call the bank at 3pm')).toBeVisible();
});

/** Simulates a browser on a phone, where only the service worker may show notifications. */
async function refuseFromPage(page: Page): Promise<void> {
  await letNotify(page, 'granted');
  await page.evaluate(() => {
    const { shownNotices: shown } = window as unknown as { shownNotices: object[] };
    const Refusing = function Notification() {
      throw new TypeError('Illegal constructor');
    };
    Object.assign(window, { Notification: Object.assign(Refusing, { permission: 'granted' }) });
    navigator.serviceWorker.getRegistration = async () =>
      ({
        showNotification: async (title: string, options: object) =>
          void shown.push({ title, ...options }),
      }) as unknown as ServiceWorkerRegistration;
  });
}

test('an item written weeks ago sends its reminder on its day, also through the service worker', async ({
  open,
}) => {
  const written = (id: string, dayKey: string, item: string, fields = {}) =>
    aNote(id, { dayKey, title: id, segments: [aChecklist(id, [item])], ...fields });
  const notes = noteData([
    written('Teeth', '2026-02-09', 'Dentist 2 March 15:00'),
    written('Home', '2026-02-27', 'Plumber Monday 15:01'),
    written('letGo', '2026-02-27', 'Choir Monday 15:02'),
  ]);
  const settings = { looseEndsHandled: ['letGo:letGo0'] };
  const page = await open({ notes, settings, now: `${DAY}T14:58` });
  await refuseFromPage(page);
  await putNoteAway(page);
  await page.clock.runFor(10 * 60_000);
  await expect
    .poll(() => shownOn(page))
    .toEqual([
      'Dentist 2 March 15:00 | Teeth · still on your list',
      'Plumber Monday 15:01 | Home · still on your list',
    ]);
  await page.getByRole('tab', { name: 'Pages' }).click();
  await page.evaluate(() => {
    const [first] = (window as unknown as { shownNotices: { data: object }[] }).shownNotices;
    const data = { notice: first?.data, how: 'tapped' };
    navigator.serviceWorker.dispatchEvent(new MessageEvent('message', { data }));
  });
  await expect(page.getByRole('tab', { name: 'Today' })).toHaveAttribute('aria-selected', 'true');
});

test('Top of Mind doesn’t return on the day when the user has closed it', async ({ open }) => {
  const notes = noteData([aNote('a', { dayKey: DAY, segments: [aChecklist('a', ['Milk'])] })]);
  const page = await open({ notes, settings: { topOfMind: true }, now: `${DAY}T10:00` });
  await letNotify(page, 'granted');
  await page.evaluate(() => Notification.requestPermission());
  const leave = async () => {
    await setHidden(page, true);
    await page.clock.runFor(2000);
    await setHidden(page, false);
    await page.clock.runFor(2000);
  };
  // Background jobs start once the first screen is idle.
  await expect(async () => {
    await leave();
    expect(await shownOn(page)).toEqual(['Today’s Note | Milk']);
  }).toPass();
  await page.evaluate(() =>
    (window as unknown as { shownNotices: Shown[] }).shownNotices.at(-1)?.onclose?.(),
  );
  await leave();
  expect(await shownOn(page)).toHaveLength(1);
});

test('a reminder says so when the browser refuses notifications, and the settings tell where to allow them', async ({
  open,
}) => {
  const page = await open({ now: `${DAY}T10:00` });
  await letNotify(page, 'denied');
  await page.keyboard.type('[] Call the bank at 3pm');
  await page.keyboard.press('Escape');
  const off = { name: 'Reminder at 15:00, but notifications are off' };
  await expect(page.getByRole('img', off)).toBeVisible();
  await page.getByRole('button', { name: 'Settings' }).click();
  await page.getByRole('button', { name: /^Notifications/ }).click();
  await expect(page.getByText(/off\. Allow notifications for Vellumary/)).toBeVisible();
});

const isOff = (page: Page) => page.getByText('Notifications are off');

test('the notification settings say when reminders work, and take a typed check-in time', async ({
  open,
}) => {
  const page = await open({ route: '/settings', now: `${DAY}T10:00` });
  await page.getByRole('button', { name: /^Notifications/ }).click();
  await expect(page.getByText(/while Vellumary is open in a tab/)).toBeVisible();
  await letNotify(page, 'denied');
  await page.getByRole('switch', { name: 'Check In on Open Lists' }).click();
  const time = page.getByRole('textbox', { name: 'Check-in time' });
  await time.fill('7:30pm');
  await time.press('Enter');
  await expect(time).toHaveValue('19:30');
  expect(await faultsOf(page)).toEqual([]);
  await expect(isOff(page)).toHaveCount(0);
});

test('a reminder for a page stays on if the browser refuses notifications, and the user is told', async ({
  open,
}) => {
  const notes = noteData([], [aPage('trip', { title: 'Trip' })]);
  const page = await open({ route: '/page-date?id=trip', notes, now: `${DAY}T10:00` });
  await letNotify(page, 'denied');
  const remind = page.getByRole('switch', { name: 'Remind me the day before' });
  await remind.click();
  await expect(isOff(page)).toBeVisible();
  await page.getByRole('button', { name: 'OK' }).click();
  await expect(remind).toBeChecked();
});
