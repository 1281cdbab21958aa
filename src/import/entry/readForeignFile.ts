import type { ImportDoc } from '@/import/importDoc';
import { isForeign, nameIn } from './foreignFile';
import { readFile } from './readFile';

/** Reads a file that another application handed over. Without a name it gets the one in its address. */
export async function readForeignFile(
  address: string,
  name: string,
  signal?: AbortSignal,
): Promise<ImportDoc> {
  if (!isForeign(address)) throw new Error(`${address} is no file of another application`);
  return readFile({ address, name: name || nameIn(address) }, signal);
}
