import { Fragment } from 'react';
import { View } from 'react-native';
import { own } from '@/model/own';
import { timelineNow } from '@/model/plans/nowNext';
import { useNotes } from '@/state/useNotes';
import { useTodayKey } from '@/ui/time/useTodayKey';
import { ReadTimelineRow } from './ReadTimelineRow';
import type { TimelineProps } from './timelineProps';
import { useTravelChips } from './travel/useTravelChips';
import { useGoldenRows } from './useGoldenRows';
import { useTimelineDay } from './useTimelineDay';

export function ReadTimeline({ block, seg, times, startEdit, a11y, ...looks }: TimelineProps) {
  const page = useNotes(({ data }) => own(data.pages, block.pageId ?? ''));
  const today = useTodayKey();
  const labels = seg.items.map((row) => row.label);
  const time = useTimelineDay(block, page, today, labels);
  const marks = time && timelineNow(labels, time.minute, time.startHint);
  const golden = useGoldenRows(block, seg.items, page, today);
  const travel = useTravelChips(seg.items, page, time);
  return (
    <View role="list">
      {seg.items.map((row, index) => (
        <Fragment key={row.id}>
          {travel.before(index)}
          <ReadTimelineRow
            row={row}
            time={times[index] ?? ''}
            isFirst={index === 0}
            isLast={index === seg.items.length - 1}
            isNow={marks?.now === index}
            isPast={marks?.past[index] ?? false}
            wait={marks?.next === index ? marks.nextIn : null}
            isGolden={golden.has(index)}
            startEdit={startEdit}
            a11y={a11y}
            {...looks}
          />
          {travel.after(index)}
        </Fragment>
      ))}
    </View>
  );
}
