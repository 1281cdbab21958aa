// The import starts the PDF reader in this worker.
import 'pdfjs-dist/legacy/build/pdf.worker.min.mjs';

/** Far more than the text of any book. A small malicious file can unpack to a thousand times its size. */
const MOST_BYTES = 100_000_000;
/** Packed bytes per step: the browser unpacks a whole piece before the counter sees any of it. */
const PACKED_AT_ONCE = 16 * 1024;

const BrowserDecompressionStream = DecompressionStream;
let unpacked = 0;

/** A `DecompressionStream` that stops when the file unpacks to too much. */
class LimitedDecompressionStream implements DecompressionStream {
  readonly readable: DecompressionStream['readable'];
  readonly writable: DecompressionStream['writable'];

  constructor(format: CompressionFormat) {
    const { readable, writable } = new BrowserDecompressionStream(format);
    const counter = new TransformStream<Uint8Array<ArrayBuffer>, Uint8Array<ArrayBuffer>>({
      transform: (piece, rest) => {
        unpacked += piece.length;
        if (unpacked <= MOST_BYTES) return rest.enqueue(piece);
        reportError(new Error('The file unpacks to more than can be read.'));
        return new Promise(() => {}); // `pdfText` gets the error and terminates this worker.
      },
    });
    const divider = new TransformStream<BufferSource, BufferSource>({
      transform: (piece, rest) => {
        const bytes = piece as Uint8Array<ArrayBuffer>;
        for (let at = 0; at < bytes.length; at += PACKED_AT_ONCE) {
          rest.enqueue(bytes.subarray(at, at + PACKED_AT_ONCE));
        }
      },
    });
    // The reader of the stream gets this error, too.
    divider.readable.pipeTo(writable).catch(() => {});
    this.readable = readable.pipeThrough(counter);
    this.writable = divider.writable;
  }
}

globalThis.DecompressionStream = LimitedDecompressionStream;
