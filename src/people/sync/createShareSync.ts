import { createQueue } from '@/model/createQueue';
import { isNumber, isPlainRecord, isText } from '@/model/exchange/checkValues';
import { whereTheyDiffer } from '@/model/layeredMap';
import { oneAtATime } from '@/model/oneAtATime';
import { own } from '@/model/own';
import type { Block, Millis, NoteData } from '@/model/records';
import type { Settings } from '@/model/settings';
import { after } from '@/platform/clock';
import { basesIn } from '@/sharing/shareBases';
import { sharedList } from '@/sharing/sharedItems';
import { signedIn } from '../account/signedIn';
import type { ShareClient, ShareDevice } from '../shareDevice';
import { createPull } from './createPull';
import { createPush } from './createPush';
import { createShareNotes } from './createShareNotes';

/** Debounces the push after a change. */
const SEND_MS: Millis = 200;
/** The same while the user is typing. */
const WRITING_MS: Millis = 600;
const HEAR_MS: Millis = 100;
/** Before another try after a failed request. */
const AGAIN_MS: Millis = 15_000;
/** For how long a broadcast of a version that this device has just sent is ignored. */
const ECHO_MS: Millis = 10_000;

const SIGNED_OUT = 'Your sign-in for sharing has ended. Sign in again to update shared notes.';

type Sent = { readonly version: number; readonly at: Millis };

/** Syncs shared notes and pages with the server: pull, push, and the triggers for both. */
export function createShareSync(device: ShareDevice, loadInvites: () => Promise<void>) {
  const { notes, share, client, lastUser, showToast } = device;
  const enqueue = createQueue();
  const sent = new Map<string, Sent>();
  let isWaiting = false;
  let tryAgain = () => {};
  const shareNotes = createShareNotes(device, {
    onWaiting: () => {
      isWaiting = true;
    },
    onLater: () => tryAgain(),
  });
  const { push, mend } = createPush(device, shareNotes, {
    onSending: (id, version) => {
      sent.set(id, { version, at: Date.now() });
    },
    // Only pull: a push would be refused again, and call this again.
    onClosed: () => void enqueue(() => pull()).catch(() => {}),
  });
  const pull = createPull(device, shareNotes, mend);

  /** Runs pull, push and the loading of invites. Calls during a run share one more run after it. */
  const refreshAll = oneAtATime(() =>
    enqueue(async () => {
      await pull();
      await push();
      await loadInvites();
    }).catch(() => {}),
  );

  /** Pulls an item that the user has just joined. Resolves to its local id, or null if that failed. */
  const pullAccepted = async (itemId: string): Promise<string | null> =>
    (await enqueue(() => pull(itemId))).get(itemId) ?? null;

  /** Whether a broadcast only repeats this device's own push. */
  function isEcho(payload: unknown): boolean {
    if (!isPlainRecord(payload) || !isText(payload.id) || !isNumber(payload.version)) return false;
    const last = sent.get(payload.id);
    if (last?.version !== payload.version) return false;
    sent.delete(payload.id);
    return Date.now() - last.at < ECHO_MS;
  }

  /** Starts the triggers: sign-in, local changes, broadcasts, and the application's state. */
  function start(): () => void {
    const hear = debounced(() => void refreshAll());
    const send = debounced(() => void enqueue(push).catch(() => {}));
    const again = debounced(() => void refreshAll());
    tryAgain = () => again.in(AGAIN_MS);
    let stopHearing = () => {};
    let isStopped = false;

    async function follow(): Promise<void> {
      stopHearing();
      const account = await signedIn(device);
      if (!account || isStopped || share.getState().user !== account.user) return;
      stopHearing();
      stopHearing = listen(account.server, account.user.id, (payload) => {
        // A new subscription has missed the broadcasts of earlier pushes.
        if (payload === null) sent.clear();
        if (!isEcho(payload)) hear.in(HEAR_MS);
      });
      hear.in(0);
    }

    function endSignIn(): void {
      // Null already if the user has signed out here.
      if (!share.getState().user) return;
      share.setState({ user: null, invites: [] });
      if (sharedList(notes.getState().data).length === 0) return;
      showToast({ kind: 'info', message: SIGNED_OUT, durationMs: 6000, unasked: true });
    }

    /** The server may have ended the session before `followSignIn`. Without a network, the sign-in is still stored. */
    async function checkSignIn(): Promise<void> {
      if ((await lastUser()) === null && !isStopped) endSignIn();
    }

    /** Signs the user out here when the server has ended the session. */
    async function followSignIn(): Promise<void> {
      const server = await client();
      if (!server || isStopped) return;
      const { data } = server.auth.onAuthStateChange((event, session) => {
        if (event === 'SIGNED_OUT') endSignIn();
        if (event === 'INITIAL_SESSION' && !session) void checkSignIn().catch(console.error);
      });
      stops.push(() => data.subscription.unsubscribe());
    }

    const stops = [
      share.subscribe((now, before) => {
        if (now.user?.id !== before.user?.id) void follow();
      }),
      notes.subscribe(({ data, settings }, before) => {
        if (data === before.data || !concernsOthers(settings, before.data, data)) return;
        send.in(device.editing() === null ? SEND_MS : WRITING_MS);
      }),
      device.onEditingEnd(() => {
        send.in(SEND_MS);
        if (isWaiting) hear.in(HEAR_MS);
        isWaiting = false;
      }),
      device.onAppState((state) => {
        if (state === 'active') hear.in(HEAR_MS);
        else send.now();
      }),
    ];
    void follow();
    void followSignIn().catch(() => {});

    return () => {
      isStopped = true;
      for (const stop of [...stops, stopHearing, hear.stop, send.stop, again.stop]) stop();
      tryAgain = () => {};
    };
  }

  const { whileUploading } = shareNotes;
  return { refreshAll, pullAccepted, whileUploading, startShareSync: start };
}

/** Whether a change affects a share with unsent changes. Runs on every keystroke. */
function concernsOthers(settings: Settings, before: NoteData, after: NoteData): boolean {
  const bases = Object.values(basesIn(settings));
  if (bases.length === 0) return false;
  const pages = bases.flatMap((base) => (base.kind === 'page' ? base.page.id : []));
  if (pages.some((id) => own(before.pages, id) !== own(after.pages, id))) return true;
  const notes = bases.flatMap((base) => (base.kind === 'note' ? base.block.id : []));
  const changed = whereTheyDiffer(before.blocks, after.blocks).flatMap(Object.values<Block>);
  return changed.some(({ id, pageId = '' }) => notes.includes(id) || pages.includes(pageId));
}

/** Subscribes to the user's broadcast channel. Calls `hear` with null after each (re)connect. */
function listen(server: ShareClient, userId: string, hear: (payload: unknown) => void): () => void {
  const channel = server.channel(`user:${userId}`, { config: { private: true } });
  channel.on('broadcast', { event: 'changed' }, ({ payload }) => hear(payload));
  // Broadcasts sent before this moment are lost.
  channel.subscribe((status) => status === 'SUBSCRIBED' && hear(null));
  return () => void server.removeChannel(channel);
}

/** Debounces `run`. `now` runs it at once if it is due. */
function debounced(run: () => void) {
  let cancel: (() => void) | null = null;
  const stop = () => {
    cancel?.();
    cancel = null;
  };
  const now = () => {
    if (!cancel) return;
    stop();
    run();
  };
  return {
    stop,
    now,
    in: (ms: Millis) => {
      stop();
      cancel = after(ms, now);
    },
  };
}
