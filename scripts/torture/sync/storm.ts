// A storm: a random test in which several people write on several devices, while requests fail, devices are killed and
// backups are restored. In the end all devices must have the notes that the ledger predicts.
import { cpSync, mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { isSame } from '@/model/isSame';
import type { NoteData } from '@/model/records';
import type { Files } from '@/platform/files/types';
import { clearForCloudReset, undoCloudReset } from '@/storage/sync/cloudReset';
import { backupText } from '@/testing/backupText';
import { createCloud, type Fault } from '@/testing/cloud';
import { type Dice, dice } from '../dice.ts';
import { ACCOUNT, type Device, startDevice } from './device.ts';
import { createLedger, valuesIn } from './ledger.ts';
import { copyFiles, memoryFiles } from './memoryFiles.ts';
import { act, DEEDS, type Person, removeNote, removePage, thingsOf, type Undo } from './person.ts';
import { restoreOn } from './restoreOn.ts';
import { runShortest } from './shorten.ts';
import { BEGIN, passTime, takeWorldTime, world } from './world.ts';

const MINUTE = 60_000;
const DAY = 24 * 60 * MINUTE;
const YEAR = 365 * DAY;
const OTHER_ACCOUNT = 'eve@example.com';
const FAULTS: readonly Fault[] = ['refuses', 'loses its answer', 'does it twice', 'takes a part'];

/** A device with its state in the storm. */
type Seat = {
  device: Device;
  readonly folder: string;
  files: Files;
  /** A copy of its files from an earlier time. A copy of its folder is beside the folder. */
  backup: Files | null;
  busy: Promise<unknown> | null;
  /** True while notes are restored or reset, when the user can't write. */
  isClosed: boolean;
  undos: Undo[];
  /** The device isn't used until then. */
  awayUntil: number;
  readonly line: { isGone: boolean };
  readonly lastWords: { text: string | null };
};

/** What else happens to devices, each with its weight. */
const EVENTS = {
  syncs: 45,
  'goes on': 160,
  'is killed': 4,
  'closes the page': 4,
  'is being written on': 3,
  'is left alone': 6,
  'is backed up': 2,
  'gets a backup': 2,
  'turns sync on or off': 3,
  'changes the account': 1,
  'goes on- or offline': 4,
  'is reset': 1,
  'is copied': 1,
  'is put back': 1,
  'has no room': 1,
  'resets everything': 0.3,
  'sets its clock': 2,
  'goes into a drawer': 0.5,
  'a day passes': 1,
  'months pass': 0.4,
  'all meet': 3,
} as const;

type Step = {
  readonly by: number;
  readonly does: keyof typeof EVENTS | keyof typeof DEEDS;
  readonly seed: number;
};
type Storm = {
  readonly seed: number;
  readonly devices: number;
  readonly steps: readonly Step[];
};

const WEIGHTS: readonly (readonly [Step['does'], number])[] = [
  ...Object.entries(DEEDS).map(([name, [weight]]) => [name, weight] as const),
  ...Object.entries(EVENTS),
] as [Step['does'], number][];

function planStorm(seed: number, length: number): Storm {
  const { below, pickWeighted } = dice(seed);
  const devices = 2 + below(4);
  const steps = Array.from({ length }, () => ({
    by: below(devices),
    does: pickWeighted(WEIGHTS) ?? 'syncs',
    seed: below(1e6),
  }));
  return { seed, devices, steps };
}

export async function storm(seed: number, length: number): Promise<void> {
  const plan = planStorm(seed, length);
  await runShortest(`Storm ${seed} of ${length} steps`, plan.steps, (steps, tell) => {
    for (const { by, does, seed } of steps) tell(`${by} ${does} (${seed})`);
    return runStorm({ ...plan, steps });
  });
}

/** Runs the steps. Rejects unless all devices have the predicted notes in the end. */
async function runStorm({ seed, devices: count, steps }: Storm): Promise<void> {
  let chance = dice(seed);
  const root = mkdtempSync(join(tmpdir(), 'vellumary-storm-'));
  const stopTime = takeWorldTime(() => chance.random());
  const cloud = createCloud(() => world.time);
  const ledger = createLedger();
  const backups: string[] = [];
  const seats: Seat[] = [];
  // In some storms the cloud loses files. There, no device is reset, because the cloud may have its only copy.
  const isForgetful = seed % 3 === 0;
  let isFaulty = true;
  cloud.misbehave(() =>
    isFaulty && chance.below(12) === 0 ? (chance.pick(FAULTS) ?? null) : null,
  );

  async function open(index: number, off: number, account: string | null): Promise<Seat> {
    const before = seats[index];
    const folder = before?.folder ?? join(root, String(index));
    const files = before?.files ?? memoryFiles();
    const { awayUntil = 0, backup = null } = before ?? {};
    const { line = { isGone: false }, lastWords = { text: null } } = before ?? {};
    const fetch: typeof cloud.fetch = (...request) =>
      line.isGone ? Promise.reject(new TypeError('fetch failed')) : cloud.fetch(...request);
    const device = await startDevice({ folder, files, cloud: { fetch }, off, account, lastWords });
    const atStart = { busy: null, isClosed: false, undos: [] };
    return { device, folder, files, backup, awayUntil, line, lastWords, ...atStart };
  }

  function occupy(seat: Seat, work: Promise<unknown>, isClosed = false) {
    seat.isClosed ||= isClosed;
    const done: Promise<unknown> = Promise.all([seat.busy, work]).finally(() => {
      if (seat.busy !== done) return;
      seat.busy = null;
      seat.isClosed = false;
    });
    seat.busy = done;
  }

  /** Resolves when each device is idle or waits for `release`. */
  async function calm() {
    while (seats.some(({ busy, device }) => busy && !device.isWaiting())) {
      await new Promise((resolve) => setImmediate(resolve));
    }
  }

  const personAt = (index: number, dice: Dice): Person => {
    const { device, undos } = seats[index] as Seat;
    return { device, index, ledger, dice, undos };
  };

  async function restart(index: number, end: (device: Device) => Promise<void>) {
    const { device } = seats[index] as Seat;
    await end(device);
    seats[index] = await open(index, device.clock.off, device.google.account);
  }

  /**
   * Ends a device after it has synced everything, changes its files, and starts it again. Without `change`, its disk is
   * full before it ends, so that only the cloud has what was written last.
   */
  async function changeFiles(index: number, change?: (seat: Seat) => Promise<unknown>) {
    const { device, busy } = seats[index] as Seat;
    // The cloud may have lost the only copy of something, or have another account's notes.
    if (busy || isForgetful || !isOurs(device.google.account)) return;
    isFaulty = false;
    device.releaseAll();
    if (!change && (await pass(device))) {
      await device.flushSaves();
      device.disk.isFull = true;
      for (const deed of ['writes a note', 'rewords a text', 'deletes a note'] as const) {
        device.run(() => act(personAt(index, chance), deed));
      }
    }
    if (await pass(device)) {
      if (change) await device.flushSaves();
      await device.kill();
      await change?.(seats[index] as Seat);
      const seat = await open(index, device.clock.off, device.google.account);
      seats[index] = seat;
      seat.device.releaseAll();
      if (chance.below(2) === 0) await writeOffline(index);
      await seat.device.run((sync) => sync.connect('google'));
      const { state, message } = seat.device.status();
      if (state !== 'idle') throw new Error(`With other files: ${state}, ${message}`);
    }
    device.disk.isFull = false;
    (seats[index] as Seat).device.holdAgain();
    isFaulty = true;
  }

  /** The user writes a note and leaves it, while the device can't sign in to the cloud. */
  async function writeOffline(index: number) {
    const { device } = seats[index] as Seat;
    const { account } = device.google;
    device.google.account = null;
    device.run(() => act(personAt(index, chance), 'writes a note'));
    await device.run((sync) => sync.syncNow());
    device.google.account = account;
  }

  const copyDevice = async (seat: Seat) => {
    rmSync(`${seat.folder} before`, { recursive: true, force: true });
    cpSync(seat.folder, `${seat.folder} before`, { recursive: true });
    seat.backup = await copyFiles(seat.files);
  };

  const putBack = async (seat: Seat) => {
    if (!seat.backup) return;
    rmSync(seat.folder, { recursive: true });
    cpSync(`${seat.folder} before`, seat.folder, { recursive: true });
    seat.files = await copyFiles(seat.backup);
    seat.lastWords.text = null;
  };

  const restore = (index: number, text: string) =>
    restoreOn((seats[index] as Seat).device, text, (before, after) =>
      noteRestored(index, before, after),
    );

  function noteRestored(index: number, before: NoteData, after: NoteData) {
    const blocks = Object.values(after.blocks).filter(({ id }) => !before.blocks[id]);
    const pages = Object.values(after.pages).filter(({ id }) => !before.pages[id]);
    // At the beginning all devices get the same backup. Later, others may have changed the notes in it.
    if (world.time === BEGIN) return;
    for (const { id } of [...blocks, ...pages]) {
      ledger.loosen(id, true);
      ledger.change(id, index);
    }
    ledger.copy(blocks.flatMap(thingsOf));
    for (const { id } of blocks) ledger.move(id);
    const named = { blocks: Object.fromEntries(blocks.map((block) => [block.id, block])) };
    const onPages = { pages: Object.fromEntries(pages.map((page) => [page.id, page])) };
    const lists = blocks.map((block) => `order in ${block.pageId ?? block.dayKey}`);
    ledger.reset([...valuesIn({ ...named, ...onPages }).keys(), ...lists], index);
  }

  const pass = async (device: Device, options = {}) => {
    device.edit(false);
    await device.run((sync) => sync.syncNow({ anew: true, ...options }));
    return device.status().state === 'idle';
  };

  async function reset({ device }: Seat) {
    // Notes in another account's cloud wouldn't be lost, but the ledger wouldn't find them.
    if (!isOurs(device.google.account) || !(await pass(device))) return;
    await device.run(async (sync) => {
      device.notes().resetAll();
      await sync.forgetSyncBase();
      await sync.connect('google');
    });
  }

  /** Deletes everything on all devices, as "Reset everything" does. If that fails, everything is restored. */
  async function resetEverywhere(index: number) {
    const { device } = seats[index] as Seat;
    if (!(await pass(device))) return;
    const before = device.notes();
    const person = personAt(index, chance);
    const removals = Object.values(before.data.blocks).map(
      (block) => [thingsOf(block), removeNote(person, block)] as const,
    );
    for (const page of Object.values(before.data.pages)) {
      removals.push([[page.id], removePage(person, page)]);
    }
    device.set(clearForCloudReset(before.data, before.settings, Date.now()));
    await device.flushSaves();
    if (await pass(device)) return;
    device.set(undoCloudReset(before, device.notes(), Date.now()));
    await device.flushSaves();
    for (const [things, removal] of removals) {
      ledger.restore(things, removal);
      ledger.change(things[0] ?? '', index);
    }
    ledger.reset(valuesIn(before.data).keys(), index);
  }

  /** Syncs all devices in use until they have the same notes, and checks these if it is all devices. */
  async function meet(isLast: boolean) {
    const here = seats.filter(({ awayUntil }) => isLast || awayUntil <= world.time);
    isFaulty = false;
    for (const { device, line } of here) {
      line.isGone = false;
      device.releaseAll();
    }
    for (const { busy } of seats) if (here.some((seat) => seat.busy === busy)) await busy;
    await settle(here.map(({ device }) => device));
    for (const { device } of here) device.holdAgain();
    isFaulty = true;
    const isEverybody = here.length === count;
    ledger.meet(
      here.map((seat) => seats.indexOf(seat)),
      isEverybody,
    );
    if (!isEverybody) return;
    ledger.check(here[0]?.device.notes().data as NoteData);
  }

  async function settle(devices: readonly Device[]) {
    for (const device of devices) {
      device.edit(false);
      const { syncProvider, syncAccount } = device.notes().settings;
      const isConnected = syncProvider && [syncAccount, device.google.account].every(isOurs);
      device.google.account = ACCOUNT;
      if (isConnected) continue;
      await device.run((sync) => sync.connect('google'));
    }
    for (let round = 0; round < 12; round += 1) {
      cloud.requests.length = 0;
      for (const device of devices) {
        passTime(1000);
        await device.run((sync) => sync.syncNow({ startFresh: device.status().ask === true }));
        const { state, message, ask } = device.status();
        // In the first rounds, a sync may still fail that began while the cloud refused requests.
        if (state !== 'idle' && !ask && round > 1) throw new Error(`${state}: ${message}`);
      }
      // A device that finds an empty cloud first asks the user, and fills it in the next round.
      if (devices.some((device) => device.status().ask)) continue;
      if (cloud.requests.join() !== devices.map(() => 'LIST').join()) continue;
      const [first, ...others] = devices.map((device) => device.notes().data);
      for (const other of others) {
        if (!isSame(first, other)) throw new Error(`Devices differ: ${differenceOf(first, other)}`);
      }
      return;
    }
    throw new Error(`No end of ${cloud.requests}`);
  }

  async function happen({ by, does }: Step): Promise<unknown> {
    const seat = seats[by] as Seat;
    const { device } = seat;
    if (does === 'all meet') return meet(false);
    if (does === 'a day passes' || does === 'months pass') {
      // Not during a sync: no request takes that long.
      if (seats.some(({ busy }) => busy)) return;
      if (does === 'a day passes') return passTime(DAY);
      // Tombstones expire after `TOMBSTONE_MS`. Then a device that has never synced may bring back deleted notes.
      const isNew = ({ device }: Seat) => device.notes().settings.syncLastAt === null;
      if (seats.some(isNew)) ledger.forgetDeletions();
      return passTime((30 + chance.below(200)) * DAY);
    }
    if (seat.awayUntil > world.time) return;
    if (does in DEEDS) {
      if (seat.isClosed) return;
      device.run(() => act(personAt(by, chance), does as keyof typeof DEEDS));
      // Save at once. Otherwise a kill could lose half a second of typing, which isn't a fault of sync.
      return device.flushSaves();
    }
    if (does === 'is killed') return restart(by, (device) => device.kill());
    if (does === 'closes the page') {
      if (!seat.isClosed) device.run(() => act(personAt(by, chance), 'adds a row'));
      return restart(by, (device) => device.closePage());
    }
    if (does === 'goes on- or offline') {
      seat.line.isGone = !seat.line.isGone;
      return;
    }
    if (does === 'goes on') {
      for (let left = 1 + chance.below(3); left > 0; left -= 1) {
        device.release();
        await calm();
      }
      return;
    }
    const { syncProvider } = device.notes().settings;
    if (does === 'turns sync on or off') {
      if (seat.isClosed) return;
      return occupy(
        seat,
        device.run((sync) => (syncProvider ? sync.disconnect() : sync.connect('google'))),
      );
    }
    if (seat.busy) return;
    switch (does) {
      case 'syncs':
        if (!syncProvider && chance.below(4) > 0) return;
        if (!syncProvider)
          return occupy(
            seat,
            device.run((sync) => sync.connect('google')),
          );
        return occupy(
          seat,
          device.run((sync) => sync.syncNow()),
        );
      case 'is being written on':
        return device.edit(true);
      case 'is left alone':
        return device.edit(false);
      case 'is backed up': {
        const { data, settings } = device.notes();
        return backups.push(await backupText({ data, exportedAt: Date.now(), settings }));
      }
      case 'gets a backup': {
        const text = chance.pick(backups);
        return text && occupy(seat, restore(by, text), true);
      }
      case 'changes the account':
        device.google.account = device.google.account === ACCOUNT ? OTHER_ACCOUNT : ACCOUNT;
        return occupy(
          seat,
          device.run((sync) => sync.connect('google')),
        );
      case 'is reset':
        if (!isForgetful) return syncProvider && occupy(seat, reset(seat), true);
        return cloud.drive(ACCOUNT).forget(chance.pick(cloud.drive(ACCOUNT).files())?.id ?? '');
      case 'is copied':
        return changeFiles(by, copyDevice);
      case 'is put back':
        return changeFiles(by, putBack);
      case 'has no room':
        return changeFiles(by);
      case 'resets everything':
        return syncProvider && occupy(seat, resetEverywhere(by), true);
      case 'sets its clock':
        device.clock.off = clockOf(chance);
        return;
      case 'goes into a drawer':
        seat.awayUntil = world.time + chance.below(200) * DAY;
        return;
    }
  }

  /** Restores the same backup on all devices before their first sync. */
  async function beginAlike() {
    const writer = await open(count, 0, null);
    const person = {
      device: writer.device,
      index: count,
      ledger,
      dice: chance,
      undos: [],
    };
    for (let notes = 0; notes < 4; notes += 1) {
      writer.device.run(() => act(person, 'writes a note'));
    }
    const { data, settings } = writer.device.notes();
    const text = await backupText({ data, exportedAt: Date.now(), settings });
    await writer.device.kill();
    for (const [index, { device }] of seats.entries()) {
      device.releaseAll();
      await restore(index, text);
      device.holdAgain();
    }
    ledger.meet([...seats.keys(), count], true);
  }

  try {
    for (let index = 0; index < count; index += 1) {
      seats.push(await open(index, clockOf(chance), ACCOUNT));
    }
    if (chance.below(2) === 0) await beginAlike();
    for (const step of steps) {
      chance = dice(step.seed);
      passTime(chance.below(20_000));
      await happen(step);
      await calm();
    }
    chance = dice(seed);
    await meet(true);
    // Add a new device, which downloads all files at once.
    seats.push(await open(count, 0, ACCOUNT));
    isFaulty = false;
    for (const { device } of seats) device.releaseAll();
    await settle(seats.map(({ device }) => device));
  } finally {
    for (const { device } of seats) await device.kill();
    stopTime();
    rmSync(root, { recursive: true, force: true });
  }
}

const isOurs = (account: string | null) => account === ACCOUNT;

/** Some minutes off, and now and then some years. */
const clockOf = ({ below }: Dice) =>
  below(10) === 0 ? (below(6) - 3) * YEAR : (below(10) - 5) * MINUTE;

function differenceOf(ours: unknown, theirs: unknown, path = ''): string {
  const isRecord = (value: unknown): value is Record<string, unknown> =>
    typeof value === 'object' && value !== null;
  if (!isRecord(ours) || !isRecord(theirs)) {
    return `${path} ${JSON.stringify(ours)} ${JSON.stringify(theirs)}`;
  }
  const name = Object.keys({ ...ours, ...theirs }).find((key) => !isSame(ours[key], theirs[key]));
  return differenceOf(ours[name ?? ''], theirs[name ?? ''], `${path}/${name}`);
}
