/**
 * The beginning of the HTML behind a public web address, asked for as a stranger without cookies.
 * Null when there is none to be had. It fails when nobody answers.
 */
export type ReadWebPage = (address: string, signal: AbortSignal) => Promise<string | null>;

/** What a server answered. */
export type WebFile = {
  readonly status: number;
  readonly ok: boolean;
  /** As the server names it, in small letters: "text/html; charset=utf-8". */
  readonly type: string;
  /** Null when the file is longer than it may be, or the server has none to give. */
  readonly bytes: Uint8Array | null;
};

/**
 * The whole file behind a public web address, no longer than `most` bytes, asked for in the same way.
 * Null when the address is none of the internet's. It fails when nobody answers.
 */
export type DownloadFile = (
  address: string,
  most: number,
  signal: AbortSignal,
) => Promise<WebFile | null>;
