import { isNumber, isPlainRecord, isText } from '@/model/exchange/checkRecords';
import { rowsOf } from '../server/rowsOf';
import type { ShareClient } from '../shareDevice';

type DocRow = { readonly id: string; readonly version: number; readonly doc: unknown };

const isDoc = (row: unknown): row is DocRow =>
  isPlainRecord(row) && isText(row.id) && isNumber(row.version) && 'doc' in row;

/** Whole pages may come, and a slow line brings so many in time. */
const AT_ONCE = 20;

/** Documents by the ids of their items. Null when not all of them could be asked for. */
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
