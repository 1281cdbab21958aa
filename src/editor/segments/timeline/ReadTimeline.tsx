import { View } from 'react-native';
import { own } from '@/model/own';
import { useNotes } from '@/state/useNotes';
import { useTodayKey } from '@/ui/time/useTodayKey';
import { ReadTimelineRow } from './ReadTimelineRow';
import type { TimelineProps } from './timelineProps';
import { useGoldenRows } from './useGoldenRows';
import { useNowNext } from './useNowNext';

export function ReadTimeline({ block, seg, times, startEdit, a11y, ...looks }: TimelineProps) {
  const page = useNotes(({ data }) => own(data.pages, block.pageId ?? ''));
  const today = useTodayKey();
  const marks = useNowNext(block, seg.items, page, today);
  const golden = useGoldenRows(block, seg.items, page, today);
  return (
    <View role="list">
      {seg.items.map((row, index) => (
        <ReadTimelineRow
          key={row.id}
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
      ))}
    </View>
  );
}
