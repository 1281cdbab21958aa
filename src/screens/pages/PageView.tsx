import { useCallback, useMemo, useRef, useState } from 'react';
import { useShallow } from 'zustand/react/shallow';
import { FocusFade } from '@/editor/column/FocusFade';
import { NoteList } from '@/editor/column/NoteList';
import { type ColumnHandle, WritingColumn } from '@/editor/column/WritingColumn';
import { own } from '@/model/own';
import { pageBlocks } from '@/model/pages/pages';
import { shareAccess } from '@/sharing/shareAccess';
import { useNotes } from '@/state/useNotes';
import { LongColumn } from '@/ui/scroll/LongColumn';
import { pageTip } from '@/voice/tips';
import { TipCaption } from '../TipCaption';
import { PageFooter } from './PageFooter';
import { PageHeading } from './PageHeading';
import { pagePlace } from './pagePlace';
import { StartFrom } from './StartFrom';
import { useStartedSection } from './startSectionOnPage';

type PageViewProps = {
  pageId: string;
  /** A note to scroll to. */
  focusBlockId?: string;
};

/** A page as a document: its heading, and its notes in their order. */
export function PageView({ pageId, focusBlockId }: PageViewProps) {
  const column = useRef<ColumnHandle>(null);
  const reveal = useCallback<ColumnHandle['reveal']>(
    (...places) => column.current?.reveal(...places),
    [],
  );
  const [dragging, setDragging] = useState(false);
  const place = useMemo(() => pagePlace(pageId), [pageId]);
  const page = useNotes(({ data }) => own(data.pages, pageId));
  const ids = useNotes(useShallow(({ data }) => pageBlocks(data, pageId).map(({ id }) => id)));
  useStartedSection(pageId);
  if (!page) return null;

  const isEmpty = ids.length === 0;
  const canChange = shareAccess(page.shared) === 'full';
  return (
    <WritingColumn ref={column} still={dragging}>
      <FocusFade still>
        <PageHeading page={page} isNew={isEmpty} />
      </FocusFade>
      <LongColumn style={{ paddingTop: 20 }}>
        <FocusFade>{canChange && <PageTip />}</FocusFade>
        {canChange && isEmpty && <StartFrom pageId={pageId} />}
        <NoteList
          ids={ids}
          place={place}
          adds="last"
          canAdd={canChange && !dragging}
          canMove={canChange}
          focusBlockId={focusBlockId}
          onReveal={reveal}
          onDragActiveChange={setDragging}
        />
        {!isEmpty && (
          <FocusFade>
            <PageFooter pageId={pageId} shown={!dragging} />
          </FocusFade>
        )}
      </LongColumn>
    </WritingColumn>
  );
}

function PageTip() {
  const tip = useNotes(({ settings }) => pageTip(settings));
  return tip && <TipCaption tip={tip} style={{ marginBottom: 16 }} />;
}
