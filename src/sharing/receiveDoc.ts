import { tombstone } from '@/model/exchange/tombstone';
import { isSame } from '@/model/isSame';
import { blockPlainText } from '@/model/notes/plainText';
import { own } from '@/model/own';
import type { Millis, NoteData, ShareInfo } from '@/model/records';
import type { SavedState } from '@/model/savedState';
import type { Settings } from '@/model/settings';
import { applyDoc, isAlone } from './applyDoc';
import { giveWay } from './giveWay';
import { mergeDocs } from './mergeDocs';
import { basesIn, knownShare, withBase } from './shareBases';
import { docFor, docHash, editOf, notesIn, type ShareDoc, wordsOf } from './shareDoc';
import { shareInfoOf } from './shareInfo';

const linesIn = (doc: ShareDoc): readonly string[] => [
  ...(doc.kind === 'page' ? [doc.page.title, doc.page.subtitle] : []),
  ...notesIn(doc).flatMap((note) => [note.title, ...blockPlainText(note).split('\n')]),
];

/** Whether there are words that the other document doesn't have: of two titles a merge keeps only one. */
function saysMore(doc: ShareDoc, other: ShareDoc): boolean {
  const known = new Set(linesIn(other));
  return linesIn(doc).some((line) => line !== '' && !known.has(line));
}

/** Sets aside what the user made of notes that others took off a page, and now put back. */
const withoutRewritten = (data: NoteData, doc: ShareDoc): NoteData =>
  (doc.kind === 'page' ? doc.blocks : []).reduce((left, note) => {
    const here = own(left.blocks, note.id);
    const isOther = here && isAlone(here) && !isSame(wordsOf(here), wordsOf(note));
    return isOther ? giveWay(left, { kind: 'note', localId: note.id }) : left;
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
  const info = { ...mark, sent: docHash(doc) };
  const merge = (base: ShareDoc | null, ours: ShareDoc) =>
    mergeDocs(base, ours, doc, syncTombstones);

  const here = shareInfoOf(state.data, item);
  const known = here && knownShare(state, item, here);
  // Without a mark it came from a backup, or stayed when an earlier share ended.
  const unmarked = known ? null : docFor(state.data, item);
  const isApart =
    unmarked !== null &&
    !mark.mine &&
    (docHash(merge(null, unmarked)) !== info.sent || saysMore(unmarked, doc));
  // What somebody wrote for themselves since is not for the others.
  const data = isApart ? giveWay(state.data, item) : state.data;

  let merged = doc;
  if (known && here && doc.since !== undefined && doc.since < here.version) {
    merged = merge(null, known.doc);
  } else if (known?.isChanged) {
    // Nobody else has changed it, or what was sent has arrived and only the answer was lost.
    const sending = own(basesIn(state.settings), info.id)?.sending;
    const isKnown = here?.sent === info.sent || sending === editOf(doc);
    merged = merge(isKnown ? doc : known.base, known.doc);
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
