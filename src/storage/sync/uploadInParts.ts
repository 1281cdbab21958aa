import type { Millis } from '@/model/records';
import { pause } from '@/platform/clock';
import type { WritePiece } from '@/platform/files/types';
import { CloudFull } from '../backup/backupStore';

/** Every part but the last must be a multiple of 256 KiB. Two megabytes also pass a slow network within the time limit. */
export const PART_BYTES = 8 * 256 * 1024;
/** How often in a row a part may fail before the upload is left for later. */
const MAX_FAILURES = 3;
/**
 * The pauses after which a request for a large file is tried again. It takes hundreds, and between two rooms or in a lift a
 * phone has no connection for some seconds.
 */
export const PATIENT: readonly Millis[] = [1000, 2000, 4000, 8000, 16_000];

/** The drive no longer knows the upload, so it must begin again. It keeps one for a week. */
export class UploadGone extends Error {}

/** Whether the same request would fail again. */
const isFinal = (error: unknown) => error instanceof UploadGone || error instanceof CloudFull;

/** Resolves to the first result of `attempt`, which runs again after each of these pauses while it fails. */
export async function tryAgain<T>(
  attempt: () => Promise<T>,
  [nextPause, ...later]: readonly Millis[],
): Promise<T> {
  try {
    return await attempt();
  } catch (error) {
    if (nextPause === undefined || isFinal(error)) throw error;
    await pause(nextPause);
    return tryAgain(attempt, later);
  }
}

/** Sends a part of a file with its `Content-Range`, and resolves to whatever the drive answers. */
type SendPart = (range: string, part: Uint8Array<ArrayBuffer>) => Promise<Response>;

/**
 * Uploads a file in the parts of a resumable upload, while `produce` writes it: no more than one part is in memory.
 * After an interruption, within a part or between two, it asks what has arrived and goes on from there. To continue an
 * earlier upload, `produce` must write the same text again. Resolves to the drive's answer to the last part.
 */
export async function uploadInParts(
  send: SendPart,
  produce: (write: WritePiece) => Promise<void>,
  isNew: boolean,
  pauses: readonly Millis[] = [],
): Promise<Response> {
  const encoder = new TextEncoder();
  const part = new Uint8Array(PART_BYTES);
  let filled = 0;
  let answer = new Response();
  const ask = async (range: string, bytes: Uint8Array<ArrayBuffer>) => {
    answer = await send(range, bytes);
    return receivedBy(answer);
  };
  const askReceived = (total: number | '*' = '*') => ask(`bytes */${total}`, new Uint8Array());
  /** Where in the file the part begins: the drive has everything before. */
  let start = isNew ? 0 : await askReceived();
  /** How much of the text to pass over, since an earlier upload brought it. */
  let known = start;

  async function sendPart(total: number | '*'): Promise<void> {
    const range = filled > 0 ? `bytes ${start}-${start + filled - 1}/${total}` : `bytes */${total}`;
    for (let failures = 1; ; failures += 1) {
      const received = await ask(range, part.slice(0, filled)).catch((error: unknown) => {
        if (isFinal(error) || failures >= MAX_FAILURES) throw error;
        return tryAgain(() => askReceived(total), pauses);
      });
      if (received < start) throw new UploadGone();
      const taken = Math.min(received - start, filled);
      part.copyWithin(0, taken, filled);
      filled -= taken;
      start = received === COMPLETE ? COMPLETE : start + taken;
      if (taken > 0 || start === COMPLETE) return;
      if (failures >= MAX_FAILURES) throw new Error('');
    }
  }

  if (start === COMPLETE) return answer;
  await produce(async (piece) => {
    const bytes = typeof piece === 'string' ? encoder.encode(piece) : piece;
    let at = Math.min(known, bytes.length);
    known -= at;
    while (at < bytes.length) {
      // The last part must be sent as such, so a full one waits until more follows.
      if (filled === PART_BYTES) await sendPart('*');
      const next = bytes.subarray(at, at + PART_BYTES - filled);
      part.set(next, filled);
      filled += next.length;
      at += next.length;
    }
  });
  if (known > 0) throw new UploadGone(); // The text is another one.
  const total = start + filled;
  while (start !== COMPLETE) await sendPart(total);
  return answer;
}

/** Stands for the whole file, whose length the drive doesn't tell. */
const COMPLETE = Number.POSITIVE_INFINITY;

/** How many bytes of an upload the drive has, as it answers. */
function receivedBy(response: Response): number {
  const { ok, status, headers } = response;
  if (ok) return COMPLETE;
  if (status === 308) return Number(/-(\d+)$/.exec(headers.get('Range') ?? '')?.[1] ?? -1) + 1;
  if (status === 400 || status === 404 || status === 410) throw new UploadGone();
  throw new Error(`Google Drive answered ${status}`);
}
