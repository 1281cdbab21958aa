// Signed-in users send requests directly to the server, without the application. They can neither read nor change what
// isn't theirs, and aren't notified of it.
import { beforeAll, describe, expect, it } from 'vitest';
import type { ShareClient } from '@/people/shareDevice';
import { openSharing, type SharingDevice } from '@/testing/openSharing';

const { openDevice, backend } = await openSharing();

const NAMES = ['anna', 'bo', 'dee', 'cy', 'eve'] as const;
type Name = (typeof NAMES)[number];

const UNPROVEN = 'fay@example.com';
/** The platform cancels a query of a signed-in user after this time. */
const LONGEST_QUERY_MS = 8000;
const emailOf = (name: Name) => `${name}@example.com`;
const people = {} as Record<Name, SharingDevice>;
const idOf = (name: Name) => people[name].share().user?.id ?? '';

/** Anna's note, which Bo may read and Dee may write. Cy is invited, and Eve has nothing to do with it. */
let note = '';
/** A note that only Anna has. */
let diary = '';
/** A user who requested a code but never entered it. */
let unproven = '';

async function shareNote(client: ShareClient, title: string): Promise<string> {
  const item = { kind: 'note', local_id: title, title, doc: { text: title } };
  const inserted = client.from('shared_items').insert(item).select('id');
  return (await inserted.single<{ id: string }>().throwOnError()).data.id;
}

beforeAll(async () => {
  for (const name of NAMES) people[name] = await openDevice(emailOf(name));
  const { client } = people.anna;
  note = await shareNote(client, 'note');
  diary = await shareNote(client, 'diary');
  const invite = (name: Name, role: string) => ({ item_id: note, email: emailOf(name), role });
  await client
    .from('shared_members')
    .insert([invite('bo', 'view'), invite('dee', 'edit'), invite('cy', 'edit')])
    .throwOnError();
  for (const name of ['bo', 'dee'] as const) {
    await people[name].client.rpc('accept_invite', { p_item: note, p_name: name }).throwOnError();
  }
  await client
    .from('blocks')
    .insert({ blocked: idOf('eve') })
    .throwOnError();
  const { rows } = await backend.database.query<{ id: string }>(
    'insert into auth.users (email) values ($1) returning id',
    [UNPROVEN],
  );
  unproven = rows[0]?.id ?? '';
}, 60_000);

/** All rows, read with all rights. */
async function everything(): Promise<unknown> {
  const tables = ['profiles', 'shared_items', 'shared_members', 'blocks'];
  const rows = tables.map((table) =>
    backend.database.query(`select t::text as row from ${table} t order by 1`),
  );
  return (await Promise.all(rows)).map((result) => result.rows);
}

type Attempt = readonly [
  what: string,
  ask: (
    client: ShareClient,
    somebodyElse: string,
  ) => PromiseLike<{ data: unknown; error: { code?: string } | null }>,
];

const items = (client: ShareClient) => client.from('shared_items');
const members = (client: ShareClient) => client.from('shared_members');
const profiles = (client: ShareClient) => client.from('profiles');
const save = (id: () => string) => (client: ShareClient) =>
  client.rpc('save_doc', { p_id: id(), p_doc: { text: 'mine' }, p_title: 'mine', p_base: 1 });
const theNote = () => note;
const theDiary = () => diary;

/** What only the owner of a note may do. */
const OWNERS: readonly Attempt[] = [
  [
    'updates it without save_doc',
    (c) => items(c).update({ title: 'mine' }).eq('id', note).select(),
  ],
  [
    'makes another its owner',
    (c) =>
      items(c)
        .update({ owner: idOf('eve') })
        .eq('id', note)
        .select(),
  ],
  ['deletes it', (c) => items(c).delete().eq('id', note).select()],
  ['deletes everything', (c) => items(c).delete().in('kind', ['note', 'page']).select()],
  [
    'invites a friend',
    (c) => members(c).insert({ item_id: note, email: 'friend@example.com', role: 'edit' }).select(),
  ],
  [
    'invites themselves again, as an editor',
    async (c) => {
      const email = (await c.auth.getUser()).data.user?.email ?? 'nobody@example.com';
      return members(c).upsert({ item_id: note, email, role: 'edit' }).select();
    },
  ],
  [
    'makes everybody an editor',
    (c) => members(c).update({ role: 'edit' }).eq('item_id', note).select(),
  ],
  [
    'marks the invite of another as accepted',
    (c) => members(c).update({ status: 'joined' }).eq('email', emailOf('cy')).select(),
  ],
  ['removes another member', (c, other) => members(c).delete().eq('email', other).select()],
  ['saves what isn’t shared with them', save(theDiary)],
  [
    'shares in the name of another',
    (c) =>
      items(c)
        .insert({ kind: 'note', local_id: 'x', title: '', doc: {}, owner: idOf('anna') })
        .select(),
  ],
  [
    'overwrites the profile of another',
    (c) => profiles(c).upsert({ id: idOf('anna'), email: '', name: 'Me' }),
  ],
  [
    'creates the profile of another',
    (c) => profiles(c).insert({ id: unproven, email: '', name: 'Me' }),
  ],
  ['renames another', (c) => profiles(c).update({ name: 'Fool' }).eq('id', idOf('anna')).select()],
  [
    'removes the block of another',
    (c) => c.from('blocks').delete().eq('blocked', idOf('eve')).select(),
  ],
  [
    'blocks in the name of another',
    (c) =>
      c
        .from('blocks')
        .insert({ blocker: idOf('anna'), blocked: idOf('bo') })
        .select(),
  ],
  [
    'accepts an invite that doesn’t exist',
    (c) => c.rpc('accept_invite', { p_item: diary, p_name: '' }),
  ],
  [
    'calls a function that is for the database alone',
    (c) => c.rpc('tell', { person: idOf('anna') }),
  ],
];

const ATTEMPTS: Readonly<Record<Name | 'nobody', readonly Attempt[]>> = {
  anna: [
    [
      'moves a member to another item',
      (c) => members(c).update({ item_id: diary }).eq('email', emailOf('bo')).select(),
    ],
    [
      'changes the e-mail address of a member',
      (c) =>
        members(c)
          .update({ email: emailOf('eve') })
          .eq('email', emailOf('bo'))
          .select(),
    ],
  ],
  nobody: [...OWNERS, ['saves it', save(theNote)]],
  eve: [
    ...OWNERS,
    ['saves it', save(theNote)],
    ['accepts another’s invite', (c) => c.rpc('accept_invite', { p_item: note, p_name: 'Cy' })],
  ],
  cy: [...OWNERS, ['saves it before joining', save(theNote)]],
  bo: [...OWNERS, ['saves it', save(theNote)]],
  dee: OWNERS,
};

const ROLES: Readonly<Record<string, string>> = {
  anna: 'the owner',
  nobody: 'a visitor who isn’t signed in',
  eve: 'a user without an invite',
  cy: 'an invited user who hasn’t joined',
  bo: 'a member who may only read',
  dee: 'a member who may edit',
};

describe.each(
  Object.entries(ATTEMPTS).map(([name, attempts]) => [ROLES[name], name, attempts] as const),
)('%s', (_, name, attempts) => {
  it.each(attempts)('never %s', async (_, ask) => {
    const { client } = name === 'nobody' ? await openDevice() : people[name as Name];
    const before = await everything();
    const { data, error } = await ask(client, emailOf(name === 'bo' ? 'dee' : 'bo'));
    expect(error ? [] : (data ?? [])).toEqual([]);
    expect(await everything()).toEqual(before);
  });
});

it('shows each user only their own rows and those shared with them', async () => {
  const seenBy = async (name: Name) => {
    const { client } = people[name];
    const lists = [
      (await items(client).select('title')).data?.map(({ title }) => title),
      (await members(client).select('email')).data?.map(({ email }) => email),
      (await profiles(client).select('email')).data?.map(({ email }) => email),
      (await client.rpc('my_invites')).data?.map(({ title }: { title: string }) => title),
    ];
    const text = lists.map((list) => list?.sort().join(' ')).join(' | ');
    return `${name}: ${text.replaceAll('@example.com', '')}`;
  };
  expect(await Promise.all(NAMES.map(seenBy))).toEqual([
    'anna: diary note | bo cy dee | anna bo dee | ',
    'bo: note | bo cy dee | anna bo dee | ',
    'dee: note | bo cy dee | anna bo dee | ',
    'cy:  | cy | anna cy | note',
    'eve:  |  | eve | ',
  ]);
  const { client } = await openDevice();
  for (const table of ['profiles', 'shared_items', 'shared_members', 'blocks']) {
    expect((await client.from(table).select()).error?.code).toBe('42501');
  }
  expect((await client.rpc('my_invites')).error?.code).toBe('42501');
});

it('saves a document unchanged, and answers an outdated save with the current version', async () => {
  const doc = { z: 1, a: { y: '“\u{1F600}”\n', b: null } };
  const { client } = people.anna;
  const id = await shareNote(client, 'late');
  const write = (p_base: number) =>
    client.rpc('save_doc', { p_id: id, p_doc: doc, p_title: '', p_base });
  expect((await write(1)).data).toBe(2);
  const { data } = await write(1);
  expect(data).toMatchObject({ version: 2, kind: 'note', local_id: 'late', owner: idOf('anna') });
  expect(JSON.stringify(data.doc)).toBe(JSON.stringify(doc));
  const huge = { p_id: id, p_doc: 'x'.repeat(4_000_001), p_title: '', p_base: 2 };
  expect((await client.rpc('save_doc', huge)).error?.code).toBe('23514');
  await items(client).delete().eq('id', id);
  expect((await write(2)).data).toBe(null);
});

it('limits an item to 20 members, who can be invited again', async () => {
  const { client } = people.anna;
  const item_id = await shareNote(client, 'party');
  const invite = (from: number, to: number) => {
    const numbers = Array.from({ length: to - from }, (_, index) => from + index);
    const rows = numbers.map((number) => ({
      item_id,
      email: `${number}@example.com`,
      role: 'view',
    }));
    return members(client).upsert(rows, { onConflict: 'item_id,email' });
  };
  expect((await invite(0, 20)).error).toBe(null);
  expect((await invite(0, 20)).error).toBe(null);
  expect((await invite(20, 21)).error?.message).toContain('20 people');
  await items(client).delete().eq('id', item_id);
});

it('limits how much each user can store', async () => {
  const { client } = people.eve;
  const id = await shareNote(client, 'large');
  const write = (text: string, p_base: number) =>
    client.rpc('save_doc', { p_id: id, p_doc: { text }, p_title: '', p_base });
  expect((await write('x'.repeat(1000), 1)).data).toBe(2);
  const other = await shareNote(client, 'other');
  await backend.database.query('update shared_items set bytes = 99999000 where id = $1', [other]);
  expect((await write('x'.repeat(1001), 2)).error?.code).toBe('54000');
  expect((await items(client).insert({ kind: 'note', local_id: 'x', doc: {} })).error?.code).toBe(
    '54000',
  );
  expect((await write('less', 2)).data).toBe(3);
  await items(client).delete().in('id', [id, other]);
});

it('shows an invite only to a user with a confirmed e-mail address', async () => {
  const { query, as } = backend.database;
  const { client } = people.anna;
  await members(client).insert({ item_id: note, email: UNPROVEN, role: 'edit' }).throwOnError();
  const invites = () => as(unproven, (asked) => asked.query('select from my_invites()'));
  expect((await invites()).rows).toHaveLength(0);
  await query('update auth.users set email_confirmed_at = now() where id = $1', [unproven]);
  expect((await invites()).rows).toHaveLength(1);
  await members(client).delete().eq('email', UNPROVEN);
});

it('removes a password that was set before the e-mail address was confirmed', async () => {
  const { query } = backend.database;
  const passwordOf = async (email: string) =>
    (
      await query<{ password: string }>(
        'select encrypted_password as password from auth.users where email = $1',
        [email],
      )
    ).rows[0]?.password;
  const signUp = 'insert into auth.users (email, encrypted_password) values ($1, $2)';
  await query(signUp, ['gil@example.com', 'of Eve']);
  await openDevice('gil@example.com');
  expect(await passwordOf('gil@example.com')).toBe('');

  // The owner of the confirmed address may set a password, which signing in with a code doesn't remove.
  const change = 'update auth.users set encrypted_password = $2 where email = $1';
  await query(change, ['gil@example.com', 'of Gil']);
  await openDevice('gil@example.com');
  expect(await passwordOf('gil@example.com')).toBe('of Gil');

  // The dashboard creates and confirms an account in one transaction, such as that for a store's review.
  await backend.database.together(async (transaction) => {
    await transaction.query(signUp, ['review@example.com', 'of the store']);
    const confirm = 'update auth.users set email_confirmed_at = now() where email = $1';
    await transaction.query(confirm, ['review@example.com']);
  });
  expect(await passwordOf('review@example.com')).toBe('of the store');
});

it('refuses a document which says that another user deleted a note', async () => {
  const { client } = people.anna;
  const docOf = (removedBy: object) => ({ kind: 'page', removedBy });
  const row = (removedBy: object) => ({ kind: 'page', local_id: 'p', doc: docOf(removedBy) });
  expect((await items(client).insert(row({ a: idOf('bo') }))).error?.code).toBe('23514');
  const inserted = items(client)
    .insert(row({ a: idOf('anna') }))
    .select('id');
  const { id } = (await inserted.single<{ id: string }>().throwOnError()).data;
  await members(client)
    .insert({ item_id: id, email: emailOf('dee'), role: 'edit' })
    .throwOnError();
  const dee = people.dee.client;
  await dee.rpc('accept_invite', { p_item: id, p_name: '' }).throwOnError();
  const write = async (removedBy: object, p_base: number) => {
    const sent = { p_id: id, p_doc: docOf(removedBy), p_title: '', p_base };
    const { data, error } = await dee.rpc('save_doc', sent);
    return error?.code ?? data;
  };
  expect(await write({ a: idOf('anna'), b: idOf('anna') }, 1)).toBe('23514');
  expect(await write({ a: idOf('anna'), b: idOf('dee') }, 1)).toBe(2);
  expect(await write({ a: idOf('bo'), b: idOf('dee') }, 2)).toBe('23514');
  expect(await write({}, 2)).toBe(3);
  await items(client).delete().eq('id', id).throwOnError();
});

it('saves a page in time even if a member has listed thousands of deletions in it', async () => {
  const { client } = people.anna;
  const removed = Array.from({ length: 30_000 }, (_, index) => [`note${index}`, idOf('anna')]);
  const doc = { kind: 'page', removedBy: Object.fromEntries(removed) };
  const inserted = items(client).insert({ kind: 'page', local_id: 'p', doc }).select('id');
  const { id } = (await inserted.single<{ id: string }>().throwOnError()).data;
  await members(client).insert({ item_id: id, email: emailOf('dee'), role: 'edit' });
  const dee = people.dee.client;
  await dee.rpc('accept_invite', { p_item: id, p_name: '' }).throwOnError();
  const start = performance.now();
  const sent = { p_id: id, p_doc: doc, p_title: '', p_base: 1 };
  expect((await dee.rpc('save_doc', sent)).data).toBe(2);
  expect(performance.now() - start).toBeLessThan(LONGEST_QUERY_MS);
  await items(client).delete().eq('id', id).throwOnError();
});

/** Joins a channel. `isIn` is false if the server refuses. */
async function join(device: SharingDevice, topic: string, hear = (_: Heard) => {}) {
  await device.client.realtime.setAuth();
  const channel = device.client.channel(topic, { config: { private: true } });
  channel.on('broadcast', { event: '*' }, hear);
  const status = await new Promise((resolve) => channel.subscribe(resolve));
  return { channel, isIn: status === 'SUBSCRIBED' };
}

type Heard = { readonly event: string; readonly payload?: { readonly id?: string } };

const topics: readonly (readonly [Name, what: string, topic: () => string, may: boolean])[] = [
  ['bo', 'their own channel', () => `user:${idOf('bo')}`, true],
  ['bo', 'the channel of the owner', () => `user:${idOf('anna')}`, false],
  ['eve', 'the channel of the owner', () => `user:${idOf('anna')}`, false],
  ['anna', 'the photo channel', () => `photo:${note}`, true],
  ['bo', 'the photo channel', () => `photo:${note}`, true],
  ['cy', 'the photo channel', () => `photo:${note}`, false],
  ['eve', 'the photo channel', () => `photo:${note}`, false],
  ['bo', 'the photo channel of another note', () => `photo:${diary}`, false],
  [
    'bo',
    'a photo channel without a note',
    () => 'photo:------------------------------------',
    false,
  ],
  ['bo', 'an unknown channel', () => 'anything', false],
];

it.each(topics.map(([name, what, topic, may]) => [ROLES[name], what, may, name, topic] as const))(
  '%s may join %s: %s',
  async (_, _what, may, name, topic) => {
    const { channel, isIn } = await join(people[name], topic());
    await people[name].client.removeChannel(channel);
    expect(isIn).toBe(may);
  },
);

it('moves photos to another channel when a member is removed', async () => {
  const { client } = people.anna;
  const id = await shareNote(client, 'photos');
  for (const name of ['bo', 'dee'] as const) {
    await members(client).insert({ item_id: id, email: emailOf(name), role: 'edit' });
    await people[name].client.rpc('accept_invite', { p_item: id, p_name: name }).throwOnError();
  }
  const lineOf = async (name: Name) =>
    (await items(people[name].client).select('line').eq('id', id)).data?.[0]?.line;
  expect(await lineOf('dee')).toBe(null);
  await members(client)
    .delete()
    .match({ item_id: id, email: emailOf('bo') })
    .throwOnError();
  const line = await lineOf('dee');
  expect(await lineOf('bo')).toBe(undefined);
  const mayJoin = async (name: Name, topic: string) => {
    const { channel, isIn } = await join(people[name], `photo:${topic}`);
    await people[name].client.removeChannel(channel);
    return isIn;
  };
  expect(await mayJoin('dee', line)).toBe(true);
  expect(await mayJoin('dee', id)).toBe(false);
  expect(await mayJoin('bo', line)).toBe(false);
  await items(client).delete().eq('id', id).throwOnError();
});

it('notifies only members of a change, and accepts no forged notification', async () => {
  const heard = new Map<Name, string[]>(NAMES.map((name) => [name, []]));
  for (const name of NAMES) {
    await join(people[name], `user:${idOf(name)}`, ({ payload }) => {
      heard.get(name)?.push(payload?.id ?? '');
    });
  }
  /**
   * Resolves to the people who are notified of an item. Each of them then shares a note of their own: once they are
   * notified of that, all earlier notifications have arrived.
   */
  async function whoHears(id: string, act: PromiseLike<{ error: unknown }>) {
    expect((await act).error).toBe(null);
    for (const name of NAMES) {
      const mark = await shareNote(people[name].client, 'mark');
      await expect.poll(() => heard.get(name)).toContain(mark);
    }
    const hearers = NAMES.filter((name) => heard.get(name)?.includes(id));
    for (const list of heard.values()) list.length = 0;
    return hearers.join(' ');
  }

  const anna = people.anna.client;
  const write = (client: ShareClient, id: string, p_base: number) =>
    client.rpc('save_doc', { p_id: id, p_doc: {}, p_title: '', p_base });
  const ofNote = (name: Name) => ({ item_id: note, email: emailOf(name) });
  const other = await openDevice(emailOf('dee'));
  const { channel } = await join(other, `user:${idOf('dee')}`);

  expect(await whoHears(diary, write(anna, diary, 1))).toBe('anna');
  expect(await whoHears(note, write(people.dee.client, note, 1))).toBe('anna bo dee');
  expect(await whoHears(note, members(anna).delete().match(ofNote('bo')))).toBe('anna bo dee');
  expect(await whoHears(note, write(anna, note, 2))).toBe('anna dee');
  expect(await whoHears(note, members(anna).insert({ ...ofNote('eve'), role: 'edit' }))).toBe(
    'anna eve',
  );
  // A blocked user's invites aren't delivered.
  await people.eve.client.from('blocks').insert({ blocked: idOf('anna') });
  const again = members(anna).update({ role: 'view' }).match(ofNote('eve'));
  expect(await whoHears(note, again)).toBe('anna');
  expect((await people.eve.client.rpc('my_invites')).data).toEqual([]);

  const forged = channel.send({ type: 'broadcast', event: 'changed', payload: { id: note } });
  expect(
    await whoHears(
      note,
      forged.then(() => ({ error: null })),
    ),
  ).toBe('');

  // A user who blocks another is still notified of items that both have joined.
  await people.dee.client.from('blocks').insert({ blocked: idOf('anna') });
  expect(await whoHears(note, items(anna).delete().eq('id', note))).toBe('anna dee cy');
});

it('deletes an account with everything that it shared, and nothing else', async () => {
  const { client } = people.dee;
  await shareNote(client, 'dee');
  expect((await client.rpc('delete_my_account')).error).toBe(null);
  const { rows } = await backend.database.query<{ text: string }>(
    `select string_agg(distinct email, ' ') as text from profiles join shared_items on owner = profiles.id`,
  );
  expect(rows[0]?.text).toBe('anna@example.com bo@example.com cy@example.com eve@example.com');
  // The access token is valid for an hour, also after its account was deleted.
  expect((await items(client).insert({ kind: 'note', local_id: 'x', doc: {} })).error).not.toBe(
    null,
  );
});

it('hides what a user has joined from the next owner of their e-mail address', async () => {
  const { client } = people.anna;
  const id = await shareNote(client, 'joined');
  const address = 'hal@example.com';
  await members(client).insert({ item_id: id, email: address, role: 'edit' }).throwOnError();
  const hal = await openDevice(address);
  await hal.client.rpc('accept_invite', { p_item: id, p_name: 'Hal' }).throwOnError();
  const change = "update auth.users set email = 'hal@example.org' where email = $1";
  await backend.database.query(change, [address]);

  const next = (await openDevice(address)).client;
  expect((await next.rpc('accept_invite', { p_item: id, p_name: '' })).error?.code).toBe('P0001');
  expect((await members(next).delete().eq('item_id', id).select()).data).toEqual([]);
  expect((await members(next).select()).data).toEqual([]);
  expect((await items(next).select()).data).toEqual([]);
  expect((await items(hal.client).select('title')).data).toEqual([{ title: 'joined' }]);
  await items(client).delete().eq('id', id).throwOnError();
});

it('ends shares with hundreds of invites in time, even with 100,000 users', async () => {
  await backend.database.query(
    "insert into auth.users (email) select number || '@example.org' from generate_series(1, 100000) number",
  );
  const { client } = people.anna;
  const rows = Array.from({ length: 30 }, () => ({ kind: 'note', local_id: 'x', doc: {} }));
  const { data } = await items(client).insert(rows).select('id').throwOnError();
  for (const { id } of data) {
    const invites = Array.from({ length: 20 }, (_, index) => ({
      item_id: id,
      email: `${index}@example.com`,
      role: 'view',
    }));
    await members(client).insert(invites).throwOnError();
  }
  const start = performance.now();
  await client.rpc('delete_my_shared_data').throwOnError();
  expect(performance.now() - start).toBeLessThan(LONGEST_QUERY_MS);
});

it.each(['profiles', 'shared_items', 'shared_members'])(
  'finds the %s of a user without reading those of all others',
  async (table) => {
    const plan = await backend.database.as(idOf('anna'), async ({ exec, query }) => {
      // With few rows, reading all of them would be faster.
      await exec('set local enable_seqscan = off');
      return (await query(`explain select * from ${table}`)).rows;
    });
    expect(JSON.stringify(plan)).toContain('Index');
    expect(JSON.stringify(plan)).not.toContain('Seq Scan');
  },
);
