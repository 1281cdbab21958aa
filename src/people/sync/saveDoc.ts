import { isNumber, isPlainRecord, isText } from '@/model/exchange/checkValues';
import { cutText, dropHalfCharacters } from '@/model/text/wholeCharacters';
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
  /** No response: the document may or may not have arrived. */
  | 'unreached'
  /** The server fails at this document, or its response can't be used. */
  | 'failed';

type StoredItem = ItemRow & { readonly doc: unknown };

const LONGEST_TITLE = 200;
const TOO_LARGE = 413;
const NO_ROOM = '54000';
/** Data that breaks a rule, or is more than the database takes. */
const REFUSALS = /^(22|23|54)[0-9A-Z]{3}$/;

const isVersion = (value: unknown): value is number => Number.isInteger(value) && Number(value) > 0;

/**
 * A document as the server takes it, with the title that is shown in an invite. For one null character or half an
 * emoji, as imported text may have, PostgreSQL would refuse it whole.
 */
export function sendable(said: ShareDoc): { readonly doc: ShareDoc; readonly title: string } {
  const clean = (_: string, part: unknown) =>
    isText(part) ? dropHalfCharacters(part).replaceAll('\0', '') : part;
  const doc: ShareDoc = JSON.parse(JSON.stringify(said, clean));
  return { doc, title: cutText((doc.kind === 'note' ? doc.block : doc.page).title, LONGEST_TITLE) };
}

/** Saves a document if the server still has `version`, the one it is based on. */
export async function saveDoc(
  server: ShareClient,
  id: string,
  said: ShareDoc,
  version: number,
): Promise<SaveOutcome> {
  const { doc, title } = sendable(said);
  const sent = { p_id: id, p_doc: doc, p_title: title, p_base: version };
  const { data, error, status } = await server.rpc('save_doc', sent);
  if (!error) return outcomeOf(id, data);
  if (error.code === 'P0001') return 'gone';
  if (error.code === NO_ROOM) return 'full';
  if (status === 0) return 'unreached';
  return status === TOO_LARGE || REFUSALS.test(error.code) ? 'refused' : 'failed';
}

function outcomeOf(id: string, answer: unknown): SaveOutcome {
  if (answer === null) return 'gone';
  if (answer === -1) return { stale: null };
  if (isNumber(answer)) return isVersion(answer) ? { saved: answer } : 'failed';
  const item = isPlainRecord(answer) && { ...answer, id };
  return item && 'doc' in item && isItem(item) ? { stale: item as StoredItem } : 'failed';
}
