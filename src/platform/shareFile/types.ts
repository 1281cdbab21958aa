import type { Permit } from '../permit';

type SharedFile = {
  readonly name: string;
  readonly mimeType: string;
  /** The heading of the share sheet; the file's name by default. */
  readonly title?: string;
  /** For a file meant for another person: the browser opens its share sheet, if it has one, not a download. */
  readonly toSend?: boolean;
};

/**
 * Gives a file to the user: through the share sheet on a phone, as a download in the browser. `produce`
 * writes it piece by piece, as it may be larger than the memory. Fails with a message for the user if sharing
 * isn't possible, and in browsers with an `AbortError` if they close the share sheet. A phone doesn't tell.
 */
export type ShareFile = (
  file: SharedFile,
  produce: (write: (piece: string | Uint8Array) => Promise<void>) => Promise<void>,
  permit: Permit,
) => Promise<void>;
