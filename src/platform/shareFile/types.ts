/**
 * Hands a file to the user: through the share sheet on a phone, as a download in the browser. It is
 * written piece by piece, for it may be larger than the memory. Fails with a sentence for the user
 * where nothing can be shared.
 */
export type ShareFile = (
  file: { readonly name: string; readonly mimeType: string },
  produce: (write: (piece: string | Uint8Array) => Promise<void>) => Promise<void>,
) => Promise<void>;
