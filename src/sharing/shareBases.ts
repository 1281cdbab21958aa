import { whereTheyDiffer } from '@/model/layeredMap';
import { own } from '@/model/own';
import type { Block, NoteData, Page, ShareInfo } from '@/model/records';
import type { SavedState } from '@/model/savedState';
import { docFor, docHash, type ShareDoc } from './shareDoc';
import { type Shareable, type ShareKind, shareInfoOf } from './shareInfo';

/**
 * What a shared note or page said when it was last the same for all, and at which version. As long as nothing
 * was changed here since, that is what it says anyway, so only what the others are yet to hear of has one.
 */
export type ShareBase = ShareDoc &
  Pick<ShareInfo, 'version' | 'sent'> & {
    /** What was sent last. Nobody knows yet whether it has arrived. */
    readonly underway?: ShareDoc;
  };
type ShareBases = Readonly<Record<string, ShareBase>>;

export const basesIn = (settings: SavedState['settings']): ShareBases =>
  settings.shareBases as ShareBases;

/**
 * Keeps what a shared note or page said before its first change. It is asked with every typed character, so
 * nothing is compared or copied but what was changed.
 */
export function keepBases(before: SavedState, after: SavedState): ShareBases {
  if (before.data === after.data) return basesIn(after.settings);
  const changed = new Map<string, Shareable>();
  const add = (kind: ShareKind, { id, shared }: Block | Page) =>
    shared && changed.set(shared.id, { kind, localId: id });

  const [oldNotes, notes] = whereTheyDiffer(before.data.blocks, after.data.blocks);
  for (const id of Object.keys({ ...oldNotes, ...notes })) {
    const [was, is] = [own(oldNotes, id), own(notes, id)];
    if (was && is && !saysOther(was, is)) continue;
    const page = was?.pageId ? own(before.data.pages, was.pageId) : undefined;
    for (const note of [was, is]) if (note) add('note', note);
    if (page) add('page', page);
  }
  const [oldPages, pages] = whereTheyDiffer(before.data.pages, after.data.pages);
  for (const id of Object.keys({ ...oldPages, ...pages })) {
    const [was, is] = [own(oldPages, id), own(pages, id)];
    if (was && is && !looksOther(was, is)) continue;
    for (const page of [was, is]) if (page) add('page', page);
  }
  return [...changed].reduce(
    (bases, [shareId, item]) =>
      withBase(bases, shareId, baseAfter(own(bases, shareId), item, before.data, after.data)),
    basesIn(after.settings),
  );
}

function baseAfter(
  base: ShareBase | undefined,
  item: Shareable,
  before: NoteData,
  after: NoteData,
): ShareBase | null {
  const [was, is] = [shareInfoOf(before, item), shareInfoOf(after, item)];
  const isMarked = is !== undefined && isBrought(was, is);
  if (isMarked && docHash(docFor(after, item)) === is.sent) return null;
  if (base) return base;
  const doc = docFor(was ? before : after, item);
  // It was changed before it was shared, so nobody here knows what was in common.
  const { version = 0, edits } = was ?? is ?? {};
  return doc && { ...doc, version, sent: was?.sent ?? '', ...(edits && { edits }) };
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

/** Whether somebody else has changed it, or has told which version this is. */
const isBrought = (before: ShareInfo | undefined, after: ShareInfo | undefined): boolean =>
  after !== undefined && (before?.version !== after.version || before.sent !== after.sent);

/** What there is of a share on this device, when it can be merged with what the others have. */
export type KnownShare = {
  readonly doc: ShareDoc;
  /** Something was changed that the others are yet to hear of. */
  readonly isChanged: boolean;
  /** What both last had in common. Null when that can't be told. */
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
  // Another device of the user's may have brought an earlier version than was here already.
  const isRight =
    base?.kind === item.kind && base.version <= version && docHash(base) === base.sent;
  return { doc, isChanged: true, base: isRight ? base : null };
}

/** With another base for a share, or without one. */
export const withBase = (bases: ShareBases, id: string, base: ShareBase | null): ShareBases => {
  if ((own(bases, id) ?? null) === base) return bases;
  if (base) return { ...bases, [id]: base };
  const { [id]: _, ...others } = bases;
  return others;
};
