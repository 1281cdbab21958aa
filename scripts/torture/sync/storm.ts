// Somebody writes on several devices, and everything goes wrong that can.
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { reviveRestored } from '@/model/exchange/tombstone';
import { isSame } from '@/model/isSame';
import { makeBlock } from '@/model/notes/makeBlock';
import type { Block, Segment } from '@/model/records';
import { mergeBackup } from '@/storage/backup/mergeBackup';
import { parseBackup } from '@/storage/backup/parseBackup';
import { backupText } from '@/storage/backup/writeBackup';
import { clearForCloudReset, undoCloudReset } from '@/storage/sync/cloudReset';
import { type Dice, dice } from '../dice.ts';
import { type Cloud, type Fault, openCloud } from './cloud.ts';
import { type Device, startDevice, takeWorldTime, world } from './device.ts';

const DAYS = ['2026-03-02', '2026-03-03'];
const MINUTE = 60_000;
const FAULTS: readonly Fault[] = ['refuses', 'loses its answer', 'does it twice', 'is slow'];

/** Every word that was ever written, and what became of it. */
class Words {
  private count = 0;
  /** By the note it was written in. */
  private readonly noteOf = new Map<string, string>();
  private readonly deletedNotes = new Set<string>();
  private readonly deleted = new Set<string>();
  private readonly clearedNotes = new Set<string>();
  private readonly safe = new Set<string>();
  private readonly copied = new Set<string>();

  write(noteId: string): string {
    this.count += 1;
    const word = `«${this.count}»`;
    this.noteOf.set(word, noteId);
    return word;
  }
  delete(words: readonly string[]) {
    for (const word of words) this.deleted.add(word);
  }
  /** Somebody starts over, everywhere. */
  clear(noteIds: readonly string[]) {
    for (const id of noteIds) this.clearedNotes.add(id);
    this.safe.clear();
  }
  /** That failed, so what was on this device must be everywhere again. */
  putBack(here: readonly string[]) {
    for (const word of here) this.safe.add(word);
  }
  /** With it may go what another device writes into it without having heard. */
  deleteNote(id: string) {
    this.deletedNotes.add(id);
  }
  /** A restore brings a copy beside what differs. */
  copy(words: readonly string[]) {
    for (const word of words) this.copied.add(word);
  }
  check(found: readonly string[], where: string) {
    const times = new Map<string, number>();
    for (const word of found) times.set(word, (times.get(word) ?? 0) + 1);
    const lost = [...this.noteOf].filter(
      ([word, note]) =>
        !times.has(word) &&
        !this.deleted.has(word) &&
        !this.deletedNotes.has(note) &&
        (this.safe.has(word) || !this.clearedNotes.has(note)),
    );
    if (lost.length > 0) throw new Error(`${where} lost ${lost.join(' and ')}`);
    const doubled = [...times].filter(([word, count]) => count > 1 && !this.copied.has(word));
    if (doubled.length > 0) throw new Error(`${where} doubled ${doubled.join(' and ')}`);
  }
}

const wordsIn = (value: unknown): string[] => JSON.stringify(value).match(/«\d+»/g) ?? [];

const wordsOn = (device: Device): string[] =>
  Object.values(device.notes().data.blocks).flatMap(({ segments }) => wordsIn(segments));

const rowOf = (word: string) => ({ id: `row${word.slice(1, -1)}`, text: word, done: false });

/** One thing that a user does with the notes. */
function write(device: Device, words: Words, { below, pick, random }: Dice): unknown {
  const notes = device.notes();
  const blocks = Object.values(notes.data.blocks);
  const block = pick(blocks);
  const kind = below(100);
  if (!block || kind < 25) {
    const list = random() < 0.5;
    const made = makeBlock(list ? 'checklist' : 'text', pick(DAYS) as string);
    const word = words.write(made.id);
    const segments = list
      ? [{ id: `${made.id}s`, type: 'checklist', items: [rowOf(word)] }]
      : [{ id: `${made.id}s`, type: 'text', text: word }];
    return notes.addBlock({ ...made, segments } as Block, below(3));
  }
  if (kind < 75) return edit(device, block, words, { below, pick, random });
  if (kind < 80) {
    words.deleteNote(block.id);
    const snapshot = notes.deleteBlock(block.id);
    return snapshot && random() < 0.4 && notes.restoreBlock(snapshot);
  }
  if (kind < 86) return notes.moveToDay(block.id, pick(DAYS) as string);
  if (kind < 90) return notes.togglePinned(block.id);
  if (kind < 94) return notes.moveBlock(pick(DAYS) as string, below(5), below(5));
  const page = pick(Object.values(notes.data.pages));
  if (!page || kind < 96) return notes.createPage('A page');
  if (kind < 99) return notes.moveNoteToPage(block.id, { pageId: page.id });
  for (const id of page.blockIds) words.deleteNote(id);
  return notes.deletePage(page.id);
}

function edit(device: Device, block: Block, words: Words, { below, pick }: Dice): void {
  device.notes().setSegments(block.id, (segments) =>
    segments.map((segment): Segment => {
      if (segment.type === 'text') {
        words.delete(wordsIn(segment.text));
        return { ...segment, text: words.write(block.id) };
      }
      if (segment.type !== 'checklist') return segment;
      const { items } = segment;
      const chosen = pick(items);
      if (chosen && below(4) === 0) {
        words.delete(wordsIn(chosen.text));
        return { ...segment, items: items.filter((item) => item !== chosen) };
      }
      if (chosen && below(4) === 0) {
        const done = !chosen.done;
        return {
          ...segment,
          items: items.map((item) => (item === chosen ? { ...item, done } : item)),
        };
      }
      const word = words.write(block.id);
      const at = below(items.length + 1);
      const added = rowOf(word);
      return { ...segment, items: [...items.slice(0, at), added, ...items.slice(at)] };
    }),
  );
}

/** Brings back what a backup of some time ago holds. */
function restore(device: Device, text: string, words: Words): void {
  const notes = device.notes();
  const backup = parseBackup(text);
  const { data } = mergeBackup(notes.data, backup);
  const known = new Set(backup.blocks.map(({ id }) => id));
  const copies = Object.values(data.blocks).filter(
    ({ id }) => !known.has(id) && !notes.data.blocks[id],
  );
  words.copy(wordsIn(copies));
  notes.importBackup(
    reviveRestored(notes.data, data, notes.settings.syncTombstones, Date.now()),
    backup.settings,
  );
}

export type Storm = { readonly seed: number; readonly actions: number; readonly devices?: number };

/** Fails unless every device has every word in the end. */
export async function storm({ seed, actions, devices: count = 3 }: Storm): Promise<void> {
  const chance = dice(seed);
  const { below, random, pick } = chance;
  const folder = mkdtempSync(join(tmpdir(), 'vellumary-storm-'));
  const stopTime = takeWorldTime(random);
  const cloud = await openCloud(() => world.time);
  const words = new Words();
  const offset = () => below(10 * MINUTE) - 5 * MINUTE;
  const backups: string[] = [];
  const devices: Device[] = [];
  const busy = new Map<Device, Promise<unknown>>();
  // What only a cloud held is gone once that forgets it, so nobody resets a device there.
  const isForgetful = seed % 3 === 0;

  cloud.misbehave(() => (random() < 0.2 ? (pick(FAULTS) ?? null) : null));
  const occupy = (device: Device, work: Promise<unknown>) => {
    const done = Promise.all([busy.get(device), work]).finally(
      () => busy.get(device) === done && busy.delete(device),
    );
    busy.set(device, done);
  };

  /** Ends when every device has done what it could, and waits for the cloud at most. */
  async function calm() {
    while ([...busy.keys()].some((device) => !device.isWaiting())) {
      await new Promise((resolve) => setImmediate(resolve));
    }
  }

  async function restart(index: number) {
    const device = devices[index] as Device;
    busy.delete(device);
    resetting.delete(device);
    await device.kill();
    const [before, { blocks }] = [wordsOn(device), device.notes().data];
    const next = await startDevice(device.folder, cloud, device.clock.off);
    // Half a second of typing may be gone, and with it what was deleted meanwhile comes back.
    const after = new Set(wordsOn(next));
    words.delete(before.filter((word) => !after.has(word)));
    // A note that was emptied goes at the next start, as if it had been deleted.
    for (const id of Object.keys(blocks)) if (!next.notes().data.blocks[id]) words.deleteNote(id);
    devices[index] = next;
  }

  async function reset(device: Device) {
    device.edit(false);
    await device.run((sync) => sync.syncNow({ anew: true }));
    if (device.status().state !== 'idle') return;
    await device.run(async (sync) => {
      device.notes().resetAll();
      await sync.forgetSyncBase();
      await sync.connect('google');
    });
  }

  /** Everything shall go, everywhere. Where that fails, it is all put back. */
  async function resetEverywhere(device: Device) {
    device.edit(false);
    await device.run((sync) => sync.syncNow({ anew: true }));
    if (device.status().state !== 'idle') return;
    const before = device.notes();
    const ids = Object.keys(before.data.blocks);
    words.clear(ids);
    device.set(clearForCloudReset(before.data, before.settings, Date.now()));
    await device.run((sync) => sync.syncNow({ anew: true }));
    if (device.status().state === 'idle') return;
    device.set(undoCloudReset(before, device.notes(), Date.now()));
    words.putBack(wordsIn(before.data.blocks));
  }

  /** Turns syncing on or off, in the midst of a pass at times. */
  function switchSync(device: Device) {
    const isOn = device.notes().settings.syncProvider !== null;
    occupy(
      device,
      device.run((sync) => (isOn ? sync.disconnect() : sync.connect('google'))),
    );
  }

  async function backUp({ notes }: Device) {
    const { data, settings } = notes();
    backups.push(await backupText({ data, exportedAt: Date.now(), settings }));
  }

  /** Everybody begins with the notes of one device, and no sync has heard of them. */
  async function beginAlike([first, ...others]: readonly Device[]) {
    if (!first) return;
    for (let count = 0; count < 5; count += 1) first.run(() => write(first, words, chance));
    await first.run(() => backUp(first));
    for (const device of others) device.run(() => restore(device, backups[0] ?? '', words));
  }

  async function act(index: number) {
    const device = devices[index] as Device;
    const kind = below(1000);
    if (kind < 4) return restart(index);
    if (device.isWaiting() && kind < 500) return device.release();
    if (busy.has(device)) {
      if (resetting.has(device)) return;
      if (kind < 800) device.run(() => write(device, words, chance));
      else if (kind >= 978 && kind < 984) switchSync(device);
      return;
    }
    if (kind < 760) return device.run(() => write(device, words, chance));
    if (kind < 960) {
      const isOn = device.notes().settings.syncProvider !== null;
      if (!isOn) return below(5) === 0 && switchSync(device);
      return occupy(
        device,
        device.run((sync) => sync.syncNow()),
      );
    }
    if (kind < 970) return device.flushSaves();
    if (kind < 975) return backUp(device);
    if (kind < 978) {
      const text = pick(backups);
      if (text) device.run(() => restore(device, text, words));
      return;
    }
    if (kind < 984) return switchSync(device);
    if (kind < 988) {
      if (isForgetful) return cloud.forget(pick(cloud.files())?.id ?? '');
      resetting.add(device);
      return occupy(
        device,
        reset(device).finally(() => resetting.delete(device)),
      );
    }
    if (kind < 989) {
      resetting.add(device);
      return occupy(
        device,
        device.run(() => resetEverywhere(device)).finally(() => resetting.delete(device)),
      );
    }
    device.edit(random() < 0.3);
    // Before its first sync, only the time tells a device what it changed in a backup of another.
    if (device.notes().settings.syncLastAt !== null) device.clock.off = offset();
  }
  const resetting = new Set<Device>();

  try {
    for (let index = 0; index < count; index += 1) {
      const device = await startDevice(join(folder, String(index)), cloud, offset());
      devices.push(device);
    }
    if (random() < 0.5) await beginAlike(devices);
    for (let done = 0; done < actions; done += 1) {
      world.time += below(20_000);
      await act(below(count));
      await calm();
    }
    for (const device of devices) device.releaseAll();
    await Promise.all(busy.values());
    cloud.misbehave(() => null);
    await settle(devices, cloud);
    for (const [index, device] of devices.entries()) {
      words.check(wordsOn(device), `Device ${index}`);
    }
  } catch (error) {
    throw new Error(`Storm ${seed} of ${actions} actions: ${(error as Error).message}`, {
      cause: error,
    });
  } finally {
    for (const device of devices) await device.kill();
    cloud.close();
    stopTime();
    rmSync(folder, { recursive: true, force: true });
  }
}

function firstDifference(ours: unknown, theirs: unknown, path = ''): string {
  const isRecord = (value: unknown): value is Record<string, unknown> =>
    typeof value === 'object' && value !== null;
  if (!isRecord(ours) || !isRecord(theirs)) {
    return `${path} ${JSON.stringify(ours)} ${JSON.stringify(theirs)}`;
  }
  const name = Object.keys({ ...ours, ...theirs }).find((key) => !isSame(ours[key], theirs[key]));
  return firstDifference(ours[name ?? ''], theirs[name ?? ''], `${path}/${name}`);
}

/** Everybody is online and rests. Soon nobody has anything to say any more. */
async function settle(devices: readonly Device[], cloud: Cloud): Promise<void> {
  for (const device of devices) {
    device.edit(false);
    if (device.notes().settings.syncProvider === null) {
      await device.run((sync) => sync.connect('google'));
    }
  }
  for (let round = 0; round < 12; round += 1) {
    cloud.requests.length = 0;
    for (const device of devices) {
      world.time += 1000;
      await device.run((sync) => sync.syncNow({ startFresh: device.status().ask === true }));
      const { state, message } = device.status();
      if (state !== 'idle' && !device.status().ask) throw new Error(`${state}: ${message}`);
    }
    // Whoever found an empty cloud has only asked so far, and fills it in the next round.
    if (devices.some((device) => device.status().ask)) continue;
    if (cloud.requests.join() !== devices.map(() => 'LIST').join()) continue;
    const [first, ...others] = devices.map((device) => device.notes().data);
    for (const other of others) {
      if (!isSame(first, other))
        throw new Error(`Devices differ: ${firstDifference(first, other)}`);
    }
    return;
  }
  throw new Error(`No end of ${cloud.requests}`);
}
