import { sharedTitle } from '@/model/notes/shareText';
import { own } from '@/model/own';
import { UNTITLED_PAGE } from '@/model/pages/pages';
import { type ShareKind, shareInfoOf } from '@/sharing/shareInfo';
import { useNotes } from '@/state/useNotes';

/** A note or page that somebody shares, or is about to. */
export type Shareable = { readonly kind: ShareKind; readonly id: string };

export const useShareOf = ({ kind, id }: Shareable) =>
  useNotes(({ data }) => shareInfoOf(data, kind, id));

/** What it is called for others. */
export const useItemTitle = ({ kind, id }: Shareable): string =>
  useNotes(({ data }) =>
    kind === 'page'
      ? own(data.pages, id)?.title || UNTITLED_PAGE
      : sharedTitle(own(data.blocks, id)?.title ?? '') || 'This note',
  );
