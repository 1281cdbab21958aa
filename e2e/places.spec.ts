import type { Page } from '@playwright/test';
import type { Segment } from '@/model/records';
import { aChecklist, aNote, aPage, aPageDate, noteData } from '@/testing/notes';
import { faultsOf } from './support/faultsOf';
import { expect, test } from './support/test';

const NOW = '2027-01-31T10:20';
const TODAY = '2027-01-31';

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const place = (page: Page, name: string) =>
  page.getByRole('link', { name: `${name}. . Opens in Maps` });

async function standAt(page: Page, latitude: number, longitude: number): Promise<void> {
  await page.context().grantPermissions(['geolocation']);
  await page.context().setGeolocation({ latitude, longitude });
}

async function addLocation(page: Page): Promise<void> {
  await button(page, 'More blocks').click();
  await button(page, 'Add Location').click();
  await expect(page.getByLabel('Search for a place or address')).toBeFocused();
}

const OLD_NOTE = { now: NOW, notes: noteData([aNote('old', { dayKey: TODAY, title: 'Old' })]) };

/** Begins a new note with a location, below the one of `OLD_NOTE`. */
async function addNoteWithPlace(page: Page): Promise<void> {
  await button(page, 'Add block below Old').click();
  await button(page, 'Add Location').click();
}

test('a place is inserted at the caret, also if Smart Format changes the text there meanwhile', async ({
  open,
}) => {
  const segments: Segment[] = [
    { id: 'text', type: 'text', text: '' },
    aChecklist('list', ['Wine']),
  ];
  const page = await open({
    now: NOW,
    notes: noteData([aNote('note', { dayKey: TODAY, title: 'Dinner', segments })]),
  });
  await page.getByText('Dinner').click();
  await page.keyboard.press('Enter');
  // Smart Format turns this into a list when the user leaves the note.
  await page.keyboard.type('Shopping: hot dogs, buns, energy drinks');
  await addLocation(page);
  await page.keyboard.type('Corner Bistro');
  await button(page, 'Corner Bistro').click();

  await expect(place(page, 'Corner Bistro')).toBeVisible();
  const order = ['Energy drinks', 'Corner Bistro', 'Wine'];
  const tops = await Promise.all(
    order.map(async (text) => (await page.getByText(text).first().boundingBox())?.y ?? 0),
  );
  expect(tops).toEqual(tops.toSorted((a, b) => a - b));
  expect(await place(page, 'Corner Bistro').getAttribute('href')).toMatch(
    /maps\/search\/\?api=1&query=Corner%20Bistro$/,
  );

  await page.getByText('Wine').click();
  await button(page, 'Remove location').click();
  await expect(place(page, 'Corner Bistro')).toHaveCount(0);
});

test('an empty note becomes the user’s current location, with the daylight there', async ({
  open,
}) => {
  const page = await open(OLD_NOTE);
  await addNoteWithPlace(page);
  await button(page, 'Current Location').click();
  await expect(page.getByText('Location permission wasn’t granted.')).toBeVisible();
  expect(await faultsOf(page)).toEqual([]);

  await standAt(page, 52.52, 13.405);
  await button(page, 'Current Location').click();
  await expect(place(page, 'Current Location')).toBeVisible();
  await expect(page.getByRole('note', { name: /^Today: Sunrise 07:50, Golden/ })).toBeVisible();
  expect(await faultsOf(page)).toEqual([]);
});

test('searching for a place cancels the wait for the current location', async ({ open }) => {
  const page = await open(OLD_NOTE);
  await addNoteWithPlace(page);
  await page.evaluate(() => {
    navigator.geolocation.getCurrentPosition = (found) =>
      addEventListener('found', () => found({ coords: { latitude: 1, longitude: 2 } } as never));
  });
  await button(page, 'Current Location').click();
  await page.getByLabel('Search for a place or address').fill('Corner Bistro');
  // Once for the permission, and once for the position.
  for (const _ of ['allow', 'here']) {
    await page.evaluate(() => dispatchEvent(new Event('found')));
  }
  await button(page, 'Corner Bistro').click();
  await expect(place(page, 'Corner Bistro')).toBeVisible();
});

test('a timeline shows the distance between its places, and from the user’s location', async ({
  open,
}) => {
  const at = (id: string, name: string, latitude: number, longitude: number): Segment => ({
    ...{ id, type: 'location', name, address: '', latitude, longitude },
  });
  const rows = [
    // What was planned for yesterday evening isn't the next place.
    { id: 'sat', label: 'Sat 30', text: '' },
    { id: 'eve', label: '21:00', text: 'Dinner at Corner Bistro' },
    { id: 'sun', label: 'Sun 31', text: '' },
    { id: 'a', label: '09:00', text: 'Breakfast at Café Rosa' },
    { id: 'b', label: '11:00', text: 'The Dog Park' },
    { id: 'c', label: '13:00', text: 'Lunch at Corner Bistro' },
  ];
  const places = [
    at('rosa', 'Café Rosa', 52.52, 13.405),
    at('park', 'The Dog Park', 52.523, 13.41),
    at('bistro', 'Corner Bistro', 52.55, 13.5),
  ];
  const date = aPageDate('2027-01-30', { end: TODAY });
  const page = await open({
    now: NOW,
    route: '/page/trip',
    notes: noteData(
      [
        aNote('plan', {
          pageId: 'trip',
          segments: [{ id: 'plan', type: 'timeline', items: rows }],
        }),
        aNote('places', { pageId: 'trip', segments: places }),
      ],
      [aPage('trip', { title: 'Berlin', date })],
    ),
  });
  const walk = page.getByRole('link', { name: '480 m to The Dog Park · Open route. Opens Maps' });
  await expect(walk).toHaveAttribute('href', /destination=52.523,13.41&travelmode=walking$/);
  await expect(page.getByRole('link', { name: '6.8 km to Corner Bistro' })).toBeVisible();
  expect(await faultsOf(page)).toEqual([]);

  const fromHere = page.getByRole('button', { name: 'From here: travel time to The Dog Park' });
  await fromHere.click();
  await expect(button(page, 'Location is off · Try again')).toBeVisible();
  await standAt(page, 52.6, 13.41);
  await button(page, 'Location is off · Try again').click();
  await expect(page.getByRole('link', { name: '8.6 km to The Dog Park' })).toBeVisible();
});

test('the user turns names on a page into places, and undoes it', async ({ open }) => {
  const ideas = aChecklist('ideas', ['Museum of Letters', 'Café Luz – great cake', '6 eggs']);
  const page = await open({
    now: NOW,
    route: '/page/trip',
    notes: noteData(
      [aNote('ideas', { pageId: 'trip', segments: [ideas] })],
      [aPage('trip', { title: 'Lisbon' })],
    ),
  });
  await button(page, 'Page options').click();
  await page.getByRole('button', { name: 'Scan for Places 2 names' }).click();
  await expect(button(page, 'Add')).toBeDisabled();
  await button(page, 'Café Luz, not ticked').click();
  expect(await faultsOf(page)).toEqual([]);
  await button(page, 'Add 1').click();
  await expect(place(page, 'Café Luz')).toBeVisible();
  await button(page, 'Undo').click();
  await expect(place(page, 'Café Luz')).toHaveCount(0);
});
