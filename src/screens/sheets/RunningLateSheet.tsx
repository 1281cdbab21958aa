import { useLocalSearchParams, useRouter } from 'expo-router';
import { useState } from 'react';
import { own } from '@/model/own';
import { pageBlocks } from '@/model/pages/pages';
import { timelineNow } from '@/model/plans/nowNext';
import { pushTimeline } from '@/model/plans/shiftTimeline';
import { pageTimelineRef, type TimelineRef } from '@/model/plans/timelineMinutes';
import { presentTimeline, type TimelineTime } from '@/model/plans/timelineTime';
import type { Page } from '@/model/records';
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
  // Not updated as time passes: the row would change while the user looks at it.
  const [now] = useState(() => new Date());
  const present = page && presentTimeline(pageBlocks(data, pageId), page, now);
  const timeline = present ?? (page && pageTimelineRef(data, page));
  if (!page || !timeline) return <FormSheet title={TITLE} />;
  const current = present ? currentRow(present.time) : 0;
  return <PushTimes page={page} timeline={timeline} current={current} />;
}

const DELAYS = [5, 10, 15] as const;

type PushTimesProps = { page: Page; timeline: TimelineRef; current: number };

function PushTimes({ page, timeline, current }: PushTimesProps) {
  useClockPref();
  const router = useRouter();
  const closeSheets = useCloseSheets();
  const { rows } = timeline;
  const [minutes, setMinutes] = useState(15);
  const [isOther, setOther] = useState(false);
  const [chosen, choose] = useState<number>();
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

/** The index of the current or next row. */
function currentRow({ labels, minute, startHint }: TimelineTime): number {
  const place = timelineNow(labels, minute, startHint);
  return place?.now ?? place?.next ?? 0;
}
