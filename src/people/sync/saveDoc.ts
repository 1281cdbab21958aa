import { isNumber, isPlainRecord } from '@/model/exchange/checkValues';
import { cutText } from '@/model/text/wholeCharacters';
import type { ShareDoc } from '@/sharing/shareDoc';
import type { ShareClient } from '../shareDevice';
import { type ItemRow, isItem } from './itemRows';

/** The result of sending a document. */
export type SaveOutcome =
  | { readonly saved: number }
  /** The server has a later version, which is returned if the server sent it. */
  | { readonly stale: StoredItem | null }
  /** The share has ended. */
  | 'gone'
  /** The server will never take this document. */
  | 'refused'
  /** Its owner has no room left there. */
  | 'full'
  /** No usable response: the document may or may not have arrived. */
  | 'failed';

type StoredItem = ItemRow & { readonly doc: unknown };

const LONGEST_TITLE = 200;
const TOO_LARGE = 413;
const NO_ROOM = '54000';
/** Data that breaks a rule, or is more than the database takes. */
const REFUSALS = /^(22|23|54)[0-9A-Z]{3}$/;

const isVersion = (value: unknown): value is number => Number.isInteger(value) && Number(value) > 0;

/** The title that is shown in an invite. */
export const titleOf = (doc: ShareDoc): string =>
  cutText((doc.kind === 'note' ? doc.block : doc.page).title, LONGEST_TITLE);

/** Saves a document if the server still has `version`, the one it is based on. */
export async function saveDoc(
  server: ShareClient,
  id: string,
  doc: ShareDoc,
  version: number,
): Promise<SaveOutcome> {
  const sent = { p_id: id, p_doc: doc, p_title: titleOf(doc), p_base: version };
  const { data, error, status } = await server.rpc('save_doc', sent);
  if (!error) return outcomeOf(id, data);
  if (error.code === 'P0001') return 'gone';
  if (error.code === NO_ROOM) return 'full';
  return status === TOO_LARGE || REFUSALS.test(error.code) ? 'refused' : 'failed';
}

function outcomeOf(id: string, answer: unknown): SaveOutcome {
  if (answer === null) return 'gone';
  if (answer === -1) return { stale: null };
  if (isNumber(answer)) return isVersion(answer) ? { saved: answer } : 'failed';
  const item = isPlainRecord(answer) && { ...answer, id };
  return item && 'doc' in item && isItem(item) ? { stale: item as StoredItem } : 'failed';
}
