import { valuesOf } from '@/model/layeredMap';
import { blockPlainText } from '@/model/notes/plainText';
import { sharedTitle } from '@/model/notes/shareText';
import { UNTITLED_PAGE } from '@/model/pages/pages';
import type { Block, DayKey, NoteData, Page, ShareInfo } from '@/model/records';
import { cutText } from '@/model/text/wholeCharacters';
import type { ShareKind } from './shareInfo';
import { firstName } from './shareLook';

/** A shared note or page in a list of all of them. */
export type SharedRow = {
  readonly kind: ShareKind;
  readonly id: string;
  readonly title: string;
  readonly detail: string;
  /** The day to open. Missing for pages, and for other people's notes, which are shown on Today. */
  readonly dayKey?: DayKey;
};

type SharedRows = { readonly withMe: readonly SharedRow[]; readonly byMe: readonly SharedRow[] };

const LONGEST_TITLE = 60;

/** The label for a member's role. */
export const accessLabel = (role: ShareInfo['role']): string =>
  role === 'view' ? 'Can view' : 'Can edit';

/** All that others share with the user, and all that the user shares with others. */
export function sharedRows({ blocks, pages }: NoteData): SharedRows {
  const rows = [
    ...valuesOf(blocks).flatMap((block) =>
      block.shared && !block.pageId
        ? toRow(
            'note',
            block,
            block.shared,
            noteTitle(block),
            block.shared.mine ? block.dayKey : undefined,
          )
        : [],
    ),
    ...Object.values(pages).flatMap((page) =>
      page.shared ? toRow('page', page, page.shared, page.title.trim() || UNTITLED_PAGE) : [],
    ),
  ].sort((a, b) => a.title.localeCompare(b.title) || (a.id < b.id ? -1 : 1));
  return { withMe: rows.filter(({ mine }) => !mine), byMe: rows.filter(({ mine }) => mine) };
}

const toRow = (
  kind: ShareKind,
  { id }: Block | Page,
  shared: ShareInfo,
  title: string,
  dayKey?: DayKey,
) => ({
  kind,
  id,
  title,
  dayKey,
  mine: shared.mine,
  detail: shared.mine
    ? withWhom(shared.with)
    : `From ${firstName(shared.from ?? '') || 'a friend'} · ${accessLabel(shared.role)}`,
});

function noteTitle(block: Block): string {
  const [line = ''] = blockPlainText(block)
    .split('\n')
    .map((text) => text.trim())
    .filter(Boolean);
  return sharedTitle(block.title) || cutText(line, LONGEST_TITLE) || 'Shared note';
}

function withWhom(people: ShareInfo['with']): string {
  const names = people.map(firstName).filter(Boolean);
  if (names.length === 0) return 'Waiting for someone to join';
  const more = names.length > 2 ? ` +${names.length - 2}` : '';
  return `With ${names.slice(0, 2).join(', ')}${more}`;
}
