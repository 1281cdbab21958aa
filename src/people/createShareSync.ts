import { isNumber, isPlainRecord, isText } from '@/model/exchange/checkRecords';
import { own } from '@/model/own';
import type { Millis, NoteData } from '@/model/records';
import { after } from '@/platform/clock';
import { basesIn, type ShareBase } from '@/sharing/shareBases';
import { oneAtATime } from '@/storage/oneAtATime';
import { createQueue } from '@/storage/queue';
import { createExchange } from './createExchange';
import type { ShareClient, ShareDevice } from './shareDevice';
import { signedIn } from './signedIn';

/** So long several changes wait for each other. */
const SEND_MS: Millis = 200;
/** Whoever writes is left alone until they pause. */
const WRITING_MS: Millis = 1500;
const HEAR_MS: Millis = 100;
/** The server tells of a device's own changes, too. */
const ECHO_MS: Millis = 10_000;

type Sent = { readonly version: number; readonly at: Millis };

/** Keeps what is shared the same for all who share it, while the application runs. */
export function createShareSync(device: ShareDevice, loadInvites: () => Promise<void>) {
  const { notes, share, client, lastUser } = device;
  const enqueue = createQueue();
  const sent = new Map<string, Sent>();
  let isWaiting = false;
  const exchange = createExchange(device, {
    onWaiting: () => {
      isWaiting = true;
    },
    onSending: (id, version) => sent.set(id, { version, at: Date.now() }),
  });

  /** Brings and sends all that is new. Whatever fails is tried again with the next one. */
  const refreshAll = oneAtATime(() =>
    enqueue(async () => {
      await exchange.pull();
      await exchange.push();
      await loadInvites();
    }).catch(() => {}),
  );

  /** Brings what the user has just joined, and tells under which id it is here; null when it can't be had. */
  const pullAccepted = async (itemId: string): Promise<string | null> =>
    (await enqueue(() => exchange.pull(itemId))).get(itemId) ?? null;

  /** Whether the server only tells what this device has told it. */
  function isEcho(payload: unknown): boolean {
    if (!isPlainRecord(payload) || !isText(payload.id) || !isNumber(payload.version)) return false;
    const last = sent.get(payload.id);
    if (last?.version !== payload.version) return false;
    sent.delete(payload.id);
    return Date.now() - last.at < ECHO_MS;
  }

  /** Follows who is signed in, what is changed here, and what the server tells of others. */
  function start(): () => void {
    const hear = debounced(() => void refreshAll());
    const send = debounced(() => void enqueue(exchange.push).catch(() => {}));
    let stopHearing = () => {};
    let isStopped = false;

    async function follow(): Promise<void> {
      stopHearing();
      const account = await signedIn(device);
      if (!account || isStopped || share.getState().user !== account.user) return;
      stopHearing();
      stopHearing = listen(account.server, account.user.id, (payload) => {
        if (!isEcho(payload)) hear.in(HEAR_MS);
      });
      hear.in(0);
    }

    /** Who signed in on an earlier day still is, until the server ends that. */
    async function followSignIn(): Promise<void> {
      const [server, last] = await Promise.all([client(), lastUser()]);
      if (!server || isStopped) return;
      if (last && !share.getState().user) share.setState({ user: last });
      const { data } = server.auth.onAuthStateChange((event) => {
        if (event === 'SIGNED_OUT') share.setState({ user: null, invites: [] });
      });
      stops.push(() => data.subscription.unsubscribe());
    }

    const stops = [
      share.subscribe((now, before) => {
        if (now.user?.id !== before.user?.id) void follow();
      }),
      notes.subscribe(({ data, settings }, before) => {
        const bases = Object.values(basesIn(settings));
        if (data === before.data || bases.length === 0) return;
        const isChanged = bases.some((base) => touches(base, before.data, data));
        if (isChanged) send.in(device.editing() === null ? SEND_MS : WRITING_MS);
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
      for (const stop of [...stops, stopHearing, hear.stop, send.stop]) stop();
    };
  }

  return { refreshAll, pullAccepted, startShareSync: start };
}

/** Whether one of the notes was changed that a document is made of. */
function touches(base: ShareBase, before: NoteData, after: NoteData): boolean {
  const isOther = (id: string) => own(before.blocks, id) !== own(after.blocks, id);
  if (base.kind === 'note') return isOther(base.block.id);
  const page = own(after.pages, base.page.id);
  return page !== own(before.pages, base.page.id) || (page?.blockIds.some(isOther) ?? false);
}

/** The server tells there when something changes that the user can see. */
function listen(server: ShareClient, userId: string, hear: (payload: unknown) => void): () => void {
  const channel = server.channel(`user:${userId}`, { config: { private: true } });
  channel.on('broadcast', { event: 'changed' }, ({ payload }) => hear(payload));
  // Whoever was away for a while has missed something.
  channel.subscribe((status) => status === 'SUBSCRIBED' && hear(null));
  return () => void server.removeChannel(channel);
}

/** Runs something once after a pause. */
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
