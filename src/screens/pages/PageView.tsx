import { useCallback, useMemo, useRef, useState } from 'react';
import { useShallow } from 'zustand/react/shallow';
import { AddSection } from '@/editor/column/AddSection';
import { NoteList } from '@/editor/column/NoteList';
import { type ColumnHandle, WritingColumn } from '@/editor/column/WritingColumn';
import { own } from '@/model/own';
import { pageBlocks } from '@/model/pages/pages';
import { useNotes } from '@/state/useNotes';
import { LongColumn } from '@/ui/LongColumn';
import { addNoteOnPage } from './addNoteOnPage';
import { PageHeading } from './PageHeading';
import { pagePlace } from './pagePlace';
import { useStartedSection } from './startSectionOnPage';

type PageViewProps = {
  pageId: string;
  /** A note to bring into sight. */
  focusBlockId?: string;
};

/** A page as a document: its heading, and its notes in their order. */
export function PageView({ pageId, focusBlockId }: PageViewProps) {
  const column = useRef<ColumnHandle>(null);
  const reveal = useCallback<ColumnHandle['reveal']>((view) => column.current?.reveal(view), []);
  const [dragging, setDragging] = useState(false);
  const place = useMemo(() => pagePlace(pageId), [pageId]);
  const page = useNotes(({ data }) => own(data.pages, pageId));
  const ids = useNotes(useShallow(({ data }) => pageBlocks(data, pageId).map(({ id }) => id)));
  useStartedSection(pageId);
  if (!page) return null;
  return (
    <WritingColumn ref={column} still={dragging}>
      <PageHeading page={page} />
      <LongColumn style={{ paddingTop: 20 }}>
        <NoteList
          ids={ids}
          place={place}
          adds="last"
          canAdd={!dragging}
          focusBlockId={focusBlockId}
          onReveal={reveal}
          onDragActiveChange={setDragging}
        />
        {ids.length === 0 && <AddSection waveKey={pageId} onAdd={() => addNoteOnPage(pageId, 0)} />}
      </LongColumn>
    </WritingColumn>
  );
}
