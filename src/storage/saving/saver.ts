import { createQueue, type Enqueue } from '@/model/createQueue';
import type { Millis } from '@/model/records';
import type { SavedState } from '@/model/savedState';
import { after } from '@/platform/clock';

/** How long a change waits for others to be written with it. */
const SHORTEST_WAIT_MS: Millis = 400;
const LONGEST_WAIT_MS: Millis = 2000;
const MAX_RETRY_MS: Millis = 30_000;

export class SaveFailed extends Error {
  override name = 'SaveFailed';
  constructor(message = 'Your latest changes aren’t saved yet.') {
    super(message);
  }
}

export type SaverIO = {
  read(): SavedState;
  /**
   * Writes what changed between the two states, all of it or nothing, and resolves to the number of
   * characters written.
   */
  write(previous: SavedState | null, next: SavedState): Promise<number>;
  /** Called with true when saving begins to fail, and with false when it works again. */
  onFailing(failing: boolean): void;
};

export type Saver = {
  /** Reports a change. It is written a moment later, together with any that follow in the meantime. */
  changed(): void;
  /** Writes now. Resolves after this write and everything queued before it, and never rejects. */
  save(): Promise<void>;
  /** Writes now, and fails with `SaveFailed` unless every change reported so far is on disk. */
  flush(): Promise<void>;
  /** Runs a task of its own between two writes. */
  enqueue: Enqueue;
  /** The last write failed. */
  readonly failing: boolean;
  /** The number of changes reported. */
  readonly revision: number;
  /** How many of them are on disk. */
  readonly committed: number;
  /** The state on disk; null when nothing was ever written. */
  readonly written: SavedState | null;
};

/** The wait by the number of failures in a row: 2, 4, 8, 16 and then always 30 seconds. */
function retryDelay(failures: number): Millis {
  return Math.min(MAX_RETRY_MS, 1000 * 2 ** failures);
}

/**
 * A note is always written whole, and while the user types that is the same note each time. So the longer it
 * is, the longer the saver waits: for one of 100,000 characters two seconds.
 */
const waitAfter = (length: number): Millis =>
  Math.min(LONGEST_WAIT_MS, Math.max(SHORTEST_WAIT_MS, length / 50));

/**
 * Writes the current state a moment after a change, and again after each failure until it
 * succeeds. The wait is counted from the first change not yet written: counted from the last one, a
 * user who types without a pause would have nothing saved. A failed write leaves the last written
 * state as it was, so the next one plans from the same base and carries everything.
 */
export function createSaver(io: SaverIO, lastWritten: SavedState | null): Saver {
  const enqueue = createQueue();
  let revision = 0;
  let committed = 0;
  let failures = 0;
  let wait = SHORTEST_WAIT_MS;
  let pending: { readonly cancel: () => void; readonly isRetry: boolean } | null = null;

  function disarm() {
    pending?.cancel();
    pending = null;
  }

  function arm(ms: Millis, isRetry: boolean) {
    disarm();
    const cancel = after(ms, () => {
      pending = null;
      void enqueue(writeStep);
    });
    pending = { cancel, isRetry };
  }

  async function writeStep() {
    const noted = revision;
    try {
      const next = io.read();
      wait = waitAfter(await io.write(lastWritten, next));
      lastWritten = next;
      committed = Math.max(committed, noted);
      if (failures > 0) io.onFailing(false);
      failures = 0;
    } catch {
      failures += 1;
      if (failures === 1) io.onFailing(true);
      if (!pending) arm(retryDelay(failures), true);
    }
  }

  function save() {
    disarm();
    return enqueue(writeStep);
  }

  return {
    changed() {
      revision += 1;
      if (!pending || pending.isRetry) arm(wait, false);
    },
    save,
    async flush() {
      const wanted = revision;
      await save();
      if (committed < wanted) throw new SaveFailed();
    },
    enqueue,
    get failing() {
      return failures > 0;
    },
    get revision() {
      return revision;
    },
    get committed() {
      return committed;
    },
    get written() {
      return lastWritten;
    },
  };
}
