import type { RealtimeChannel } from '@supabase/supabase-js';
import { createQueue } from '@/model/createQueue';
import { isPlainRecord, isText } from '@/model/exchange/checkValues';
import type { Millis, PhotoSegment, ShareInfo } from '@/model/records';
import { after } from '@/platform/clock';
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
import { relayShares } from '@/sharing/sharedItems';
import type { ShareClient, ShareDevice } from '../shareDevice';

/** Long enough for a phone on a bad line to join. */
const JOIN_MS: Millis = 5000;
const ANSWER_MS: Millis = 7000;
/** Once somebody has the photo, the others have this long. Whoever gets it later says so in the note. */
const OTHERS_MS: Millis = 1000;
/** Nobody sends a photo as slowly as this. */
const STALL_MS: Millis = 15_000;
const MOST_AT_ONCE = 3;

type Arriving = { readonly parts: Map<number, string>; readonly total: number; at: Millis };

/**
 * The channel on which the people of a share hand each other its photos. They move to another one when somebody
 * was removed, who may stay connected to the old one for an hour.
 */
async function channelOf(server: ShareClient, shareId: string): Promise<string> {
  const asked = server.from('shared_items').select('line').eq('id', shareId).maybeSingle();
  const data: unknown = (await asked).data;
  return `photo:${isPlainRecord(data) && isText(data.line) ? data.line : shareId}`;
}

/** Where the people of a share hand each other its photos. */
type Line = {
  /** Who else was there when it was opened. */
  readonly people: string;
  readonly joined: Promise<RealtimeChannel>;
  /** Hear of everybody who has got a photo. */
  readonly answers: Set<(answer: unknown) => void>;
  readonly close: () => Promise<unknown>;
};

export type PhotoPlace = {
  readonly files: Pick<PhotoFiles, 'photoExists' | 'photoBase64' | 'writePhotoBase64'>;
  /** The file of a photo has come. */
  readonly arrived: () => void;
  /** Lets the user send a photo in another way. Fails where there is none. */
  readonly handOver: (
    file: string,
    content: string,
    title: string,
    permit: Permit,
  ) => Promise<void>;
};

/**
 * Hands photos of shared notes from phone to phone, while both are there. The server keeps none: it only
 * passes on what it hears.
 */
export function createPhotoRelay(device: ShareDevice, { files, arrived, handOver }: PhotoPlace) {
  const { notes, share, client, reach, showToast } = device;
  const enqueue = createQueue();
  /** By share. The same channel can't be opened twice, so whoever sends uses that on which they hear. */
  const lines = new Map<string, Line>();
  /** A channel of the same name can be opened only once the last one is closed. */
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

  /** Whoever has a photo now no longer asks for it. */
  const endAsks = (noteId: string, segId: string, names: readonly string[]) =>
    setAsks(noteId, segId, (asks) => asks.filter((name) => !names.includes(name)));

  /** The user got the photo in another way. */
  const endAsk = (noteId: string, segId: string) => endAsks(noteId, segId, [ownName()]);

  /** Sends a photo to whoever asked, or lets the user do that in another way. */
  async function sendPhoto(
    { id }: Pick<ShareInfo, 'id'>,
    noteId: string,
    { id: segId, file, asks = [] }: PhotoSegment,
    permit: Permit,
  ): Promise<void> {
    const content = await files.photoBase64(file);
    if (content === null) return;
    const got = await enqueue(() => deliver(id, file, content, asks)).catch(() => []);
    if (got.length > 0) {
      endAsks(noteId, segId, got);
      return tell(`Sent to ${got.join(' and ')} 📷`, 2600);
    }
    const names = asks.join(' and ');
    try {
      await handOver(file, content, `Send the photo to ${names}`, permit);
    } catch {
      return; // They still wait for it.
    }
    endAsks(noteId, segId, asks);
    tell(`${names} can add it from their Photos`, 3200);
  }

  /** Answers who of those that asked has the photo now. */
  async function deliver(
    shareId: string,
    file: string,
    content: string,
    asks: readonly string[],
  ): Promise<readonly string[]> {
    const line = lines.get(shareId);
    if (!line || !(await reach())) return [];
    const waiting = new Set(asks);
    const stops: (() => void)[] = [];
    const within = (ms: Millis) =>
      new Promise<null>((resolve) => stops.push(after(ms, () => resolve(null))));
    try {
      const answered = new Promise<void>((resolve) => {
        const hear = (answer: unknown) => {
          if (!isPlainRecord(answer) || answer.file !== file) return;
          // Earlier versions don't say whose answer it is.
          if (isText(answer.name)) waiting.delete(answer.name);
          else waiting.clear();
          if (waiting.size === 0) resolve();
          else stops.push(after(OTHERS_MS, resolve));
        };
        line.answers.add(hear);
        stops.push(() => line.answers.delete(hear));
      });
      const end = Promise.race([answered, within(ANSWER_MS)]);
      const channel = await Promise.race([line.joined, within(JOIN_MS)]);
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

  /** Hands on photos, and takes in those that the user asked for, for as long as something is shared. */
  function startPhotoRelay(): () => void {
    const arriving = new Map<string, Arriving>();

    function follow(): void {
      const { user } = share.getState();
      const shares = user ? relayShares(notes.getState().data) : [];
      const wanted = new Map(shares.map((info) => [info.id, info.with.join('\n')]));
      for (const [id, { people, close }] of lines) {
        if (wanted.get(id) === people) continue;
        closed = Promise.all([closed, close()]);
        lines.delete(id);
      }
      for (const [id, people] of wanted) {
        if (!lines.has(id)) lines.set(id, openLine(id, people, arriving));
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
      for (const stop of stops) stop();
      for (const { close } of lines.values()) void close();
      lines.clear();
    };
  }

  function openLine(shareId: string, people: string, arriving: Map<string, Arriving>): Line {
    const answers: Line['answers'] = new Set();
    let close = async (): Promise<unknown> => undefined;
    let isClosed = false;
    async function join(joined: (channel: RealtimeChannel) => void): Promise<void> {
      await closed;
      const server = await client();
      await server?.realtime.setAuth().catch(() => {});
      const name = server && (await channelOf(server, shareId));
      if (!name || isClosed) return;
      const config = { private: true, broadcast: { self: false } };
      const channel = server.channel(name, { config });
      close = () => server.removeChannel(channel);
      channel.on('broadcast', { event: 'part' }, async ({ payload }) => {
        const file = await take(arriving, shareId, payload).catch(() => null);
        if (file === null) return;
        const name = ownName();
        const asked = photosAskedFor(notes.getState().data, shareId, file, name);
        for (const { noteId, segId } of asked) endAsk(noteId, segId);
        arrived();
        await channel.send({ type: 'broadcast', event: 'got', payload: { file, name } });
      });
      channel.on('broadcast', { event: 'got' }, ({ payload }) => {
        for (const hear of answers) hear(payload);
      });
      channel.subscribe((status) => status === 'SUBSCRIBED' && joined(channel));
    }
    return {
      people,
      answers,
      joined: new Promise((resolve) => void join(resolve).catch(() => {})),
      close: () => {
        isClosed = true;
        return close();
      },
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
      const wanted = photosAskedFor(notes.getState().data, shareId, file, ownName());
      if (wanted.length === 0 || arriving.size >= MOST_AT_ONCE) return null;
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

  return { askForPhoto, endAsk, sendPhoto, startPhotoRelay };
}
