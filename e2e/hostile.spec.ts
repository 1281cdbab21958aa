import type { Page } from '@playwright/test';
import { createClient } from '@supabase/supabase-js';
import { aNote, aPage, noteData } from '@/testing/notes';
import { expect, test } from './support/test';

const DAY = '2026-03-02';
const row = (id: string, text: string, others = {}) => ({ id, text, done: false, ...others });
const list = (...items: object[]) => [{ id: 'l', type: 'checklist', items }];
const rowsWith = (count: number, text: string) =>
  Array.from({ length: count }, (_, index) => row(`r${index}`, text));
const deep = (levels: number): unknown => (levels === 0 ? [] : [deep(levels - 1)]);

type Wrong = Readonly<Record<string, unknown>>;

/** What a member may save without the application, and what the others see of it. Null if they see nothing. */
const NOTES: readonly (readonly [what: string, note: Wrong, seen: string | null])[] = [
  [
    'members of other kinds',
    { segments: list(row('a', 'Apples', { label: {}, time: 7 })) },
    'Apples',
  ],
  [
    'text with rows',
    { segments: [{ id: 'a', type: 'text', text: 'Bananas', items: 5 }] },
    'Bananas',
  ],
  [
    'a time beyond all dates',
    { title: 'Cherries', createdAt: 1e300, updatedAt: 1e300 },
    'Cherries',
  ],
  ['a hint that is no text', { title: 'Dates', titlePlaceholder: {}, pageId: [] }, 'Dates'],
  [
    'numbers beyond all use',
    {
      title: 'Elderberries',
      segments: [
        { id: 'a', type: 'tally', items: [{ id: 'b', text: 'Laps', count: 1e308 }] },
        {
          id: 'c',
          type: 'sum',
          split: -1e9,
          items: [{ id: 'd', text: 'Rent', amount: '9'.repeat(999) }],
        },
        { id: 'e', type: 'location', name: 'Away', address: '', latitude: 1e9, longitude: -1e9 },
        { id: 'f', type: 'photo', file: 'a.jpg', width: 1, height: 1e300 },
        {
          ...{ id: 'g', type: 'sketch', aspect: 1 },
          strokes: [{ ink: 'red', width: 1e300, points: [1e300, 1, -1e300, 1] }],
        },
      ],
    },
    'Elderberries',
  ],
  [
    'addresses that do something',
    { title: 'Figs', segments: [{ id: 'a', type: 'link', url: 'javascript:document.write(1)' }] },
    'Figs',
  ],
  ['a member that every object has', { title: 'Grapes', toString: 1, valueOf: 'x' }, 'Grapes'],
  [
    'a list without end',
    { title: 'Huckleberries', segments: list(...rowsWith(75_000, 'x')) },
    null,
  ],
  [
    'signs without end',
    { title: 'Guavas', segments: [{ id: 'a', type: 'text', text: '~'.repeat(390_000) }] },
    'Guavas',
  ],
  ['a title without end', { title: 'Indigo'.repeat(9999) }, null],
  ['a title that is none', { title: { text: 'Jackfruit' } }, null],
  ['rows that are none', { title: 'Kiwis', segments: list(row('a', 'x'), [null]) }, null],
  ['the same row twice', { title: 'Lemons', segments: list(row('a', 'x'), row('a', 'y')) }, null],
  [
    'boxes in boxes',
    { title: 'Mangos', segments: [{ id: 'a', type: 'text', text: '', x: deep(99) }] },
    null,
  ],
];

const PAGES: readonly (readonly [what: string, page: Wrong, seen: string | null])[] = [
  ['a time beyond all dates', { title: 'Nectarines', updatedAt: 1e300 }, 'Nectarines'],
  [
    'looks that are none',
    { title: 'Oranges', color: 'x', emoji: 7, date: { start: 'x' } },
    'Oranges',
  ],
  ['notes that are none', { title: 'Papayas', blockIds: [{}] }, null],
];

/** Opens each screen that is one tap away from Today. */
async function tour(page: Page): Promise<void> {
  for (const [index, [, , seen]] of NOTES.entries()) {
    const word = page.getByText(seen ?? String(NOTES[index]?.[1].title).slice(0, 9));
    if (seen) await expect(word.first()).toBeVisible();
    else await expect(word).toHaveCount(0);
  }
  await page.getByRole('tab', { name: 'Calendar' }).click();
  await page.getByRole('tab', { name: 'Pages' }).click();
  for (const [, { title }, seen] of PAGES) {
    await expect(page.getByRole('button', { name: String(title) })).toHaveCount(seen ? 1 : 0);
  }
  await page.getByRole('tab', { name: 'Today' }).click();
  // Wait for Today, because the Pages tab has a Search button, too.
  await expect(page.getByRole('heading', { name: 'Today' })).toBeVisible();
  await page.getByRole('button', { name: 'Search' }).click();
  await page.getByRole('searchbox').fill('Apples');
  await expect(page.getByText('Apples').last()).toBeVisible();
  await page.goBack();
  await page.getByRole('button', { name: 'Settings' }).click();
  await expect(page.getByRole('button', { name: /Profile/ })).toBeVisible();
  await page.getByRole('button', { name: 'Done' }).click();
  await expect(page.getByText(/hit a snag/)).toHaveCount(0);
}

test('all screens open after another member has shared invalid notes and pages, also after a restart', async ({
  open,
  served,
  codes,
}) => {
  const clientOf = async (email: string) => {
    const client = createClient(served.address, 'local', { auth: { persistSession: false } });
    await client.auth.signInWithOtp({ email });
    await client.auth.verifyOtp({ email, token: codes.get(email) ?? '', type: 'email' });
    return client;
  };
  await fetch(`${served.address}/auth/v1/health`);
  const eve = await clientOf('eve@example.org');
  const vic = await clientOf('vic@example.org');
  const docs = [
    ...NOTES.map(([, wrong], index) => {
      const block = { ...aNote(`n${index}`, { dayKey: DAY }), ...wrong };
      return { kind: 'note', local_id: block.id, doc: { format: 1, kind: 'note', block } };
    }),
    ...PAGES.map(([, wrong], index) => {
      const page = { ...aPage(`p${index}`), ...wrong };
      const doc = { format: 1, kind: 'page', page, blocks: [], removed: {} };
      return { kind: 'page', local_id: page.id, doc };
    }),
  ];
  for (const doc of docs) {
    const { data } = await eve
      .from('shared_items')
      .insert({ ...doc, title: '' })
      .select('id')
      .single()
      .throwOnError();
    const member = { item_id: data.id, email: 'vic@example.org', role: 'edit' };
    await eve.from('shared_members').insert(member).throwOnError();
    await vic.rpc('accept_invite', { p_item: data.id, p_name: 'Vic' }).throwOnError();
  }

  const page = await open({
    now: `${DAY}T09:00`,
    notes: noteData([aNote('own', { dayKey: DAY, title: 'Vic’s own' })]),
    route: '/settings/profile',
    settings: { onboarded: true },
  });
  await page.getByRole('button', { name: 'Sign In' }).click();
  await page.getByRole('textbox', { name: 'Your email' }).fill('vic@example.org');
  await page.keyboard.press('Enter');
  await expect(page.getByRole('textbox', { name: 'Code from the email' })).toBeFocused();
  await page.keyboard.type(codes.get('vic@example.org') ?? '');
  await page.keyboard.press('Enter');
  await expect(page.getByText(/too long to show/).first()).toBeVisible();
  await page.goto(served.address);
  await tour(page);
  await page.reload();
  await tour(page);
});
