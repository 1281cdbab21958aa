// Serves whoever starts it as soon as it runs.
import 'pdfjs-dist/legacy/build/pdf.worker.min.mjs';

/** Far more than the words of any book. A small file can unpack to a thousand times its size. */
const MOST_BYTES = 100_000_000;
/** A browser unpacks all of a piece before anybody sees the first of it. */
const PACKED_AT_ONCE = 16 * 1024;

const Unpacking = DecompressionStream;
let unpacked = 0;

/** What unpacks the parts of a file, stopped when they become too many. */
class LimitedUnpacking implements DecompressionStream {
  readonly readable: DecompressionStream['readable'];
  readonly writable: DecompressionStream['writable'];

  constructor(format: CompressionFormat) {
    const { readable, writable } = new Unpacking(format);
    const counter = new TransformStream<Uint8Array<ArrayBuffer>, Uint8Array<ArrayBuffer>>({
      transform: (piece, rest) => {
        unpacked += piece.length;
        if (unpacked <= MOST_BYTES) return rest.enqueue(piece);
        reportError(new Error('The file unpacks to more than can be read.'));
        return new Promise(() => {}); // Whoever started this worker ends it now.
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
    // What fails here is told to whoever reads.
    divider.readable.pipeTo(writable).catch(() => {});
    this.readable = readable.pipeThrough(counter);
    this.writable = divider.writable;
  }
}

globalThis.DecompressionStream = LimitedUnpacking;
