// What people share reaches each of their devices by itself, and there it looks as if it had been written anew.
// So devices hear of a share, too, version by version: who has one knows all that it says, and all that it
// says no more.

import { isSame } from '@/model/isSame';
import { markChanges } from '@/model/join/markChanges';
import {
  hasVersion,
  heardOf,
  joinHeard,
  latest,
  type Marks,
  namedMarks,
  packMarks,
  partMarks,
  toldBy,
} from '@/model/join/marks';
import { markedAs, waysOf } from '@/model/join/ways';
import { type Entries, entryOf, withChanges } from '@/model/layeredMap';
import { own } from '@/model/own';
import type { Block, NoteData, Page } from '@/model/records';
import type { Settings } from '@/model/settings';
import { knownShare } from '@/sharing/shareBases';
import { notesIn } from '@/sharing/shareDoc';
import { type SharedEntry, sharedList } from '@/sharing/sharedItems';
import type { KnownNotes } from './joinNotes';

type Tell = (marks: Marks) => Marks;

/** The notes with marks that name the version of a share in which others have got them. */
export function withShareMarks<T extends KnownNotes>(
  notes: T,
  settings: Settings,
  last: KnownNotes | null,
): T {
  const { data } = notes;
  let { heard, marks } = notes;
  for (const entry of sharedList(data)) {
    if (last && isAsBefore(last, data, entry)) continue;
    const { base } = knownShare({ data, settings }, entry, entry.info) ?? {};
    if (!base) continue;
    const { id } = entry.info;
    const tell: Tell = (one) => toldBy(id, base.version, one);
    const said = notesIn(base).map((note) => ({ ...note, saved: false }));
    const pages = base.kind === 'page' ? [base.page] : [];
    heard = joinHeard(heard, heardOf(id, base.version));
    marks = {
      days: marks.days,
      blocks: tellEach<Block>(marks.blocks, data.blocks, said, tell),
      pages: tellEach<Page>(marks.pages, data.pages, pages, tell),
    };
  }
  return { ...notes, heard, marks };
}

/** To compare hundreds of shared notes takes longer than a frame, and hardly any have changed. */
function isAsBefore({ data, heard }: KnownNotes, now: NoteData, entry: SharedEntry): boolean {
  const { kind, localId, info } = entry;
  const page = kind === 'page' ? own(now.pages, localId) : undefined;
  const ids = page?.blockIds ?? [localId];
  return (
    hasVersion(heard, info.id, info.version) &&
    own(data.pages, localId) === page &&
    ids.every((id) => entryOf(data.blocks, id) === entryOf(now.blocks, id))
  );
}

function tellEach<R extends Block | Page>(
  marks: Entries<Marks>,
  records: Entries<R>,
  said: readonly R[],
  tell: Tell,
): Entries<Marks> {
  const changes = said.flatMap((one) => {
    const [here, known] = [own(records, one.id), own(marks, one.id)];
    const told = here && known && markTold(known, here, { ...one, shared: here.shared }, tell);
    return told && !isSame(told, known) ? [[one.id, told] as const] : [];
  });
  return changes.length > 0 ? withChanges(marks, Object.fromEntries(changes)) : marks;
}

/** Whatever differs here from what the share says keeps its own marks: nobody else has got it yet. */
function markTold(marks: Marks, here: Block | Page, said: Block | Page, tell: Tell): Marks {
  const ways = waysOf(here);
  const parts = Object.keys(said).map((member) => markedAs(ways, member));
  const told = parts.map((part) => [part, tell(partMarks(marks, part))] as const);
  const whole = latest(tell(latest(partMarks(marks, ''))));
  const all = packMarks(whole, { ...namedMarks(marks), ...Object.fromEntries(told) });
  return markChanges(all, said, here, marks, ways);
}
