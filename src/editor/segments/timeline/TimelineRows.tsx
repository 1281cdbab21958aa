import { Fragment, type ReactNode, useCallback } from 'react';
import type { ViewStyle } from 'react-native';
import type { SegmentViewProps } from '@/editor/reading/segmentViewProps';
import { RowList } from '@/editor/rows/RowList';
import { type Timed, useTimedRows } from '@/editor/rows/useTimedRows';
import { own } from '@/model/own';
import { timelineNow } from '@/model/plans/nowNext';
import type { TimelineRow, TimelineSegment } from '@/model/records';
import { useNotes } from '@/state/useNotes';
import { useTodayKey } from '@/ui/time/useTodayKey';
import { ReadTimelineRow } from './ReadTimelineRow';
import { NO_TIME } from './timelineProps';
import { useTravelChips } from './travel/useTravelChips';
import { useGoldenRows } from './useGoldenRows';
import { useTimelineDay } from './useTimelineDay';
import { WrittenTimelineRow } from './WrittenTimelineRow';

type TimelineRowsProps = SegmentViewProps<TimelineSegment> & {
  /** The time of each row as it is shown. */
  times: readonly string[];
  /** Stands for the time of the first row while that is missing. */
  firstHint: string;
  column: ViewStyle;
};

/**
 * The rows of a timeline. What it tells of the present, such as "now" and when to leave, shows only
 * while it is read.
 */
export function TimelineRows(props: TimelineRowsProps) {
  const { block, seg, editing, startEdit, a11y, times, firstHint, column } = props;
  const { id: blockId } = block;
  const { id: segId, items } = seg;
  const page = useNotes(({ data }) => own(data.pages, block.pageId ?? ''));
  const today = useTodayKey();
  const labels = items.map((row) => row.label);
  const time = useTimelineDay(block, segId, page, today, labels);
  const marks = time && timelineNow(time.labels, time.minute, time.startHint);
  const golden = useGoldenRows(block, items, page, today);
  const travel = useTravelChips(items, page, time);

  const last = items.at(-1)?.id;
  const renderWritten = useCallback(
    (row: Timed<TimelineRow>, index: number, handle: ReactNode) => (
      <WrittenTimelineRow
        blockId={blockId}
        segId={segId}
        index={index}
        row={row}
        column={column}
        handle={handle}
        hint={index === 0 ? firstHint : NO_TIME}
        isFirst={index === 0}
        isLast={row.id === last}
      />
    ),
    [blockId, segId, firstHint, column, last],
  );
  return (
    <RowList
      blockId={blockId}
      segId={segId}
      renderWritten={renderWritten}
      role="list"
      rows={useTimedRows(items, times)}
      isWritten={editing}
      renderRead={(row, index) => (
        <Fragment key={row.id}>
          {!editing && travel.before(index)}
          <ReadTimelineRow
            row={row}
            column={column}
            startEdit={startEdit}
            a11y={a11y}
            hint={index === 0 ? firstHint : NO_TIME}
            isFirst={index === 0}
            isLast={row.id === last}
            isNow={!editing && marks?.now === index}
            isPast={marks?.past[index] ?? false}
            wait={!editing && marks?.next === index ? marks.nextIn : null}
            isGolden={!editing && golden.has(index)}
          />
          {!editing && travel.after(index)}
        </Fragment>
      )}
    />
  );
}
