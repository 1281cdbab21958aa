import { useRouter } from 'expo-router';
import { memo } from 'react';
import { BlockView } from '@/editor/card/BlockView';
import { own } from '@/model/own';
import { UNTITLED_PAGE } from '@/model/pages/pages';
import type { Block } from '@/model/records';
import { useNotes } from '@/state/useNotes';
import { ask } from '@/ui/dialog/dialog';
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
      <BlockView
        block={note}
        savedSticker={false}
        onOpen={hasPlace ? open : undefined}
        onDelete={standalone ? () => void deleteLastCopy(note) : undefined}
      />
    </>
  );
});

async function deleteLastCopy({ id, fromPage }: Block): Promise<void> {
  const left = fromPage ? 'It’s no longer on a page' : 'Its day was deleted';
  const answer = await ask(
    'Delete this saved note?',
    `${left}, so this is the last copy. It can’t be recovered.`,
    [
      { label: 'Cancel', kind: 'cancel' },
      { label: 'Delete', kind: 'destructive' },
    ],
  );
  if (answer === 'Delete') useNotes.getState().deleteBlock(id);
}
