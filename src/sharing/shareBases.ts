import { whereTheyDiffer } from '@/model/layeredMap';
import { own } from '@/model/own';
import type { Block, NoteData, Page, ShareInfo } from '@/model/records';
import type { SavedState } from '@/model/savedState';
import { docFor, docHash, type ShareDoc } from './shareDoc';
import { type Shareable, type ShareKind, shareInfoOf } from './shareInfo';

/**
 * The common version for the three-way merge: the shared note or page as the server last had it on this device. Only
 * shares with unsent changes have one, since otherwise the note itself is the common version.
 */
export type ShareBase = ShareDoc &
  Pick<ShareInfo, 'version' | 'sent'> & {
    /** The document that is being sent, or whose response was lost. */
    readonly underway?: ShareDoc;
    /** Later versions that the user's other devices may have: see `syncedVersions.ts`. */
    readonly synced?: readonly ShareDoc[];
  };
export type ShareBases = Readonly<Record<string, ShareBase>>;

export const basesIn = (settings: SavedState['settings']): ShareBases =>
  settings.shareBases as ShareBases;

/**
 * Stores the common version of a share before its first unsent change. This runs on every keystroke, so it only looks at
 * records that have changed.
 */
export function keepBases(before: SavedState, after: SavedState): ShareBases {
  if (before.data === after.data) return basesIn(after.settings);
  const changed = new Map<string, Shareable>();
  const add = (kind: ShareKind, { id, shared }: Block | Page) =>
    shared && changed.set(shared.id, { kind, localId: id });

  const [oldNotes, notes] = whereTheyDiffer(before.data.blocks, after.data.blocks);
  for (const id of Object.keys({ ...oldNotes, ...notes })) {
    const was = own(oldNotes, id);
    const is = own(notes, id);
    if (was && is && !saysOther(was, is)) continue;
    const page = was?.pageId ? own(before.data.pages, was.pageId) : undefined;
    for (const note of [was, is]) if (note) add('note', note);
    if (page) add('page', page);
  }
  const [oldPages, pages] = whereTheyDiffer(before.data.pages, after.data.pages);
  for (const id of Object.keys({ ...oldPages, ...pages })) {
    const was = own(oldPages, id);
    const is = own(pages, id);
    if (was && is && !looksOther(was, is)) continue;
    for (const page of [was, is]) if (page) add('page', page);
  }
  return [...changed].reduce(
    (bases, [shareId, item]) =>
      withBase(bases, shareId, baseAfter(bases, shareId, item, before.data, after.data)),
    basesIn(after.settings),
  );
}

function baseAfter(
  bases: ShareBases,
  shareId: string,
  item: Shareable,
  before: NoteData,
  after: NoteData,
): ShareBase | null {
  // The note may have come into another share, of which its earlier content was never a version.
  const infoIn = (data: NoteData) => {
    const info = shareInfoOf(data, item);
    return info?.id === shareId ? info : undefined;
  };
  const was = infoIn(before);
  const is = infoIn(after);
  const isMarked = is !== undefined && isBrought(was, is);
  if (isMarked && docHash(docFor(after, item)) === is.sent) return null;
  const base = own(bases, shareId);
  if (base) return base;
  const doc = docFor(was ? before : after, item);
  // Without an earlier mark the note has just been shared, and there is no hash of a common version.
  const { version = 0, edits, removedBy } = was ?? is ?? {};
  const history = { ...(edits && { edits }), ...(removedBy && { removedBy }) };
  return doc && { ...doc, version, sent: was?.sent ?? '', ...history };
}

const saysOther = (before: Block, after: Block): boolean =>
  before.segments !== after.segments ||
  before.title !== after.title ||
  before.titlePlaceholder !== after.titlePlaceholder ||
  isBrought(before.shared, after.shared);

const looksOther = (before: Page, after: Page): boolean =>
  (['title', 'subtitle', 'blockIds', 'color', 'shade', 'date', 'emoji'] as const).some(
    (name) => before[name] !== after[name],
  ) || isBrought(before.shared, after.shared);

/** Whether a document or version number from the server was applied. */
const isBrought = (before: ShareInfo | undefined, after: ShareInfo | undefined): boolean =>
  after !== undefined && (before?.version !== after.version || before.sent !== after.sent);

/** A share on this device, with what the next merge or push needs. */
export type KnownShare = {
  readonly doc: ShareDoc;
  /** There are unsent changes. */
  readonly isChanged: boolean;
  /** The common version, or null if it is unknown. */
  readonly base: ShareBase | null;
};

export function knownShare(
  { data, settings }: SavedState,
  item: Shareable,
  info: ShareInfo,
): KnownShare | null {
  const doc = docFor(data, item);
  if (!doc) return null;
  const { version, sent } = info;
  if (docHash(doc) === sent) return { doc, isChanged: false, base: { ...doc, version, sent } };
  const base = own(basesIn(settings), info.id);
  // The base is unusable if a sync with the user's other device has replaced the note by another version.
  const isRight =
    base?.kind === item.kind && base.version <= version && docHash(base) === base.sent;
  return { doc, isChanged: true, base: isRight ? base : null };
}

/** Sets the common version of a share, or removes it. */
export const withBase = (bases: ShareBases, id: string, base: ShareBase | null): ShareBases => {
  if ((own(bases, id) ?? null) === base) return bases;
  if (base) return { ...bases, [id]: base };
  const { [id]: _, ...others } = bases;
  return others;
};
