import type { RealtimeChannel } from '@supabase/supabase-js';
import { createQueue } from '@/model/createQueue';
import { isPlainRecord } from '@/model/exchange/checkRecords';
import type { Millis, PhotoSegment, ShareInfo } from '@/model/records';
import { after } from '@/platform/clock';
import type { PhotoFiles } from '@/platform/photos/types';
import { askName } from '@/sharing/askLine';
import {
  askedForPhoto,
  assemble,
  chunk,
  looksJpeg,
  type PhotoPart,
  validPart,
} from '@/sharing/photoParts';
import { relayShareIds } from '@/sharing/sharedItems';
import type { ShareClient, ShareDevice } from '../shareDevice';

/** Long enough for a phone on a bad line to join. */
const JOIN_MS: Millis = 5000;
const ANSWER_MS: Millis = 7000;
/** Nobody sends a photo as slowly as this. */
const STALL_MS: Millis = 15_000;
const MOST_AT_ONCE = 3;

type Arriving = { readonly parts: Map<number, string>; readonly total: number; at: Millis };

export type PhotoPlace = {
  readonly files: Pick<PhotoFiles, 'photoExists' | 'photoBase64' | 'writePhotoBase64'>;
  /** The file of a photo has come. */
  readonly arrived: () => void;
  /** Lets the user send a photo in another way. Fails where there is none. */
  readonly handOver: (file: string, content: string, title: string) => Promise<void>;
};

/**
 * Hands photos of shared notes from phone to phone, while both are there. The server keeps none: it only
 * passes on what it hears.
 */
export function createPhotoRelay(device: ShareDevice, { files, arrived, handOver }: PhotoPlace) {
  const { notes, share, client, reach, showToast } = device;
  const enqueue = createQueue();
  // The same channel can't be opened before it has closed.
  let closing: Promise<unknown> = Promise.resolve();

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

  /** Sends a photo to whoever asked, or lets the user do that in another way. */
  async function sendPhoto(
    { id }: Pick<ShareInfo, 'id'>,
    noteId: string,
    { id: segId, file, asks = [] }: PhotoSegment,
  ): Promise<void> {
    const names = asks.join(' and ') || 'them';
    const content = await files.photoBase64(file);
    if (content === null) return;
    const server = await reach().catch(() => null);
    const isThere =
      server !== null &&
      (await enqueue(() => deliver(server, id, file, content)).catch(() => false));
    try {
      if (!isThere) await handOver(file, content, `Send the photo to ${names}`);
    } catch {
      return; // They still wait for it.
    }
    setAsks(noteId, segId, (all) => all.filter((name) => !asks.includes(name)));
    if (isThere) tell(`Sent to ${names} 📷`, 2600);
    else tell(`${names} can add it from their Photos`, 3200);
  }

  /** Whether somebody has the photo now. */
  async function deliver(
    server: ShareClient,
    shareId: string,
    file: string,
    content: string,
  ): Promise<boolean> {
    await closing;
    const channel = await openChannel(server, shareId);
    const stops: (() => void)[] = [];
    const within = (ms: Millis) =>
      new Promise<false>((resolve) => stops.push(after(ms, () => resolve(false))));
    try {
      const got = new Promise<true>((resolve) => {
        channel.on('broadcast', { event: 'got' }, ({ payload }) => {
          if (isPlainRecord(payload) && payload.file === file) resolve(true);
        });
      });
      const answer = Promise.race([got, within(ANSWER_MS)]);
      const joined = new Promise<boolean>((resolve) => {
        channel.subscribe((status) => resolve(status === 'SUBSCRIBED'));
      });
      if (!(await Promise.race([joined, within(JOIN_MS)]))) return false;
      const parts = chunk(content);
      for (const [i, data] of parts.entries()) {
        const payload: PhotoPart = { file, i, total: parts.length, data };
        await channel.send({ type: 'broadcast', event: 'part', payload });
      }
      return await answer;
    } finally {
      for (const stop of stops) stop();
      closing = server.removeChannel(channel).catch(() => {});
    }
  }

  /** Takes in the photos that the user asked for, for as long as somebody shares with them. */
  function startPhotoRelay(): () => void {
    const arriving = new Map<string, Arriving>();
    /** By share, what ends hearing of its photos. */
    const heard = new Map<string, () => void>();

    function follow(): void {
      const { user } = share.getState();
      const shareIds = user ? relayShareIds(notes.getState().data) : '';
      const wanted = new Set(shareIds.split(',').filter(Boolean));
      for (const [id, stop] of heard) {
        if (wanted.has(id)) continue;
        stop();
        heard.delete(id);
      }
      for (const id of wanted) {
        if (!heard.has(id)) heard.set(id, hear(id, arriving));
      }
    }

    const stops = [
      share.subscribe(follow),
      notes.subscribe(({ data }, before) => {
        if (data !== before.data) follow();
      }),
    ];
    follow();
    return () => {
      for (const stop of [...stops, ...heard.values()]) stop();
    };
  }

  function hear(shareId: string, arriving: Map<string, Arriving>): () => void {
    let stop = () => {};
    let isStopped = false;
    async function listen(): Promise<void> {
      const server = await client();
      const channel = server && (await openChannel(server, shareId));
      if (!channel || isStopped) return;
      stop = () => void server.removeChannel(channel);
      channel.on('broadcast', { event: 'part' }, async ({ payload }) => {
        const file = await take(arriving, shareId, payload).catch(() => null);
        if (file === null) return;
        arrived();
        await channel.send({ type: 'broadcast', event: 'got', payload: { file } });
      });
      channel.subscribe();
    }
    listen().catch(() => {});
    return () => {
      isStopped = true;
      stop();
    };
  }

  /** Takes one part in. Answers the name of the photo if it was the last. */
  async function take(
    arriving: Map<string, Arriving>,
    shareId: string,
    part: unknown,
  ): Promise<string | null> {
    if (!validPart(part)) return null;
    const { file, i, total, data } = part;
    for (const [stalled, { at }] of arriving) {
      if (Date.now() - at > STALL_MS) arriving.delete(stalled);
    }
    let photo = arriving.get(file);
    if (!photo) {
      const isWanted = askedForPhoto(notes.getState().data, shareId, file, ownName());
      if (!isWanted || arriving.size >= MOST_AT_ONCE) return null;
      photo = { parts: new Map(), total, at: Date.now() };
      arriving.set(file, photo);
    }
    if (photo.total !== total) {
      arriving.delete(file);
      return null;
    }
    photo.parts.set(i, data);
    photo.at = Date.now();
    const content = assemble(photo.parts, total);
    if (content === null) return null;
    arriving.delete(file);
    if (!looksJpeg(content) || (await files.photoExists(file))) return null;
    await files.writePhotoBase64(file, content);
    return file;
  }

  return { askForPhoto, sendPhoto, startPhotoRelay };
}

async function openChannel(server: ShareClient, shareId: string): Promise<RealtimeChannel> {
  await server.realtime.setAuth().catch(() => {});
  const config = { private: true, broadcast: { self: false } };
  return server.channel(`photo:${shareId}`, { config });
}
