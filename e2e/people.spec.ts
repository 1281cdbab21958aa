import type { Page } from '@playwright/test';
import { aChecklist, aNote, aPage, aShare, noteData } from '@/testing/notes';
import { faultsOf } from './support/faultsOf';
import { choose, picture } from './support/picture';
import { expect, test } from './support/test';
import { typeOnFocus } from './support/typing';

const press = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name }).last().click();

const groceries = aNote('list', {
  title: 'Groceries',
  segments: [aChecklist('l', ['Milk', 'Bread'])],
});
const pack = aNote('pack', { pageId: 'lake', segments: [aChecklist('p', ['Tent'])] });
const lake = aPage('lake', { title: 'At the lake', blockIds: ['pack'] });

/** Reads the e-mail, and types its code. */
async function signIn(page: Page, email: string, codes: ReadonlyMap<string, string>) {
  await page.getByRole('textbox', { name: 'Your email' }).fill(email);
  await page.keyboard.press('Enter');
  const field = page.getByRole('textbox', { name: 'Code from the email' });
  await expect(field).toBeFocused();
  await page.keyboard.type(codes.get(email) ?? '');
  await page.keyboard.press('Enter');
  await expect(field).toBeHidden();
  await expect(page.locator('main:not([inert] *)')).toBeFocused();
}

async function invite(page: Page, email: string): Promise<void> {
  await page.getByRole('textbox', { name: 'Email to invite' }).fill(email);
  await press(page, 'Invite');
  await press(page, 'Later');
}

const item = (page: Page, name: string) => page.getByRole('checkbox', { name });

// Start the sharing server before the first test needs it.
test.beforeEach(async ({ served }) => {
  await fetch(`${served.address}/auth/v1/health`);
});

test('the focus stays in the field after an invalid e-mail address or sign-in code', async ({
  open,
  codes,
}) => {
  const page = await open({ route: '/invites', settings: { onboarded: true } });
  const address = page.getByRole('textbox', { name: 'Your email' });
  await address.fill('eve@');
  await page.keyboard.press('Enter');
  await expect(page.getByText('That doesn’t look like an email address.')).toBeVisible();
  await page.keyboard.type('example.com');
  await page.keyboard.press('Enter');
  const code = page.getByRole('textbox', { name: 'Code from the email' });
  await expect(code).toBeFocused();
  const sent = codes.get('eve@example.com') ?? '';
  await page.keyboard.type(sent.slice(0, 2));
  await page.keyboard.press('Enter');
  await expect(page.getByText('Type the 6-digit code from the email.')).toBeVisible();
  await page.keyboard.type(sent.slice(2));
  await page.keyboard.press('Enter');
  await expect(code).toBeHidden();
});

test('a sign-in code is kept if it is typed as soon as its field appears', async ({ open }) => {
  const page = await open({ route: '/invites', settings: { onboarded: true } });
  await page.getByRole('textbox', { name: 'Your email' }).fill('eve@example.com');
  await typeOnFocus(page, '123456');
  await page.keyboard.press('Enter');
  await expect(page.getByRole('textbox', { name: 'Code from the email' })).toHaveValue('123456');
});

test('two people write and tick a shared checklist at the same time', async ({ open, codes }) => {
  const now = '2026-03-02T09:00';
  const anna = await open({ now, notes: noteData([groceries]), settings: { onboarded: true } });
  await anna.getByRole('button', { name: 'Actions for Groceries' }).press('Enter');
  await anna.getByRole('menuitem', { name: 'More actions' }).press('Enter');
  await press(anna, 'Share with people…');
  await expect(anna.getByRole('heading', { name: 'Share this note' })).toBeVisible();
  expect(await faultsOf(anna)).toEqual([]);
  await signIn(anna, 'anna@example.com', codes);
  await press(anna, 'Got It');
  await anna.getByRole('textbox', { name: 'Email to invite' }).fill('bo@example.com');
  await anna.getByRole('textbox', { name: 'Your name' }).fill('Anna');
  await press(anna, 'Invite');
  await anna.context().grantPermissions(['clipboard-read', 'clipboard-write']);
  await press(anna, 'Send a Message');
  // This browser can't open an e-mail application.
  const told = anna.getByTestId('application').getByText(/^Message copied/);
  await expect(told).toBeVisible();
  const message = await anna.evaluate(() => navigator.clipboard.readText());
  expect(message).toContain(`bo@example.com to see it: ${new URL('/invites', anna.url()).href}`);
  await expect(anna.getByText('Can edit · Invited')).toBeVisible();
  // Tomorrow the list is on an earlier day for Anna, but still on Today for others.
  await expect(anna.getByText(/Pin it to see it there, too\.$/)).toBeVisible();
  expect(await faultsOf(anna)).toEqual([]);

  const bo = await open({ now, route: '/invites', settings: { onboarded: true } });
  await signIn(bo, 'bo@example.com', codes);
  await expect(bo.getByRole('heading', { name: 'Groceries' })).toBeVisible();
  expect(await faultsOf(bo)).toEqual([]);
  await press(bo, 'Join Note');
  await expect(bo.getByText('“Groceries” is on Today now.')).toBeVisible();
  // Bo is a member although he has no name yet.
  await expect(anna.getByText('Can edit · Invited')).toBeHidden();
  await press(anna, 'Done');
  await item(bo, 'Milk').click();
  await expect(item(anna, 'Milk')).toBeChecked();
  await item(anna, 'Bread').click();
  await expect(item(bo, 'Bread')).toBeChecked();
  await expect(bo.getByText('FROM ANNA')).toBeVisible();

  // Changes also arrive while Anna is still writing.
  await anna.getByText('Bread', { exact: true }).click();
  await anna.keyboard.press('End');
  await anna.keyboard.press('Enter');
  await anna.keyboard.type('Eggs');
  await expect(item(bo, 'Eggs')).toBeVisible();
  await item(bo, 'Milk').click();
  await expect(item(anna, 'Milk')).not.toBeChecked();
  await anna.keyboard.type(' and flour');
  await expect(item(bo, 'Eggs and flour')).toBeVisible();
});

test('an invite shows above the empty note with which the application opens', async ({
  open,
  codes,
}) => {
  const settings = { onboarded: true, shareExplained: true };
  const jo = await open({ route: '/invites', settings });
  await signIn(jo, 'jo@example.com', codes);
  await jo.goto(new URL('/', jo.url()).href);
  const note = jo.getByRole('textbox', { name: 'Note text' });
  await expect(note).toBeFocused();
  const kim = await open({
    notes: noteData([groceries]),
    route: '/share-with?kind=note&id=list',
    settings: { ...settings, shareName: 'Kim' },
  });
  await signIn(kim, 'kim@example.com', codes);
  await invite(kim, 'jo@example.com');
  const banner = jo.getByRole('button', { name: 'Kim shared “Groceries” with you. See' });
  await expect(banner).toBeVisible();
  await expect(note).toBeFocused();

  // What the user writes now stays in its place until they finish.
  await jo.keyboard.type('Call Ada');
  await press(kim, 'Stop Sharing');
  await press(kim, 'Stop Sharing');
  await expect(kim).toHaveURL(/\/$/);
  await expect(banner).toBeVisible();
  await press(jo, 'Done');
  await expect(banner).toBeHidden();
});

test('the owner of a page lets a member edit it, who keeps a copy when they leave', async ({
  open,
  codes,
}) => {
  const settings = { onboarded: true, shareExplained: true, shareName: 'Cy' };
  const cy = await open({
    notes: noteData([pack], [lake]),
    route: '/share-with?kind=page&id=lake',
    settings,
  });
  await signIn(cy, 'cy@example.com', codes);
  await cy.getByRole('radio', { name: 'Can view only' }).click();
  const typed = Promise.withResolvers<void>();
  await cy.route(/\/rest\//, async (route) => {
    await typed.promise;
    await route.continue();
  });
  const address = cy.getByRole('textbox', { name: 'Email to invite' });
  await address.fill('di@example.com');
  await press(cy, 'Invite');
  await address.fill('eve@example.com');
  typed.resolve();
  await press(cy, 'Later');
  await expect(address).toHaveValue('eve@example.com');

  const di = await open({ route: '/settings/profile', settings: { ...settings, shareName: 'Di' } });
  await press(di, 'Sign In');
  await signIn(di, 'di@example.com', codes);
  await press(di, 'Join Page');
  await expect(di.getByText('Shared to read.')).toBeVisible();
  await press(cy, /^Di/);
  await press(cy, 'Can edit');
  await expect(di.getByText('Shared to read.')).toBeHidden();
  await expect(di.getByText('FROM CY')).toBeVisible();
  await item(di, 'Tent').click();

  await di.getByRole('button', { name: 'Page options' }).click();
  await press(di, /^Shared with people/);
  await press(di, 'Leave Page');
  await press(di, 'Leave');
  await expect(di.getByRole('button', { name: /^Share with people/ })).toBeVisible();
  await press(di, 'Done');
  await expect(item(di, 'Tent')).toBeChecked();

  await press(cy, 'Stop Sharing');
  await press(cy, 'Stop Sharing');
  await expect(cy).toHaveURL(/\/$/);
});

test('a member who may only read a page can open, scroll and select everything, but change nothing', async ({
  open,
}) => {
  const shared = { id: 'x', mine: false, role: 'view', from: 'Cy', with: ['Cy'] } as const;
  const cells = ['Antoinette Featherstonehaugh', 'Third pier', '+44 20 7946 0958', 'Until noon'];
  const notes = [
    aNote('plan', {
      pageId: 'lake',
      segments: [
        { id: 't', type: 'toggle', title: 'Where we meet', text: 'At the pier' },
        { id: 'b', type: 'table', items: [{ id: 'r', cells }] },
        { id: 'w', type: 'text', text: 'Bring sunscreen' },
      ],
    }),
    pack,
  ];
  const read = { ...lake, shared: { ...shared, version: 1, sent: '' } };
  const page = await open({ notes: noteData(notes, [read]), route: '/page/lake' });
  await press(page, 'Where we meet');
  await expect(page.getByText('At the pier')).toBeVisible();
  const last = page.getByText('Until noon');
  await expect(last).not.toBeInViewport();
  await page.getByText('Third pier').hover();
  await page.mouse.wheel(600, 0);
  await expect(last).toBeInViewport();
  await page.getByText('sunscreen').dblclick({ position: { x: 80, y: 8 } });
  expect(await page.evaluate(() => String(getSelection()).trim())).toBe('sunscreen');
  await item(page, 'Tent').click();
  await expect(page.getByText('Shared with you to read').first()).toBeVisible();
  await expect(item(page, 'Tent')).not.toBeChecked();
});

test('a shared note says that it isn’t updated until the account it was shared from is signed in', async ({
  open,
  codes,
}) => {
  const shared = aShare({ account: 'old', with: ['Bo'] });
  const page = await open({ notes: noteData([{ ...groceries, shared }]), now: '2026-03-02T09:00' });
  await expect(page.getByText('PAUSED')).toBeVisible();
  await page.getByRole('button', { name: 'Actions for Groceries' }).press('Enter');
  await page.getByRole('menuitem', { name: 'More actions' }).press('Enter');
  await press(page, 'Share with people…');
  await expect(page.getByRole('heading', { name: 'Sign in to update this note' })).toBeVisible();
  await signIn(page, 'new@example.com', codes);
  const lede = page.getByRole('heading', { name: 'Shared from a different account' });
  await expect(lede).toBeVisible();
  await expect(page.getByRole('textbox', { name: 'Email to invite' })).toBeHidden();
});

test('a note can still be dragged while another member changes the page', async ({
  open,
  codes,
}) => {
  const settings = { onboarded: true, shareExplained: true };
  const ids = ['Tent', 'Stove', 'Boat'];
  const notes = ids.map((title) => aNote(title, { title, pageId: 'lake' }));
  const hal = await open({
    notes: noteData(notes, [{ ...lake, blockIds: ids }]),
    route: '/share-with?kind=page&id=lake',
    settings: { ...settings, shareName: 'Hal' },
  });
  await signIn(hal, 'hal@example.com', codes);
  await invite(hal, 'ida@example.com');
  const ida = await open({ route: '/invites', settings: { ...settings, shareName: 'Ida' } });
  await signIn(ida, 'ida@example.com', codes);
  await press(ida, 'Join Page');
  await press(hal, 'Done');
  await hal.getByRole('tab', { name: 'Pages' }).click();
  await hal.getByRole('button', { name: /^At the lake/ }).click();

  const title = (name: string) => ida.getByRole('heading', { name });
  const [from, to] = [await title('Tent').boundingBox(), await title('Boat').boundingBox()];
  if (!from || !to) throw new Error('Both notes must be on screen.');
  const lifted = ida.locator('[style*="scale(1.015)"]').filter({ has: title('Tent') });
  await ida.mouse.move(from.x + 10, from.y + 10);
  await ida.mouse.down();
  await expect(lifted).toBeVisible();
  await ida.mouse.move(from.x + 10, (from.y + to.y) / 2, { steps: 5 });
  await ida.mouse.move(from.x + 10, to.y + 20, { steps: 5 });

  await hal.getByRole('button', { name: 'Actions for Stove' }).press('Enter');
  await hal.getByRole('menuitem', { name: /^Delete/ }).click();
  await expect(ida.getByText(/^5 words/)).toBeVisible();
  await expect(lifted).toBeVisible();
  await ida.mouse.up();
  const titles = () => ida.getByRole('heading', { name: /^(Tent|Stove|Boat)$/ }).allTextContents();
  await expect.poll(titles).toEqual(['Boat', 'Tent']);
});

test('resetting the application signs the user out, and other members keep the shared page', async ({
  open,
  codes,
}) => {
  const settings = { onboarded: true, shareExplained: true };
  const fay = await open({
    notes: noteData([pack], [lake]),
    route: '/share-with?kind=page&id=lake',
    settings: { ...settings, shareName: 'Fay' },
  });
  await signIn(fay, 'fay@example.com', codes);
  await invite(fay, 'gus@example.com');
  const gus = await open({ route: '/invites', settings: { ...settings, shareName: 'Gus' } });
  await signIn(gus, 'gus@example.com', codes);
  await press(gus, 'Join Page');
  await expect(item(gus, 'Tent')).toBeVisible();

  await press(fay, 'Done');
  await press(fay, 'Settings');
  await press(fay, 'Reset Vellumary');
  await press(fay, 'Reset');
  await press(fay, 'Reset Vellumary');
  await expect(fay.getByText(/^Fresh start/).first()).toBeVisible();
  await item(gus, 'Tent').click();
  await press(fay, 'Get started');
  await press(fay, 'Skip the introduction');
  await fay.reload();
  await press(fay, 'Settings');
  await press(fay, /^Profile/);
  await expect(fay.getByRole('button', { name: 'Sign In' })).toBeVisible();
  await fay.getByRole('link', { name: 'Settings, back' }).click();
  await press(fay, 'Done');
  await fay.getByRole('tab', { name: 'Pages' }).click();
  await expect(fay.getByText('At the lake')).toBeHidden();
  await expect(gus.getByText('FROM FAY')).toBeVisible();
  await expect(item(gus, 'Tent')).toBeChecked();
});

test('a photo on a shared page is sent to all members who ask for it', async ({ open, codes }) => {
  const settings = { onboarded: true, shareExplained: true };
  const anna = await open({
    notes: noteData([pack], [lake]),
    route: '/share-with?kind=page&id=lake',
    settings: { ...settings, shareName: 'Anna' },
  });
  await signIn(anna, 'anna@example.net', codes);
  const join = async (name: string) => {
    const email = `${name.toLowerCase()}@example.net`;
    await invite(anna, email);
    const guest = await open({ route: '/invites', settings: { ...settings, shareName: name } });
    await signIn(guest, email, codes);
    await press(guest, 'Join Page');
    await expect(item(guest, 'Tent')).toBeVisible();
    return guest;
  };
  const bo = await join('Bo');
  const cy = await join('Cy');
  await press(anna, 'Done');
  await anna.getByRole('tab', { name: 'Pages' }).click();
  await anna.getByRole('button', { name: /^At the lake/ }).click();

  await bo.getByText('Tent', { exact: true }).click();
  await press(bo, 'More blocks');
  await choose(bo, 'Add Photo', await picture(bo, 400, 300));
  await expect(bo.getByRole('textbox', { name: 'Photo caption' })).toBeFocused();
  await press(bo, 'Done');
  for (const asker of [anna, cy]) {
    await expect(asker.getByText('Photo on another device')).toBeVisible();
    await press(asker, 'Ask for it');
    await expect(asker.getByText('Asked · waiting for the photo')).toBeVisible();
  }
  await press(bo, / and \w+ asked for this photo. Send it$/);
  for (const asker of [anna, cy]) {
    await expect(asker.getByRole('button', { name: 'Photo', exact: true })).toBeVisible();
    await expect(asker.getByText(/asked for this photo/)).toBeHidden();
  }
  await expect(bo.getByText(/asked for this photo/)).toBeHidden();
});
