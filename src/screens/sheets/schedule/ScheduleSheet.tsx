import { Stack, useLocalSearchParams, useRouter } from 'expo-router';
import { ruleLabel } from '@/model/notes/scheduleLabels';
import { repeatOf, type ScheduleRule, scheduleOf } from '@/model/notes/schedules';
import { own } from '@/model/own';
import type { Schedule } from '@/model/records';
import { todayKey } from '@/model/time/dayKey';
import { formatDaySeen } from '@/model/time/formatDay';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { syncScheduleNotices } from '@/surfaces/notices/scheduleNotices';
import { PageSheet } from '@/surfaces/pageLock/PageSheet';
import { UIFontContext } from '@/theme/useUIFont';
import { selectionAsync } from '@/ui/haptics';
import { GroupedScreen } from '@/ui/sheet/GroupedScreen';
import { CloseButton } from '@/ui/sheet/headerButtons';
import { Row } from '@/ui/sheet/Row';
import { Section } from '@/ui/sheet/Section';
import { useTodayKey } from '@/ui/time/useTodayKey';
import { say } from '@/voice/say';
import { DayChips } from './DayChips';
import { repeatChoices } from './repeatChoices';

const WHAT_COMES =
  'A fresh copy appears at the top of Today when it’s due, checklists unticked. Copies you don’t touch stay on their day.';

/** The copies keep the content that the note had when its repeat was last chosen. */
const HOW_TO_CHANGE =
  'Changed this note? Tap the same choice again, and the next copies change too.';

/** Makes a note come back on other days. */
export function ScheduleSheet() {
  const { blockId } = useLocalSearchParams<{ blockId: string }>();
  return (
    <>
      <Stack.Screen
        options={{ title: 'Schedule', headerLeft: () => <CloseButton label="Done" /> }}
      />
      <PageSheet about={{ blockId }}>
        <Repeats blockId={blockId} />
      </PageSheet>
    </>
  );
}

function Repeats({ blockId }: { blockId: string }) {
  const router = useRouter();
  const block = useNotes(({ data }) => own(data.blocks, blockId));
  const schedule = useNotes(({ settings }) => scheduleOf(settings, block));
  if (!block) return null;

  const setRule = (rule: ScheduleRule | null) => {
    useNotes.getState().setSchedule(blockId, rule);
    void syncScheduleNotices(rule !== null);
  };
  const setAndClose = (rule: ScheduleRule | null) => {
    setRule(rule);
    router.back();
    tellRule(blockId);
  };
  return (
    <UIFontContext value="system">
      <GroupedScreen>
        {block.pageId ? (
          schedule && <OnPage schedule={schedule} />
        ) : (
          <Choices
            schedule={schedule}
            isShared={block.shared !== undefined}
            onChoose={setAndClose}
            onPickDays={setRule}
          />
        )}
        {schedule && (
          <Section footer={dateNote(schedule)}>
            <Row
              destructive
              label="Stop scheduling"
              onPress={() => {
                void selectionAsync();
                setAndClose(null);
              }}
            />
          </Section>
        )}
      </GroupedScreen>
    </UIFontContext>
  );
}

/** A note that was moved to a page still comes back on its days. */
const OnPage = ({ schedule }: { schedule: Schedule }) => (
  <Section footer={WHAT_COMES}>
    <Row label={ruleLabel(schedule)} />
  </Section>
);

type ChoicesProps = {
  schedule: Schedule | undefined;
  isShared: boolean;
  onChoose: (rule: ScheduleRule) => void;
  onPickDays: (rule: ScheduleRule) => void;
};

function Choices({ schedule, isShared, onChoose, onPickDays }: ChoicesProps) {
  const today = useTodayKey();
  const repeat = schedule ? repeatOf(schedule) : 'week';
  const footer = [WHAT_COMES, schedule && HOW_TO_CHANGE, isShared && 'Only you get the copies.'];
  return (
    <>
      <Section label="Repeats" footer={footer.filter(Boolean).join(' ')}>
        {repeatChoices(schedule, today).map(({ label, detail, rule, chosen }) => (
          <Row
            key={label}
            label={label}
            detail={detail}
            checked={chosen}
            onPress={() => onChoose(rule)}
          />
        ))}
      </Section>
      {(repeat === 'week' || repeat === 'fortnight') && (
        <Section title={repeat === 'fortnight' ? 'Every other week on' : 'Or pick days'}>
          <DayChips
            days={schedule?.days ?? []}
            onChange={(days) => onPickDays({ days, every: repeat })}
          />
        </Section>
      )}
    </>
  );
}

/** The date that a monthly or yearly schedule counts from. */
function dateNote(schedule: Schedule): string | undefined {
  const isByDate = ['month', 'year'].includes(repeatOf(schedule));
  if (!isByDate || !schedule.start) return undefined;
  return `Set on ${formatDaySeen(todayKey(), schedule.start)}. Shorter months use their last day.`;
}

function tellRule(blockId: string): void {
  const { data, settings } = useNotes.getState();
  const schedule = scheduleOf(settings, own(data.blocks, blockId));
  const when = schedule && ruleLabel(schedule);
  const message = when
    ? say('scheduled', { when: when.charAt(0).toLowerCase() + when.slice(1) })
    : say('unscheduled');
  useUI.getState().showToast({ kind: 'info', message, durationMs: 2500 });
}
