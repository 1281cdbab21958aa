import { followPublicly, type Request } from './followPublicly';
import type { WebFile } from './types';

/** Downloads the file at a public address, if it has at most `most` bytes. */
export async function downloadPublic(
  address: string,
  most: number,
  request: Request,
): Promise<WebFile | null> {
  const response = await followPublicly(address, request);
  if (!response) return null;
  const { status, ok, headers, body } = response;
  const type = headers.get('content-type')?.toLowerCase() ?? '';
  const isTooLong = Number(headers.get('content-length')) > most;
  const reader = body?.getReader();
  const bytes = ok && !isTooLong ? await readUpTo(reader, most) : null;
  if (!bytes) await reader?.cancel();
  return { status, ok, type, bytes };
}

async function readUpTo(
  reader: ReadableStreamDefaultReader<Uint8Array> | undefined,
  most: number,
): Promise<Uint8Array | null> {
  const pieces: Uint8Array[] = [];
  let length = 0;
  let read = await reader?.read();
  for (; read && !read.done; read = await reader?.read()) {
    pieces.push(read.value);
    length += read.value.length;
    if (length > most) return null;
  }
  const whole = new Uint8Array(length);
  let end = 0;
  for (const piece of pieces) {
    whole.set(piece, end);
    end += piece.length;
  }
  return whole;
}
