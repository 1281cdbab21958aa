import { useLocalSearchParams, useRouter } from 'expo-router';
import { useMemo, useState } from 'react';
import { own } from '@/model/own';
import { pageBlocks } from '@/model/pages/pages';
import { nowAppliesToday, timelineNow } from '@/model/plans/nowNext';
import { pushTimeline } from '@/model/plans/shiftTimeline';
import { pageTimelineRef, type TimelineRef } from '@/model/plans/timelineMinutes';
import { presentTimeline, timelineTime } from '@/model/plans/timelineTime';
import type { Block, Page } from '@/model/records';
import { offerUndo } from '@/state/offerUndo';
import { useNotes } from '@/state/useNotes';
import { PageSheet } from '@/surfaces/pageLock/PageSheet';
import { Chip } from '@/ui/Chip';
import { notificationAsync, selectionAsync } from '@/ui/haptics';
import { RovingGroup } from '@/ui/roving/RovingGroup';
import { FormSheet } from '@/ui/sheet/FormSheet';
import { useCloseSheets } from '@/ui/sheet/useCloseSheets';
import { useClockPref } from '@/ui/time/useClockPref';
import { FromRow } from './runningLate/FromRow';
import { MinutesField } from './runningLate/MinutesField';
import { PushPreview } from './runningLate/PushPreview';
import { pushPage } from './runningLate/pushPage';

const TITLE = 'Running late';

/** Moves the rest of a page's timeline to later times. */
export function RunningLateSheet() {
  const { id } = useLocalSearchParams<{ id: string }>();
  return (
    <PageSheet about={{ pageId: id }}>
      <RunningLate pageId={id} />
    </PageSheet>
  );
}

function RunningLate({ pageId }: { pageId: string }) {
  const data = useNotes((notes) => notes.data);
  const page = own(data.pages, pageId);
  const [now] = useState(() => new Date());
  const timeline =
    page && (presentTimeline(pageBlocks(data, pageId), page, now) ?? pageTimelineRef(data, page));
  const block = timeline && own(data.blocks, timeline.blockId);
  if (!block) return <FormSheet title={TITLE} />;
  return <PushTimes page={page} timeline={timeline} block={block} />;
}

const DELAYS = [5, 10, 15] as const;

type PushTimesProps = { page: Page; timeline: TimelineRef; block: Block };

function PushTimes({ page, timeline, block }: PushTimesProps) {
  useClockPref();
  const router = useRouter();
  const closeSheets = useCloseSheets();
  const { segId, rows } = timeline;
  const [minutes, setMinutes] = useState(15);
  const [isOther, setOther] = useState(false);
  const [chosen, choose] = useState<number>();
  // Memoised, and not updated as time passes: the row would change while the user looks at it.
  const current = useMemo(() => currentRow(block, segId, page, rows), [block, segId, page, rows]);
  const first = chosen ?? current;
  const push = pushTimeline(rows, first, minutes);

  const runLate = () => {
    if (!push.preview.some(({ moved }) => moved)) return router.back();
    const { undo } = pushPage(page, timeline, push);
    void notificationAsync('success');
    closeSheets(() => offerUndo(`Pushed ${minutes} min`, undo, { kind: 'delete' }));
  };

  return (
    <FormSheet
      title={TITLE}
      action={{ label: `Push ${minutes} min`, disabled: minutes === 0, onPress: runLate }}
    >
      <RovingGroup role="tablist" aria-label="How late" style={CHIPS}>
        {DELAYS.map((delay) => (
          <Choice
            key={delay}
            label={`+${delay}`}
            selected={!isOther && minutes === delay}
            onPress={() => {
              setOther(false);
              setMinutes(delay);
            }}
          />
        ))}
        <Choice label="Other" selected={isOther} onPress={() => setOther(true)} />
      </RovingGroup>
      {isOther && <MinutesField minutes={minutes} onChange={setMinutes} />}
      <FromRow rows={rows} index={first} onChange={choose} />
      <PushPreview rows={rows} push={push} first={first} />
    </FormSheet>
  );
}

const CHIPS = { flexDirection: 'row', flexWrap: 'wrap', gap: 8 } as const;

type ChoiceProps = { label: string; selected: boolean; onPress: () => void };

const Choice = ({ label, selected, onPress }: ChoiceProps) => (
  <Chip
    role="tab"
    text={selected ? `✓ ${label}` : label}
    accessibilityLabel={label}
    selected={selected}
    onPress={() => {
      void selectionAsync();
      onPress();
    }}
  />
);

/** The index of the current or next row. The first row when the timeline isn't for today. */
function currentRow(block: Block, segId: string, page: Page, rows: TimelineRef['rows']): number {
  const labels = rows.map(({ label }) => label);
  const time = timelineTime(labels, new Date(), (day) => nowAppliesToday(block, segId, page, day));
  const place = time && timelineNow(time.labels, time.minute, time.startHint);
  return place?.now ?? place?.next ?? 0;
}
