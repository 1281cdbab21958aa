// A storm: a random test in which several people share notes, each with one or two devices, while requests fail and
// devices are killed. Sync and sharing run as in the application. But the network and the clock are simulated, so that
// a storm is the same each time.
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { isSame } from '@/model/isSame';
import type { Block, NoteData, Page } from '@/model/records';
import { shareAccess } from '@/sharing/shareAccess';
import { docFor, docHash, notesIn, wordsOf } from '@/sharing/shareDoc';
import { sharedList } from '@/sharing/sharedItems';
import { backupText } from '@/testing/backupText';
import { type Cloud, createCloud } from '@/testing/cloud';
import { dice } from '../dice.ts';
import { memoryFiles } from '../sync/memoryFiles.ts';
import { restoreOn } from '../sync/restoreOn.ts';
import { runShortest } from '../sync/shorten.ts';
import { BEGIN, passTime, takeWorldTime, world } from '../sync/world.ts';
import { edit, type Writer, writeNote } from './edits.ts';
import { type Network, openNetwork } from './network.ts';
import { type Sharer, startSharer } from './sharer.ts';

const MINUTE = 60_000;
/** The simulated time passes in steps of this, so that the devices work in turns. */
const MOMENT = 50;
const LONGEST_WORK = 10 * MINUTE;
/** The people, with their number of devices. */
const PEOPLE: Readonly<Record<string, number>> = {
  'anna@example.com': 2,
  'bo@example.com': 1,
  'cy@example.com': 1,
  'di@example.com': 2,
};

/** What happens on a device, each with its probability in percent. */
const DEEDS = {
  edits: 45,
  'writes a note': 5,
  deletes: 2,
  shares: 6,
  accepts: 8,
  parts: 2,
  'meets others': 16,
  syncs: 4,
  'goes on- or offline': 3,
  'opens or leaves a note': 3,
  saves: 2,
  'backs up': 1,
  restores: 1,
  'is restarted': 2,
} as const;
const WEIGHTS = Object.entries(DEEDS) as [keyof typeof DEEDS, number][];

const wordsIn = (value: unknown): string[] => JSON.stringify(value)?.match(/«\d+»/g) ?? [];

/** One event on a device. The seed determines which. */
type Step = { readonly by: number; readonly seed: number };

/** Starting the server takes longer than a storm, so all storms share it. */
let network: Promise<Network> | undefined;
/** The stored sign-in of each device, from the first storm on. */
const signedIn = new Map<string, ReadonlyMap<string, string>>();

export async function stormOfPeople(seed: number, length: number): Promise<void> {
  const { below } = dice(seed);
  const count = Object.values(PEOPLE).reduce((sum, devices) => sum + devices, 0);
  const steps = Array.from({ length }, () => ({ by: below(count), seed: below(1e6) }));
  await runShortest(`Storm ${seed} of ${length} steps`, steps, (some, tell) =>
    runStorm(seed, some, tell),
  );
}

/** Runs the steps, and calls `tell` with each event. Rejects unless all devices have every word once in the end. */
async function runStorm(
  seed: number,
  steps: readonly Step[],
  tell: (line: string) => void,
): Promise<void> {
  let chance = dice(seed);
  /** Random numbers for the network and the application, separate so that leaving out a step changes little else. */
  let fate = dice(seed);
  const random = () => fate.random();
  const below = (end: number) => chance.below(end);
  const pick = <T>(list: readonly T[]) => chance.pick(list);
  const folder = mkdtempSync(join(tmpdir(), 'vellumary-people-'));
  const stopTime = takeWorldTime(random);
  const { fetch } = globalThis;
  network ??= openNetwork();
  const { ask, begin, isBusy } = await network;
  globalThis.fetch = ask;
  const clouds = new Map<string, Cloud>();
  const devices: Sharer[] = [];
  const places: Parameters<typeof startSharer>[0][] = [];
  /** Every word that was ever written, and by whom. */
  const words = new Map<string, string>();
  const backups = new Map<string, string>();
  const removed = new Set<string>();
  /** The unfinished work of each device. It never ends after the device was killed. */
  const busy = new Map<Sharer, Promise<unknown>>();

  const occupy = (device: Sharer, work: Promise<unknown>) =>
    void busy.set(device, Promise.all([busy.get(device), work.catch(() => {})]));

  const say = (index: number, what: string) =>
    tell(`${((world.time - BEGIN) / 1000).toFixed(1)} s, device ${index}: ${what}`);

  /** Logs all changes of a device's notes. */
  function follow(device: Sharer, index: number) {
    device.store.subscribe(({ data }, before) => {
      const changes = changesIn(before.data, data);
      if (changes) say(index, `  ${changes}`);
    });
  }

  /** Resolves when all work is waiting for a timer. */
  async function calm() {
    do await new Promise((resolve) => setImmediate(resolve));
    while (isBusy());
  }
  async function pass(ms: number) {
    for (let left = ms; left > 0; left -= MOMENT) {
      passTime(Math.min(left, MOMENT));
      await calm();
    }
  }
  /** Moves the clock until the work is done. */
  async function finish<T>(work: Promise<T>): Promise<T> {
    let isDone = false;
    const end = () => {
      isDone = true;
    };
    work.then(end, end);
    await calm();
    for (let waited = 0; !isDone; waited += MOMENT) {
      if (waited > LONGEST_WORK) throw new Error('It never ends');
      await pass(MOMENT);
    }
    return work;
  }

  function newWord({ email }: Sharer): string {
    const word = `«${words.size + 1}»`;
    words.set(word, email);
    return word;
  }
  const remove = (value: unknown) => {
    for (const word of wordsIn(value)) removed.add(word);
  };
  const writerOn = (device: Sharer): Writer => ({
    device,
    dice: chance,
    newWord: () => newWord(device),
    remove,
  });

  function deleteSomething(device: Sharer) {
    const { data, deleteBlock, deletePage } = device.notes();
    const page = pick(Object.values(data.pages));
    const isPage = page && below(6) === 0;
    const gone = isPage ? page.blockIds : [pick(Object.keys(data.blocks)) ?? ''];
    // What they wrote on their other device before may go as well, if that has just begun to share the page.
    const theirs = devices.filter(({ email }) => email === device.email);
    for (const id of gone) for (const { notes } of theirs) remove(notes().data.blocks[id]);
    if (isPage) deletePage(page.id);
    else if (gone[0]) deleteBlock(gone[0]);
  }

  async function shareSomething({ notes, shareWith, email }: Sharer) {
    const { blocks, pages } = notes().data;
    const isOwn = ({ shared }: Block | Page) => !shared || shared.mine;
    // Only the whole page can be shared, not a note on it.
    const ownNotes = Object.values(blocks).filter(({ pageId }) => !pageId);
    const item = pick([...ownNotes, ...Object.values(pages)].filter(isOwn));
    const other = pick(Object.keys(PEOPLE).filter((one) => one !== email));
    if (!item || !other) return;
    const kind = 'blockIds' in item ? 'page' : 'note';
    await shareWith({ kind, localId: item.id }, [other], below(4) === 0 ? 'view' : 'edit');
  }

  async function accept({ client, userId, loadInvites, acceptInvite, sharing }: Sharer) {
    if (below(3) === 0) await client.from('blocks').delete().eq('blocker', userId);
    await loadInvites();
    const invite = pick(sharing().invites);
    if (invite) await acceptInvite(invite);
  }

  /** Ends or leaves a share, blocks its owner, or changes or removes a member. */
  async function part(device: Sharer) {
    const entry = pick(sharedList(device.notes().data));
    if (!entry) return;
    const { info } = entry;
    const way = below(3);
    if (way === 0) return device.stopSharing(entry);
    if (!info.mine) return device.blockSharer(entry);
    const email = pick(Object.keys(PEOPLE)) ?? '';
    if (way === 1) return device.removeMember(entry, email);
    return device.setMemberRole(entry, email, below(2) === 0 ? 'edit' : 'view');
  }

  async function backUp({ notes, email }: Sharer) {
    const { data, settings } = notes();
    backups.set(email, await backupText({ data, settings, exportedAt: Date.now() }));
  }

  /** Restores a backup: deleted notes return, and notes changed since are added as copies. */
  async function restore(device: Sharer) {
    const text = backups.get(device.email);
    if (text) await restoreOn(device, text);
  }

  async function restart(index: number) {
    const device = devices[index] as Sharer;
    const place = places[index] as (typeof places)[number];
    await device.end();
    const before = device.notes().data;
    const next = await startSharer({ ...place, off: device.clock.off });
    // Half a second of typing may be lost.
    const after = new Set(wordsIn(next.notes().data));
    for (const word of wordsIn(before)) if (!after.has(word)) removed.add(word);
    devices[index] = next;
    follow(next, index);
  }

  async function act(index: number): Promise<void> {
    const device = devices[index] as Sharer;
    const does = chance.pickWeighted(WEIGHTS) ?? 'edits';
    say(index, `${device.email} ${does}`);
    const run = <T>(work: (device: Sharer) => T): T => device.run(() => work(device));
    const begin = (work: (device: Sharer) => Promise<unknown>) => occupy(device, run(work));
    if (does === 'edits') run(() => edit(writerOn(device)));
    else if (does === 'writes a note') run(() => writeNote(writerOn(device)));
    else if (does === 'deletes') run(deleteSomething);
    else if (does === 'shares') begin(shareSomething);
    else if (does === 'accepts') begin(accept);
    else if (does === 'parts') begin(part);
    else if (does === 'meets others') begin(() => device.refreshAll());
    else if (does === 'syncs') begin(({ run }) => run((sync) => sync.syncNow()));
    else if (does === 'goes on- or offline') device.line.isGone = !device.line.isGone;
    else if (does === 'opens or leaves a note') {
      const written = below(2) === 0 ? pick(Object.keys(device.notes().data.blocks)) : undefined;
      device.write(written ?? null);
    } else if (does === 'saves') await finish(device.flushSaves());
    else if (does === 'backs up') await backUp(device);
    else if (does === 'restores') begin(restore);
    else await restart(index);
  }

  try {
    await begin(random);
    for (const [email, count] of Object.entries(PEOPLE)) {
      const cloud = createCloud(() => world.time);
      clouds.set(email, cloud);
      for (let number = 0; number < count; number += 1) {
        const name = `${email}${number}`;
        const place = {
          email,
          network: await network,
          files: memoryFiles(),
          kept: new Map(signedIn.get(name)),
          folder: join(folder, name),
          cloud,
          off: below(4 * MINUTE) - 2 * MINUTE,
        };
        places.push(place);
        const device = await startSharer(place);
        signedIn.set(name, new Map(place.kept));
        devices.push(device);
        follow(device, places.length - 1);
        await finish(device.run((sync) => sync.connect('google')));
      }
    }
    for (const { by, seed } of steps) {
      chance = dice(seed);
      fate = dice(seed + 1);
      await pass(below(4) === 0 ? below(10_000) : below(300));
      await act(by);
    }
    chance = dice(seed);
    await finish(Promise.all(devices.map((device) => busy.get(device))));
    await settle(devices, [...clouds.values()], pass, finish, seed % 2 === 0);
    check();
  } finally {
    for (const device of devices) await device.end();
    stopTime();
    globalThis.fetch = fetch;
    rmSync(folder, { recursive: true, force: true });
  }

  function check() {
    const by = new Map<string, Set<string>>();
    for (const device of devices) {
      const here = new Set(wordsIn(device.notes().data));
      for (const word of here) by.set(word, (by.get(word) ?? new Set()).add(device.email));
    }
    const lost = [...words].filter(
      ([word, writer]) => !removed.has(word) && !by.get(word)?.has(writer),
    );
    for (const { notes, email } of devices) {
      for (const { id, segments } of Object.values(notes().data.blocks)) {
        const all = wordsIn(segments);
        const doubled = all.filter((word, at) => all.indexOf(word) < at);
        if (doubled.length > 0) throw new Error(`${email} has ${doubled} twice in ${id}`);
      }
    }
    if (lost.length > 0) throw new Error(`Lost ${JSON.stringify(lost)}`);
  }
}

/**
 * After this many passes, nothing may change any more. In the first, all devices upload their changes. In the second,
 * the others get these, and what they merge with them must return the same way.
 */
const MOST_PASSES = 8;

/**
 * Syncs all devices, one after the other or at once, until another pass changes nothing on any device, on the server or
 * in a cloud. Stopping as soon as all devices agree would miss changes that are sent back and forth for ever.
 */
async function settle(
  devices: readonly Sharer[],
  clouds: readonly Cloud[],
  pass: (ms: number) => Promise<void>,
  finish: <T>(work: Promise<T>) => Promise<T>,
  areAtOnce: boolean,
): Promise<void> {
  for (const device of devices) {
    device.write(null);
    Object.assign(device.line, { isGone: false, isBad: false });
    // A device that was killed soon after its first start may not have saved that sync is on.
    if (device.notes().settings.syncProvider) continue;
    await finish(device.run((sync) => sync.connect('google')));
  }
  const open = async (device: Sharer) => {
    await device.run(() => device.refreshAll());
    await device.run((sync) => sync.syncNow());
    await device.run(() => device.refreshAll());
  };
  let problem = '';
  for (let passes = 0; passes < MOST_PASSES; passes += 1) {
    await pass(MINUTE);
    const before = devices.map(({ notes }) => notes().data);
    for (const { requests } of clouds) requests.length = 0;
    if (areAtOnce) await finish(Promise.all(devices.map(open)));
    else for (const device of devices) await finish(open(device));
    const changed = devices.filter(({ notes }, at) => notes().data !== before[at]);
    const requests = clouds.flatMap((cloud) => cloud.requests.filter((kind) => kind !== 'LIST'));
    const restless = [...changed.map(({ email }) => email), ...requests];
    problem = firstDifference(devices) || (restless.length > 0 ? `No rest: ${restless}` : '');
    if (!problem) return;
  }
  throw new Error(problem);
}

function firstDifference(devices: readonly Sharer[]): string {
  const seen = new Map<string, { readonly said: unknown; readonly who: string }>();
  const compare = (what: string, said: unknown, who: string): string => {
    const first = seen.get(what) ?? { said, who };
    seen.set(what, first);
    if (isSame(first.said, said)) return '';
    return `${first.who} and ${who} differ in ${what}: ${JSON.stringify([first.said, said])}`;
  };
  for (const { notes, email } of devices) {
    const { data } = notes();
    const ownNotes = Object.entries(data.blocks).toSorted(([a], [b]) => (a < b ? -1 : 1));
    const all = ownNotes.map(([, note]) => wordsOf(note));
    const ownProblem = compare(`the notes of ${email}`, all, email);
    if (ownProblem) return ownProblem;
    for (const entry of sharedList(data)) {
      const { info } = entry;
      const doc = docFor(data, entry);
      // A member whose role changed to "view" keeps their unsent changes on their devices.
      if (!doc || (shareAccess(info) === 'read' && docHash(doc) !== info.sent)) continue;
      const page = doc.kind === 'page' ? doc.page : undefined;
      const said = [page?.title, page?.subtitle, page?.emoji, ...notesIn(doc).map(wordsOf)];
      const problem = compare(`share ${info.id}`, said, `${email} (${info.role})`);
      if (problem) return problem;
    }
  }
  return '';
}

/** The words of all notes that changed, as they are now. Ticked ones are followed by ✓. */
function changesIn(before: NoteData, { blocks }: NoteData): string {
  const gone = Object.keys(before.blocks).filter((id) => !blocks[id]);
  const changed = Object.values(blocks).filter(
    ({ id, segments }) => segments !== before.blocks[id]?.segments,
  );
  const texts = changed.map(({ id, segments }) => {
    const words = JSON.stringify(segments).match(/«\d+»(","done":true)?/g) ?? [];
    return `${id.slice(-4)} says ${words.join(' ').replaceAll('","done":true', '✓')}`;
  });
  return [...texts, ...gone.map((id) => `${id.slice(-4)} is gone`)].join(', ');
}
