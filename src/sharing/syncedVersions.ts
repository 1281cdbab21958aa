// A change that hasn't reached the sharing server yet reaches the user's other devices through their cloud, and one of them
// may send it. If the user has taken it back here in the meantime, it would look like a new change of somebody else. So
// each device remembers the versions that the others may have, with an id like that of an edit. A document lists the ids
// of the versions that it contains.

import type { NoteData } from '@/model/records';
import { type ShareBase, type ShareBases, withBase } from './shareBases';
import { docFor, docHash, lastChange, lastEdit, type ShareDoc } from './shareDoc';
import { shareInfoOf } from './shareInfo';

const MOST_VERSIONS = 5;

/** Remembers the versions of unsent shares that a sync has merged or uploaded. `synced` is the notes of each device. */
export const withSynced = (bases: ShareBases, synced: readonly NoteData[]): ShareBases =>
  Object.entries(bases).reduce((others, [id, base]) => {
    const known = base.synced ?? [];
    const ids = new Set(known.map(lastEdit));
    const added = synced
      .flatMap((data) => versionIn(data, id, base) ?? [])
      .filter((version) => ids.size < ids.add(lastEdit(version)).size);
    if (added.length === 0) return others;
    return withBase(others, id, { ...base, synced: [...known, ...added].slice(-MOST_VERSIONS) });
  }, bases);

/** The version of a share in the notes of one device. All devices give it the same id. */
function versionIn(data: NoteData, shareId: string, base: ShareBase): ShareDoc | null {
  const localId = base.kind === 'note' ? base.block.id : base.page.id;
  const item = { kind: base.kind, localId };
  const info = shareInfoOf(data, item);
  const doc = docFor(data, item);
  if (!doc || info?.id !== shareId) return null;
  // The other device will merge it with the server's last version first. Taken for known here, its changes would seem taken
  // back, and the two devices would replace each other's versions endlessly.
  if (info.version < base.version) return null;
  const hash = docHash(doc);
  const isFromServer = hash === info.sent && info.version > base.version;
  const edit = isFromServer ? info.edits?.at(-1) : `${lastChange(doc).toString(36)}.${hash}`;
  return edit ? { ...doc, edits: [edit] } : null;
}

const holds = (doc: ShareDoc, version: ShareDoc): boolean =>
  doc.edits?.includes(lastEdit(version) ?? '') ?? false;

/**
 * The latest version of this device that a document from the server contains: from a push whose response was lost, or sent
 * by another device of the user.
 */
export function lastVersionIn(doc: ShareDoc, base: ShareBase | undefined): ShareDoc | undefined {
  const versions = [...(base?.synced ?? []), ...(base?.underway ? [base.underway] : [])];
  return versions
    .filter((version) => holds(doc, version))
    .toSorted((a, b) => lastChange(a) - lastChange(b))
    .at(-1);
}

/** The later versions, which another device may still send. */
export function versionsAfter(doc: ShareDoc, base: ShareBase | undefined): readonly ShareDoc[] {
  const last = lastVersionIn(doc, base);
  const since = last ? lastChange(last) : 0;
  return (base?.synced ?? []).filter(
    (version) => !holds(doc, version) && lastChange(version) > since,
  );
}
