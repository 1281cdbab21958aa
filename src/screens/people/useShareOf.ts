import { sharedTitle } from '@/model/notes/shareText';
import { own } from '@/model/own';
import { UNTITLED_PAGE } from '@/model/pages/pages';
import { type Shareable, shareInfoOf } from '@/sharing/shareInfo';
import { useNotes } from '@/state/useNotes';

/** How a note or page is shared, if it is. */
export const useShareOf = (item: Shareable) => useNotes(({ data }) => shareInfoOf(data, item));

/** The title of a note or page as other people see it. */
export const useItemTitle = ({ kind, localId }: Shareable): string =>
  useNotes(({ data }) =>
    kind === 'page'
      ? own(data.pages, localId)?.title || UNTITLED_PAGE
      : sharedTitle(own(data.blocks, localId)?.title ?? '') || 'This note',
  );
