import { useRouter } from 'expo-router';
import { memo } from 'react';
import { BlockView } from '@/editor/card/BlockView';
import { own } from '@/model/own';
import { UNTITLED_PAGE } from '@/model/pages/pages';
import type { Block } from '@/model/records';
import { useNotes } from '@/state/useNotes';
import { DateStamp } from './DateStamp';

/**
 * A saved note under the stamp that says where it is from. A tap leads there, or, where there is no such
 * place any more, opens the note here.
 */
export const SavedNote = memo(function SavedNote({ note, index }: { note: Block; index: number }) {
  const router = useRouter();
  const { id, dayKey, pageId, standalone, fromPage } = note;
  const page = useNotes(({ data }) =>
    pageId ? own(data.pages, pageId)?.title || UNTITLED_PAGE : undefined,
  );
  const hasPlace = useNotes(({ data: { days, pages } }) =>
    (pageId ? own(pages, pageId)?.blockIds : own(days, dayKey))?.includes(id),
  );

  const open = () =>
    pageId
      ? router.push({ pathname: '/page/[id]', params: { id: pageId, block: id } })
      : router.push({ pathname: '/day/[date]', params: { date: dayKey, block: id } });

  return (
    <>
      <DateStamp
        dayKey={dayKey}
        deleted={standalone}
        page={standalone ? fromPage : page}
        index={index}
      />
      <BlockView block={note} savedSticker={false} onOpen={hasPlace ? open : undefined} />
    </>
  );
});
