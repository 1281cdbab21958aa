// Several people write on several devices, and everything goes wrong that can.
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

/** One device with all that the world knows of it. */
type Seat = {
  device: Device;
  readonly folder: string;
  files: Files;
  /** What its files were at an earlier time, beside a copy of its folder. */
  backup: Files | null;
  busy: Promise<unknown> | null;
  /** Nobody writes while notes are restored or reset. */
  isClosed: boolean;
  undos: Undo[];
  /** Its owner is away until then, and it lies in a drawer. */
  awayUntil: number;
};

/** What happens besides what people do with notes, each with how often it does. */
const EVENTS = {
  syncs: 45,
  'goes on': 160,
  'is killed': 4,
  'is being written on': 3,
  'is left alone': 6,
  'is backed up': 2,
  'gets a backup': 2,
  'turns sync on or off': 3,
  'changes the account': 1,
  'is reset': 1,
  'is copied': 1,
  'is put back': 1,
  'resets everything': 0.3,
  'sets its clock': 2,
  'goes into a drawer': 0.5,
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
const ALL = WEIGHTS.reduce((sum, [, weight]) => sum + weight, 0);

function planStorm(seed: number, length: number): Storm {
  const { below, random } = dice(seed);
  const devices = 2 + below(4);
  const choose = () => {
    let left = random() * ALL;
    return (WEIGHTS.find(([, weight]) => {
      left -= weight;
      return left < 0;
    }) ?? ['syncs'])[0] as Step['does'];
  };
  const steps = Array.from({ length }, () => ({
    by: below(devices),
    does: choose(),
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

/** Fails unless everything is on every device in the end, as its people left it. */
async function runStorm({ seed, devices: count, steps }: Storm): Promise<void> {
  let chance = dice(seed);
  const root = mkdtempSync(join(tmpdir(), 'vellumary-storm-'));
  const stopTime = takeWorldTime(() => chance.random());
  const cloud = createCloud(() => world.time);
  const ledger = createLedger();
  const backups: string[] = [];
  const seats: Seat[] = [];
  // What only the cloud held is gone once that forgets it, so nobody resets a device there.
  const isForgetful = seed % 3 === 0;
  let isFaulty = true;
  cloud.misbehave(() =>
    isFaulty && chance.below(12) === 0 ? (chance.pick(FAULTS) ?? null) : null,
  );

  async function open(index: number, off: number, account: string | null): Promise<Seat> {
    const before = seats[index];
    const folder = before?.folder ?? join(root, String(index));
    const files = before?.files ?? memoryFiles();
    const device = await startDevice({ folder, files, cloud, off, account });
    const { awayUntil = 0, backup = null } = before ?? {};
    return { device, folder, files, backup, busy: null, isClosed: false, undos: [], awayUntil };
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

  /** Ends when every device has done what it could, and waits for its turn at most. */
  async function calm() {
    while (seats.some(({ busy, device }) => busy && !device.isWaiting())) {
      await new Promise((resolve) => setImmediate(resolve));
    }
  }

  const personAt = (index: number, dice: Dice): Person => {
    const { device, undos } = seats[index] as Seat;
    return { device, index, ledger, dice, undos };
  };

  async function kill(index: number) {
    const { device } = seats[index] as Seat;
    await device.kill();
    seats[index] = await open(index, device.clock.off, device.google.account);
  }

  /** Ends the device once all that it has is in the cloud, changes its files, and lets it sync again. */
  async function changeFiles(index: number, change: (seat: Seat) => Promise<unknown>) {
    const { device, busy } = seats[index] as Seat;
    // What only the cloud held may be gone, and another account has other notes.
    if (busy || isForgetful || !isOurs(device.google.account)) return;
    isFaulty = false;
    device.releaseAll();
    if (await pass(device)) {
      await device.flushSaves();
      await device.kill();
      await change(seats[index] as Seat);
      const seat = await open(index, device.clock.off, device.google.account);
      seats[index] = seat;
      seat.device.releaseAll();
      await seat.device.run((sync) => sync.connect('google'));
      const { state, message } = seat.device.status();
      if (state !== 'idle') throw new Error(`With other files: ${state}, ${message}`);
    }
    (seats[index] as Seat).device.holdAgain();
    isFaulty = true;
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
  };

  const restore = (index: number, text: string) =>
    restoreOn((seats[index] as Seat).device, text, (before, after) =>
      noteRestored(index, before, after),
    );

  function noteRestored(index: number, before: NoteData, after: NoteData) {
    const blocks = Object.values(after.blocks).filter(({ id }) => !before.blocks[id]);
    const pages = Object.values(after.pages).filter(({ id }) => !before.pages[id]);
    // A device without notes gets them as some other left them.
    // At the beginning everybody gets the same. Later, others have changed what a backup has.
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
    // What only the cloud of another account holds is not lost, but nobody looks for it there.
    if (!isOurs(device.google.account) || !(await pass(device))) return;
    await device.run(async (sync) => {
      device.notes().resetAll();
      await sync.forgetSyncBase();
      await sync.connect('google');
    });
  }

  /** Everything shall go, everywhere. Where that fails, it is all put back. */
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

  /** Those who are here rest until nobody has anything to say any more. */
  async function meet(isLast: boolean) {
    const here = seats.filter(({ awayUntil }) => isLast || awayUntil <= world.time);
    isFaulty = false;
    for (const { device } of here) device.releaseAll();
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
        // At first a pass may end that began while the cloud refused everything.
        if (state !== 'idle' && !ask && round > 1) throw new Error(`${state}: ${message}`);
      }
      // Whoever found an empty cloud has only asked so far, and fills it in the next round.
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
    if (does === 'months pass') {
      // No request lasts for so long.
      if (seats.some(({ busy }) => busy)) return;
      // Who has never synced may bring back what others deleted so long ago.
      const isNew = ({ device }: Seat) => device.notes().settings.syncLastAt === null;
      if (seats.some(isNew)) ledger.forgetDeletions();
      return passTime((30 + chance.below(200)) * DAY);
    }
    if (seat.awayUntil > world.time) return;
    if (does in DEEDS) {
      if (seat.isClosed) return;
      device.run(() => act(personAt(by, chance), does as keyof typeof DEEDS));
      // Half a second of typing may be lost, which is no matter of syncing.
      return device.flushSaves();
    }
    if (does === 'is killed') return kill(by);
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

  /** Everybody begins with the same backup, and no sync has heard of it. */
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
    // A new device reads all files at once.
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
