import type { RealtimeChannel } from '@supabase/supabase-js';
import { createQueue } from '@/model/createQueue';
import { isPlainRecord, isText } from '@/model/exchange/checkValues';
import type { Millis, PhotoSegment, ShareInfo } from '@/model/records';
import { after, uptime } from '@/platform/clock';
import type { Permit } from '@/platform/permit';
import type { PhotoFiles } from '@/platform/photos/types';
import { askName } from '@/sharing/askLine';
import {
  assemble,
  chunk,
  looksJpeg,
  type PhotoPart,
  photosAskedFor,
  validPart,
} from '@/sharing/photoParts';
import { mayChangeNote } from '@/sharing/shareAccess';
import { boundElsewhere, relayShares } from '@/sharing/sharedItems';
import type { ShareClient, ShareDevice } from '../shareDevice';

/** How long to wait for the channel: a phone on a slow network needs some seconds. */
const JOIN_MS: Millis = 5000;
/** How long to wait for the first receipt. */
const RECEIPT_MS: Millis = 7000;
/**
 * How long to wait for the other members after the first receipt. A member who gets the photo later removes their own
 * request from the note.
 */
const OTHERS_MS: Millis = 1000;
/** A photo is given up when its next part takes longer than this. */
const STALL_MS: Millis = 15_000;
/** How many photos can arrive at the same time. */
const MOST_AT_ONCE = 3;
/**
 * How many photos a device takes until the application ends. Requests are part of the shared note, where other members
 * can add some in the user's name. So without a limit they could fill the device.
 */
const MOST_PHOTOS = 100;

type Arriving = { readonly parts: Map<number, string>; readonly total: number; at: Millis };

/**
 * The name of the channel on which the members of a share send each other photos. The server changes it when a member is
 * removed, since that person may stay connected to the old one for an hour. Null without a response.
 */
async function channelName(server: ShareClient, shareId: string): Promise<string | null> {
  const asked = server.from('shared_items').select('line').eq('id', shareId).maybeSingle();
  const { data, error }: { data: unknown; error: unknown } = await asked;
  if (error) return null;
  return `photo:${isPlainRecord(data) && isText(data.line) ? data.line : shareId}`;
}

/** The open channel of a share. */
type PhotoChannel = {
  /** The names of the other members when it was opened. */
  readonly members: string;
  readonly joined: Promise<RealtimeChannel>;
  /** Called with the receipt of each member who has received a photo. */
  readonly listeners: Set<(receipt: unknown) => void>;
  readonly close: () => Promise<unknown>;
};

export type PhotoPlace = {
  readonly files: Pick<PhotoFiles, 'photoExists' | 'photoBase64' | 'writePhotoBase64'>;
  /** Called when the file of a photo has arrived. */
  readonly arrived: () => void;
  /** Lets the user send a photo with another application. Rejects if that isn't possible. */
  readonly handOver: (
    file: string,
    content: string,
    title: string,
    permit: Permit,
  ) => Promise<void>;
};

/**
 * Sends photos of shared notes from one member's device to another's while both are online. The server only relays them
 * and stores none.
 */
export function createPhotoRelay(device: ShareDevice, { files, arrived, handOver }: PhotoPlace) {
  const { notes, share, client, reach, showToast } = device;
  const enqueue = createQueue();
  /** By share id. A channel can't be opened twice, so the same one sends and receives. */
  const channels = new Map<string, PhotoChannel>();
  let photosTaken = 0;
  /** Resolves when all channels that are no longer needed are closed. Only then can one of the same name be opened. */
  let closed: Promise<unknown> = Promise.resolve();

  const tell = (message: string, durationMs: Millis) =>
    showToast({ kind: 'info', message, durationMs });

  const ownName = () => askName(notes.getState().settings.shareName, share.getState().user?.email);

  const setAsks = (
    noteId: string,
    segId: string,
    change: (asks: readonly string[]) => readonly string[],
  ) =>
    notes.getState().setSegment(noteId, segId, (segment) => {
      if (segment.type !== 'photo') return segment;
      const before = segment.asks ?? [];
      const asks = change(before);
      return asks === before ? segment : { ...segment, asks };
    });

  function askForPhoto(noteId: string, segId: string): void {
    const name = ownName();
    setAsks(noteId, segId, (asks) => (asks.includes(name) ? asks : [...asks, name]));
    tell('Asked. It’ll appear here when they send it 📷', 3000);
  }

  /** Removes the requests of members who have the photo now. */
  const endAsks = (noteId: string, segId: string, names: readonly string[]) =>
    setAsks(noteId, segId, (asks) => asks.filter((name) => !names.includes(name)));

  /** Removes the user's own request: they got the photo in another way. */
  function endAsk(noteId: string, segId: string): void {
    // A reader can't ask for photos, and must not be told that they may not change the note.
    if (mayChangeNote(notes.getState().data, noteId)) endAsks(noteId, segId, [ownName()]);
  }

  /** Sends a photo to the members who asked for it. If none of them is online, the user can send it in another way. */
  async function sendPhoto(
    { id }: Pick<ShareInfo, 'id'>,
    noteId: string,
    { id: segId, file, asks = [] }: PhotoSegment,
    permit: Permit,
  ): Promise<void> {
    const content = await files.photoBase64(file).catch(() => null);
    if (content === null) return tell('That photo can’t be read any more.', 3000);
    const received = await enqueue(() => deliver(id, file, content, asks)).catch(() => []);
    if (received.length > 0) {
      endAsks(noteId, segId, received);
      return tell(`Sent to ${received.join(' and ')} 📷`, 2600);
    }
    const names = asks.join(' and ');
    try {
      await handOver(file, content, `Send the photo to ${names}`, permit);
    } catch {
      return; // The requests stay in the note.
    }
    endAsks(noteId, segId, asks);
    tell(`${names} can add it from their Photos`, 3200);
  }

  /** Sends a photo through the channel. Resolves to the names in `asks` whose devices have received it. */
  async function deliver(
    shareId: string,
    file: string,
    content: string,
    asks: readonly string[],
  ): Promise<readonly string[]> {
    const open = channels.get(shareId);
    if (!open || !(await reach())) return [];
    const waiting = new Set(asks);
    const stops: (() => void)[] = [];
    const within = (ms: Millis) =>
      new Promise<null>((resolve) => stops.push(after(ms, () => resolve(null))));
    try {
      const received = new Promise<void>((resolve) => {
        const onReceipt = (receipt: unknown) => {
          if (!isPlainRecord(receipt) || receipt.file !== file) return;
          // Earlier versions of the application send no name.
          if (isText(receipt.name)) waiting.delete(receipt.name);
          else waiting.clear();
          if (waiting.size === 0) resolve();
          else stops.push(after(OTHERS_MS, resolve));
        };
        open.listeners.add(onReceipt);
        stops.push(() => open.listeners.delete(onReceipt));
      });
      const end = Promise.race([received, within(RECEIPT_MS)]);
      const channel = await Promise.race([open.joined, within(JOIN_MS)]);
      if (!channel) return [];
      const parts = chunk(content);
      for (const [i, data] of parts.entries()) {
        const payload: PhotoPart = { file, i, total: parts.length, data };
        await channel.send({ type: 'broadcast', event: 'part', payload });
      }
      await end;
      return asks.filter((name) => !waiting.has(name));
    } finally {
      for (const stop of stops) stop();
    }
  }

  /** Keeps a channel open for each share with photos. Returns the function to stop. */
  function startPhotoRelay(): () => void {
    const arriving = new Map<string, Arriving>();

    function updateChannels(): void {
      const { user } = share.getState();
      const shares = user
        ? relayShares(notes.getState().data).filter((info) => !boundElsewhere(info, user.id))
        : [];
      const wanted = new Map(shares.map((info) => [info.id, info.with.join('\n')]));
      for (const [id, { members, close }] of channels) {
        if (wanted.get(id) === members) continue;
        closed = Promise.all([closed, close()]);
        channels.delete(id);
      }
      for (const [id, members] of wanted) {
        if (!channels.has(id)) channels.set(id, openChannel(id, members, arriving));
      }
    }

    const stops = [
      share.subscribe(updateChannels),
      notes.subscribe(({ data }, before) => {
        // Not on every keystroke: without a network, each call sends a request for each share.
        if (relayShares(data) !== relayShares(before.data)) updateChannels();
      }),
    ];
    updateChannels();
    return () => {
      for (const stop of stops) stop();
      for (const { close } of channels.values()) void close();
      channels.clear();
    };
  }

  function openChannel(
    shareId: string,
    members: string,
    arriving: Map<string, Arriving>,
  ): PhotoChannel {
    const listeners: PhotoChannel['listeners'] = new Set();
    let close = async (): Promise<unknown> => undefined;
    let isClosed = false;
    async function join(joined: (channel: RealtimeChannel) => void): Promise<void> {
      await closed;
      const server = await client();
      await server?.realtime.setAuth().catch(() => {});
      const name = server && (await channelName(server, shareId));
      if (isClosed) return;
      if (!name) {
        // There is no network yet. `updateChannels` tries again after the next pull.
        channels.delete(shareId);
        return;
      }
      const config = { private: true, broadcast: { self: false } };
      const channel = server.channel(name, { config });
      close = () => server.removeChannel(channel);
      channel.on('broadcast', { event: 'part' }, async ({ payload }) => {
        const file = await receivePart(arriving, shareId, payload).catch(() => null);
        if (file === null) return;
        const name = ownName();
        const asked = photosAskedFor(notes.getState().data, shareId, file, name);
        for (const { noteId, segId } of asked) endAsk(noteId, segId);
        arrived();
        await channel.send({ type: 'broadcast', event: 'got', payload: { file, name } });
      });
      channel.on('broadcast', { event: 'got' }, ({ payload }) => {
        for (const listener of listeners) listener(payload);
      });
      channel.subscribe((status) => status === 'SUBSCRIBED' && joined(channel));
    }
    return {
      members,
      listeners,
      joined: new Promise((resolve) => void join(resolve).catch(() => {})),
      close: () => {
        isClosed = true;
        return close();
      },
    };
  }

  /** Stores one part of a photo. Resolves to the photo's file name with the last part, else to null. */
  async function receivePart(
    arriving: Map<string, Arriving>,
    shareId: string,
    part: unknown,
  ): Promise<string | null> {
    if (!validPart(part)) return null;
    const { file, i, total, data } = part;
    for (const [stalled, { at }] of arriving) {
      if (uptime() - at > STALL_MS) arriving.delete(stalled);
    }
    let photo = arriving.get(file);
    if (!photo) {
      if (photosTaken >= MOST_PHOTOS || arriving.size >= MOST_AT_ONCE) return null;
      if (photosAskedFor(notes.getState().data, shareId, file, ownName()).length === 0) return null;
      photo = { parts: new Map(), total, at: uptime() };
      arriving.set(file, photo);
    }
    if (photo.total !== total) {
      arriving.delete(file);
      return null;
    }
    photo.parts.set(i, data);
    photo.at = uptime();
    const content = assemble(photo.parts, total);
    if (content === null) return null;
    arriving.delete(file);
    if (!looksJpeg(content) || (await files.photoExists(file))) return null;
    photosTaken += 1;
    await files.writePhotoBase64(file, content);
    return file;
  }

  return { askForPhoto, endAsk, sendPhoto, startPhotoRelay };
}
