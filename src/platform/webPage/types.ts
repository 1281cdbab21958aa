/**
 * The beginning of a public page's HTML, requested without cookies. Null if there is none. Fails without a
 * response.
 */
export type ReadWebPage = (address: string, signal: AbortSignal) => Promise<string | null>;

/** A server's response. */
export type WebFile = {
  readonly status: number;
  readonly ok: boolean;
  /** The content type in lower case, such as "text/html; charset=utf-8". */
  readonly type: string;
  /** Null if the file is too long, or the server sent none. */
  readonly bytes: Uint8Array | null;
};

/**
 * Downloads the file at a public address, if it has at most `most` bytes, without cookies. Null if the
 * address isn't public. Fails without a response.
 */
export type DownloadFile = (
  address: string,
  most: number,
  signal: AbortSignal,
) => Promise<WebFile | null>;
