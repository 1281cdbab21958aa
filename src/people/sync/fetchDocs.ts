import { isNumber, isPlainRecord, isText } from '@/model/exchange/checkValues';
import { rowsOf } from '../server/rowsOf';
import type { ShareClient } from '../shareDevice';

export type DocRow = { readonly id: string; readonly version: number; readonly doc: unknown };

const isDoc = (row: unknown): row is DocRow =>
  isPlainRecord(row) && isText(row.id) && isNumber(row.version) && 'doc' in row;

/** Documents per request: pages can be large, and a request has a time limit. */
const AT_ONCE = 20;

/** Downloads documents by their share ids. Null when any request failed. */
export async function fetchDocs(
  server: ShareClient,
  ids: readonly string[],
): Promise<ReadonlyMap<string, DocRow> | null> {
  const docs = new Map<string, DocRow>();
  for (let at = 0; at < ids.length; at += AT_ONCE) {
    const asked = server.from('shared_items').select('id,version,doc');
    const rows = await rowsOf(asked.in('id', ids.slice(at, at + AT_ONCE)), isDoc);
    if (!rows) return null;
    for (const row of rows) docs.set(row.id, row);
  }
  return docs;
}
