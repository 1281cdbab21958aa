import type { ImportDoc } from '@/import/importDoc';
import { isForeign, nameIn } from './foreignFile';
import { readFile } from './readFile';

type ForeignFile = {
  readonly address: string;
  readonly name?: string;
  readonly type?: string;
  readonly bytes?: number;
};

/** Reads a file that another application handed over. */
export async function readForeignFile(file: ForeignFile, signal?: AbortSignal): Promise<ImportDoc> {
  const { address, name = nameIn(address), type: mimeType, bytes: size } = file;
  if (!isForeign(address)) throw new Error(`${address} is no file of another application`);
  return readFile({ address, name, mimeType, size }, signal);
}
