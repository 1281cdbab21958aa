import { tombstone } from '@/model/exchange/tombstone';
import { own } from '@/model/own';
import type { Millis, NoteData, ShareInfo } from '@/model/records';
import type { SavedState } from '@/model/savedState';
import type { Settings, Tombstones } from '@/model/settings';
import { applyDoc, isAlone } from './applyDoc';
import { giveWay } from './giveWay';
import { mergeDocs } from './mergeDocs';
import { basesIn, knownShare, withBase } from './shareBases';
import { docFor, docHash, type ShareDoc } from './shareDoc';
import { shareInfoOf } from './shareInfo';

/** Whether there is anything in it that the other document doesn't have. */
const saysMore = (doc: ShareDoc, other: ShareDoc, deleted: Tombstones): boolean =>
  docHash(mergeDocs(null, doc, other, deleted)) !== docHash(other);

/** Sets aside what the user made of notes that others took off a page, and now put back. */
const withoutRewritten = (data: NoteData, doc: ShareDoc): NoteData =>
  (doc.kind === 'page' ? doc.blocks : []).reduce((left, block) => {
    const item = { kind: 'note', localId: block.id } as const;
    const here = own(left.blocks, block.id);
    const ours = here && isAlone(here) && docFor(left, item);
    return ours && saysMore(ours, { ...item, format: doc.format, block }, {})
      ? giveWay(left, item)
      : left;
  }, data);

/**
 * The notes once a document from the server has arrived. What was changed here meanwhile stays, and goes to the
 * others with the next save.
 */
export function receiveDoc(
  state: SavedState,
  doc: ShareDoc,
  mark: Omit<ShareInfo, 'sent'>,
  now: Millis,
): SavedState {
  const id = doc.kind === 'note' ? doc.block.id : doc.page.id;
  const item = { kind: doc.kind, localId: id };
  const { syncTombstones } = state.settings;
  const info = { ...mark, sent: docHash(doc), edits: doc.edits ?? [] };
  const merge = (base: ShareDoc | null, ours: ShareDoc) =>
    mergeDocs(base, ours, doc, syncTombstones);

  const here = shareInfoOf(state.data, item);
  const known = here && knownShare(state, item, here);
  // Without a mark it came from a backup, or stayed when an earlier share ended.
  const unmarked = known ? null : docFor(state.data, item);
  const isApart = unmarked !== null && !mark.mine && saysMore(unmarked, doc, syncTombstones);
  // What somebody wrote for themselves since is not for the others.
  const data = isApart ? giveWay(state.data, item) : state.data;

  let merged = doc;
  if (known && here && doc.since !== undefined && doc.since < here.version) {
    merged = merge(null, known.doc);
  } else if (known?.isChanged) {
    const { underway } = own(basesIn(state.settings), info.id) ?? {};
    // What was sent has arrived, and only the answer was lost.
    const hasArrived = underway && info.edits.includes(underway.edits?.at(-1) ?? '');
    const common = here?.sent === info.sent ? doc : known.base;
    merged = merge(hasArrived ? underway : common, known.doc);
  } else if (unmarked && mark.mine) merged = merge(null, unmarked);

  const applied = applyDoc(withoutRewritten(data, merged), merged, info);
  const isSettled = docHash(docFor(applied, item)) === info.sent;
  const base = isSettled ? null : { ...doc, version: info.version, sent: info.sent };
  const gone = (own(data.pages, id)?.blockIds ?? []).filter(
    (noteId) => own(data.blocks, noteId) && !own(applied.blocks, noteId),
  );
  const settings: Settings = {
    ...tombstone(state.settings, gone, now),
    shareBases: withBase(basesIn(state.settings), info.id, base),
  };
  return { data: applied, settings };
}
