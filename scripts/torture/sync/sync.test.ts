import { describe, expect, it, onTestFinished } from 'vitest';
import { makeBlock } from '@/model/notes/makeBlock';
import type { Block } from '@/model/records';
import { addDays, todayKey } from '@/model/time/dayKey';
import { SYNC_MESSAGES } from '@/storage/sync/planSync';
import { ACCOUNT, type Device } from './device';
import { connect, household, sync } from './household';
import { storm } from './storm';
import { passTime, takeWorldTime } from './world';

const home = household();
const { begin } = home;
const drive = (account = ACCOUNT) => home.cloud.drive(account);
const write = (device: Device, title: string) => {
  const note = { ...makeBlock('text', '2026-03-02'), title };
  device.notes().addBlock(note);
  return note.id;
};
const titles = (device: Device) =>
  Object.values(device.notes().data.blocks)
    .map(({ title }) => title)
    .sort();
/** The requests that one sync sends to the cloud. */
async function requestsOf(device: Device): Promise<string> {
  home.cloud.requests.length = 0;
  await sync(device);
  expect(device.status()).toEqual({ state: 'idle' });
  return home.cloud.requests.join(' ');
}

it('syncs notes between devices, and only requests what changed', async () => {
  const [phone, tablet] = [await begin('phone'), await begin('tablet')];
  const id = write(phone, 'Milk');
  await connect(phone);
  await connect(tablet);
  expect(titles(tablet)).toEqual(['Milk']);
  expect(await requestsOf(phone)).toBe('LIST');

  tablet.notes().setTitle(id, 'Milk and honey');
  expect(await requestsOf(tablet)).toBe('LIST LIST POST PUT LIST');
  expect(await requestsOf(tablet)).toBe('LIST');
  expect(await requestsOf(phone)).toBe('LIST GET');
  expect(titles(phone)).toEqual(['Milk and honey']);
  expect(await requestsOf(phone)).toBe('LIST');

  // Templates are synced, too. A device that already has them isn't changed.
  const page = tablet.notes().createPage('Trips');
  tablet.notes().savePreset(page, 'Trips');
  await sync(tablet);
  await sync(phone);
  const { userPresets } = phone.notes().settings;
  expect(userPresets).toHaveLength(1);
  write(tablet, 'Bread');
  await sync(tablet);
  expect(await requestsOf(phone)).toBe('LIST GET');
  expect(phone.notes().settings.userPresets).toBe(userPresets);

  // The sync state is still there after the next start.
  await phone.kill();
  expect(await requestsOf(await begin('phone'))).toBe('LIST');
});

it('syncs notes of the first versions, which didn’t save when a note was last changed', async () => {
  const phone = await begin('phone');
  const { updatedAt: _, ...early } = { ...makeBlock('text', todayKey()), title: 'Milk' };
  phone.notes().addBlock(early as Block);
  await phone.flushSaves();
  await phone.kill();
  const updated = await begin('phone');
  await connect(updated);
  await sync(updated);
  expect(updated.status()).toEqual({ state: 'idle' });
  expect(updated.notes().data.blocks[early.id]?.updatedAt).toBe(early.createdAt);
});

it('forgets on all devices that an item was dismissed, once it is done', async () => {
  const [phone, tablet] = [await begin('phone'), await begin('tablet')];
  const list = { ...makeBlock('checklist', addDays(todayKey(), -1)), title: 'List' };
  const item = { id: 'milk', text: 'Milk', done: false };
  phone.notes().addBlock({ ...list, segments: [{ id: 's', type: 'checklist', items: [item] }] });
  phone.notes().updateSettings({ looseEndsHandled: [`${list.id}:milk`] });
  await connect(phone);
  await connect(tablet);
  const handled = () => [phone, tablet].map(({ notes }) => notes().settings.looseEndsHandled);
  expect(handled()).toEqual([[`${list.id}:milk`], [`${list.id}:milk`]]);
  tablet.notes().tickItems([{ blockId: list.id, itemId: 'milk', done: true }]);
  await sync(tablet);
  await sync(phone);
  expect(handled()).toEqual([[], []]);
});

/** Two devices with a note each. The user is writing on the phone, which hasn't received the tablet's note yet. */
async function writeOnBoth() {
  const [phone, tablet] = [await begin('phone'), await begin('tablet')];
  write(phone, 'Milk');
  await connect(phone);
  await connect(tablet);
  write(tablet, 'Honey');
  await sync(tablet);
  phone.edit(true);
  return { phone, tablet };
}

it('applies changes from other devices once the user has stopped writing, without a second download', async () => {
  const { phone } = await writeOnBoth();
  expect(await requestsOf(phone)).toBe('LIST GET');
  expect(await requestsOf(phone)).toBe('LIST');
  expect(titles(phone)).toEqual(['Milk']);
  phone.edit(false);
  expect(await requestsOf(phone)).toBe('LIST');
  expect(titles(phone)).toEqual(['Honey', 'Milk']);
});

it('uploads what is written while changes from other devices wait', async () => {
  const { phone, tablet } = await writeOnBoth();
  write(phone, 'Bread');
  await sync(phone);
  expect(titles(phone)).toEqual(['Bread', 'Milk']);
  await sync(tablet);
  expect(titles(tablet)).toEqual(['Bread', 'Honey', 'Milk']);
  phone.edit(false);
  await sync(phone);
  expect(titles(phone)).toEqual(['Bread', 'Honey', 'Milk']);
});

it('asks before it uploads everything again to an emptied Google Drive, even while a sync runs', async () => {
  const phone = await begin('phone');
  write(phone, 'Milk');
  await connect(phone);
  phone.notes().updateSettings({ lastBackupAt: Date.now() });
  for (const { id } of drive().files()) drive().forget(id);
  await sync(phone);
  expect(phone.status()).toEqual({ state: 'error', message: SYNC_MESSAGES.ask, ask: true });
  // The backups have gone with the notes.
  expect(phone.notes().settings.lastBackupAt).toBeNull();
  const upload = {
    device: phone.notes().settings.syncDevice,
    address: () => null,
    keep: async () => {},
  };
  const name = 'Vellumary Backup 2026-03-02 0900.json';
  await phone.backups.write(name, (add) => add('{}'), upload);
  phone.notes().updateSettings({ lastBackupAt: 1 });
  const running = sync(phone);
  await sync(phone, { startFresh: true });
  await running;
  expect(phone.status()).toEqual({ state: 'idle' });
  expect(drive().files()).toHaveLength(2);
  // A backup made since then counts.
  expect(phone.notes().settings.lastBackupAt).toBe(1);
});

it('counts as never synced until an upload has succeeded', async () => {
  const phone = await begin('phone');
  write(phone, 'Milk');
  home.cloud.misbehave((request) => (request === 'POST' ? 'refuses' : null));
  await connect(phone);
  expect(phone.status()).toEqual({ state: 'error', message: 'Google Drive answered 503' });
  expect(phone.notes().settings.syncLastAt).toBeNull();
  home.cloud.misbehave(() => null);
  expect(await requestsOf(phone)).toBe('LIST LIST POST PUT LIST');
});

it.each(['the user leaves', 'the next start finds'])(
  'brings no note back that was written without a network and that %s empty',
  async (who) => {
    const phone = await begin('phone');
    write(phone, 'Milk');
    await connect(phone);
    await new Promise((resolve) => setTimeout(resolve, 5));
    home.cloud.misbehave(() => 'refuses');
    const id = write(phone, 'Honey');
    await sync(phone);
    phone.notes().setTitle(id, '');
    if (who === 'the user leaves') phone.notes().finishEditing(id, []);
    await phone.flushSaves();
    await phone.kill();
    home.cloud.misbehave(() => null);
    const restarted = await begin('phone');
    expect(await requestsOf(restarted)).toContain('LIST');
    expect(titles(restarted)).toEqual(['Milk']);
  },
);

it('writes and applies nothing once syncing was turned off', async () => {
  const [phone, tablet] = [await begin('phone'), await begin('tablet')];
  write(tablet, 'Honey');
  await connect(tablet);
  write(phone, 'Milk');
  phone.holdAgain();
  const connecting = connect(phone);
  while (!phone.isWaiting()) await new Promise(setImmediate);
  expect(phone.status()).toEqual({ state: 'syncing' });
  phone.notes().updateSettings({ lastBackupAt: Date.now() });
  await phone.run((all) => all.disconnect());
  phone.releaseAll();
  await connecting;
  expect(phone.status()).toEqual({ state: 'off' });
  // The last backup is in the cloud, and the phone has none yet.
  expect(phone.notes().settings.lastBackupAt).toBeNull();
  expect(titles(phone)).toEqual(['Milk']);
  expect(drive().files()).toHaveLength(1);
});

it('loses neither of two versions written while one device was disconnected', async () => {
  const [phone, tablet] = [await begin('phone'), await begin('tablet')];
  const id = write(phone, 'List');
  await connect(phone);
  await connect(tablet);
  await phone.run((all) => all.disconnect());
  for (const [device, text] of [[phone, 'Milk'] as const, [tablet, 'Honey'] as const]) {
    device.notes().setSegments(id, () => [{ id: `${text}s`, type: 'text', text }]);
  }
  await sync(tablet);
  await connect(phone);
  expect(phone.notes().data.blocks[id]?.segments).toHaveLength(2);
});

it.each([
  ['', false],
  [' though its note was changed since', true],
])('keeps the later of two titles, not the one that arrives last%s', async (_, isChanged) => {
  onTestFinished(takeWorldTime(Math.random));
  const [phone, tablet] = [await begin('phone'), await begin('tablet')];
  const id = write(phone, 'Plan');
  await connect(phone);
  await connect(tablet);
  passTime(60_000);
  phone.notes().setTitle(id, 'At nine');
  // Without a network, as after each edit.
  home.cloud.misbehave(() => 'refuses');
  await sync(phone);
  home.cloud.misbehave(() => null);
  passTime(60_000);
  tablet.notes().setTitle(id, 'At ten');
  await sync(tablet);
  passTime(60_000);
  if (isChanged) phone.notes().togglePinned(id);
  await sync(phone);
  expect(titles(phone)).toEqual(['At ten']);
});

describe('two versions of a note from one backup', () => {
  const note = makeBlock('text', '2026-03-02');
  const rewrite = (device: Device, text: string) =>
    device
      .notes()
      .setSegments(note.id, ([, ...others]) => [{ id: 's', type: 'text', text }, ...others]);
  const textsOn = (device: Device) =>
    device
      .notes()
      .data.blocks[note.id]?.segments.map((segment) => 'text' in segment && segment.text);
  async function beginWithNote(name: string, text: string) {
    const device = await begin(name);
    device.notes().addBlock(note);
    rewrite(device, text);
    return device;
  }

  it.each([
    ['holds one already', true],
    ['is empty', false],
  ])('both stay when the first upload is stopped, to a cloud that %s', async (_, isHeld) => {
    const phone = await beginWithNote('phone', 'Milk');
    const tablet = await beginWithNote('tablet', 'Honey');
    if (isHeld) await connect(tablet);
    home.cloud.misbehave((request) => {
      if (request !== 'POST') return null;
      void phone.run((all) => all.disconnect());
      return 'refuses';
    });
    await connect(phone);
    expect(phone.status()).toEqual({ state: 'off' });
    home.cloud.misbehave(() => null);
    rewrite(tablet, 'Honey and bread');
    await connect(tablet);
    await connect(phone);
    expect(textsOn(phone)).toEqual(expect.arrayContaining(['Milk', 'Honey and bread']));
  });

  it('both stay when a device changes to the account of the other', async () => {
    const phone = await beginWithNote('phone', 'Milk');
    phone.google.account = 'eve@example.com';
    await connect(phone);
    for (const { id } of drive().files()) drive().forget(id);

    await connect(await beginWithNote('tablet', 'Honey'));
    phone.google.account = 'somebody@example.com';
    await connect(phone);
    expect(textsOn(phone)?.sort()).toEqual(['Honey', 'Milk']);
  });
});

it('keeps a deletion when the clock of another device is years ahead', async () => {
  onTestFinished(takeWorldTime(Math.random));
  const [phone, tablet] = [await begin('phone'), await begin('tablet')];
  const id = write(tablet, 'Milk');
  await connect(tablet);
  await connect(phone);
  phone.notes().deleteBlock(id);
  tablet.clock.off = 3 * 365 * 24 * 60 * 60 * 1000;
  tablet.run(() => write(tablet, 'Honey'));
  await sync(tablet);
  await sync(phone);
  await sync(tablet);
  expect([titles(phone), titles(tablet)]).toEqual([['Honey'], ['Honey']]);
  expect(phone.notes().settings.syncTombstones).toHaveProperty(id);
});

it('keeps the deletion of a repeating note’s copy when the note was made with a clock a year ahead', async () => {
  onTestFinished(takeWorldTime(Math.random));
  const [phone, tablet] = [await begin('phone'), await begin('tablet')];
  tablet.clock.off = 365 * 24 * 60 * 60 * 1000;
  const id = tablet.run(() => write(tablet, 'Water the plants'));
  await connect(tablet);
  passTime(60_000);
  tablet.run(() => tablet.notes().setSchedule(id, { days: [0, 1, 2, 3, 4, 5, 6] }));
  tablet.clock.off = 0;
  tablet.notes().makeScheduledCopies(addDays(todayKey(), 1));
  const copy = Object.keys(tablet.notes().data.blocks).find((other) => other !== id) ?? '';
  tablet.notes().togglePinned(copy);
  await sync(tablet);
  await connect(phone);
  phone.notes().deleteBlock(copy);
  for (const device of [phone, tablet, phone]) await sync(device);
  expect([titles(phone), titles(tablet)]).toEqual([['Water the plants'], ['Water the plants']]);
});

it.each([
  ['syncs at once', [], false],
  ['is edited first', ['Honey'], false],
  ['is edited offline first', ['Honey'], true],
])(
  'loses nothing when a phone is restored to an earlier state and %s',
  async (_, written, isOffline) => {
    const [old, tablet] = [await begin('phone'), await begin('tablet')];
    const gone = write(old, 'Gone');
    write(old, 'Milk');
    await connect(old);
    await connect(tablet);
    await old.flushSaves();
    await old.kill();
    const putBack = await home.backUp('phone');

    const phone = await begin('phone');
    phone.notes().deleteBlock(gone);
    write(phone, 'Bread');
    await sync(phone);
    await sync(tablet);
    // Only the phone's own file in the cloud has this.
    write(phone, 'Salt');
    await sync(phone);
    await phone.flushSaves();
    await phone.kill();

    const again = await putBack();
    expect(titles(again)).toEqual(['Gone', 'Milk']);
    for (const title of written) write(again, title);
    home.cloud.misbehave(() => (isOffline ? 'refuses' : null));
    await sync(again);
    home.cloud.misbehave(() => null);
    for (const device of [again, tablet, again]) await sync(device);
    const all = ['Bread', ...written, 'Milk', 'Salt'];
    expect([titles(again), titles(tablet)]).toEqual([all, all]);
    expect(await requestsOf(again)).toBe('LIST');
  },
);

it('keeps syncing when a device is restored to its state before its first change', async () => {
  const [phone, old] = [await begin('phone'), await begin('tablet')];
  const list = write(phone, 'List');
  await connect(phone);
  await connect(old);
  await old.flushSaves();
  await old.kill();
  const putBack = await home.backUp('tablet');
  const tablet = await begin('tablet');
  tablet.notes().deleteBlock(list);
  await sync(tablet);
  await tablet.flushSaves();
  await tablet.kill();
  const again = await putBack();
  await sync(again);
  phone.notes().setTitle(list, 'Longer list');
  for (const device of [phone, again]) await sync(device);
  expect([titles(phone), titles(again)]).toEqual([['Longer list'], ['Longer list']]);
});

it('loses nothing when a phone is cloned to a new one, and both stay in use', async () => {
  const first = await begin('phone');
  write(first, 'Milk');
  await connect(first);
  await sync(first);
  await first.flushSaves();
  await first.kill();
  const copyTo = await home.backUp('phone');
  const phones = [await begin('phone'), await copyTo('new phone')] as const;
  for (const round of [1, 2]) {
    for (const [at, phone] of phones.entries()) {
      write(phone, `${round} on ${at}`);
      await sync(phone);
    }
  }
  for (const phone of phones) await sync(phone);
  const all = ['1 on 0', '1 on 1', '2 on 0', '2 on 1', 'Milk'];
  expect(phones.map(titles)).toEqual([all, all]);
  expect(
    drive()
      .files()
      .filter(({ name }) => !name.includes('changes')),
  ).toHaveLength(2);
});

it('sends what a full phone can’t save, and has it back after the next start', async () => {
  const phone = await begin('phone');
  const id = write(phone, 'Milk');
  await connect(phone);
  phone.disk.isFull = true;
  write(phone, 'Honey');
  phone.notes().deleteBlock(id);
  await sync(phone);
  expect(phone.status()).toEqual({ state: 'idle' });
  write(phone, 'Bread');
  await sync(phone);
  await phone.kill();
  const files = drive().files().length;
  const next = await begin('phone');
  expect(titles(next)).toEqual(['Milk']);
  next.disk.isFull = true;
  await sync(next);
  expect(titles(next)).toEqual(['Bread', 'Honey']);
  // It continues as a new device. Unsaved, that would happen at every start.
  expect(next.status().message).toBe('Your latest changes aren’t saved yet.');
  expect(drive().files()).toHaveLength(files);
  next.disk.isFull = false;
  await sync(next);
  expect(next.status()).toEqual({ state: 'idle' });
});

describe('at the next start', () => {
  async function startAgain(account: string | null) {
    const phone = await begin('phone');
    write(phone, 'Milk');
    await connect(phone);
    await phone.flushSaves();
    await phone.kill();
    const next = await begin('phone');
    next.google.account = account;
    await sync(next);
    return next;
  }

  it('tries to sign in again until it succeeds', async () => {
    const phone = await startAgain(null);
    expect(phone.status().message).toBe('Sign in again to keep syncing.');
    phone.google.account = 'eve@example.com';
    await sync(phone);
    expect(phone.status().message).toMatch(
      /^Google is signed in as eve@example.com, not somebody@/,
    );
    phone.google.account = 'somebody@example.com';
    expect(await requestsOf(phone)).toBe('LIST');
  });

  it.each([null, 'eve@example.com'])(
    'asks the user to sign in when they tap Sync, with %s signed in',
    async (account) => {
      const phone = await startAgain(account);
      expect(phone.status().state).toBe('error');
      await sync(phone, { mayAsk: true });
      expect(phone.status()).toEqual({ state: 'idle' });
    },
  );
});

it('keeps every word once during random edits on several devices', {
  timeout: 600_000,
}, async () => {
  for (let seed = 1; seed <= 30; seed += 1) await storm(seed, 250);
});
