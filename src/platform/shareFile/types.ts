import type { Permit } from '../permit';

type SharedFile = {
  readonly name: string;
  readonly mimeType: string;
  /** The heading of the share sheet; its name when there is none. */
  readonly title?: string;
  /** Somebody else is to have it: a browser with a share sheet offers that in place of a download. */
  readonly toSend?: boolean;
};

/**
 * Hands a file to the user: through the share sheet on a phone, as a download in the browser. It is
 * written piece by piece, for it may be larger than the memory. Fails with a sentence for the user
 * where nothing can be shared.
 */
export type ShareFile = (
  file: SharedFile,
  produce: (write: (piece: string | Uint8Array) => Promise<void>) => Promise<void>,
  permit: Permit,
) => Promise<void>;
