import { Text } from 'react-native';
import { restsBehindLock } from '@/model/notes/restsBehindLock';
import { ruleLabel } from '@/model/notes/scheduleLabels';
import type { Schedule } from '@/model/records';
import { useNotes } from '@/state/useNotes';
import { useTheme } from '@/theme/useTheme';
import { useUIFont } from '@/theme/useUIFont';
import { ask } from '@/ui/dialog/dialog';
import { GroupedScreen } from '@/ui/sheet/GroupedScreen';
import { Row } from '@/ui/sheet/Row';
import { Section } from '@/ui/sheet/Section';

const isBehindLock = (schedule: Schedule) => restsBehindLock(useNotes.getState().data, schedule);

const scheduleName = (schedule: Schedule) =>
  isBehindLock(schedule) ? 'On a locked page' : schedule.title.trim() || 'Untitled note';

/** Every note that repeats, and the way to stop one. */
export function ScheduleSettings() {
  const schedules = useNotes(({ settings }) => settings.schedules);
  return (
    <GroupedScreen title="Repeating Notes">
      {schedules.length === 0 ? (
        <NoSchedules />
      ) : (
        <Section footer="To change how often one comes back, open its note’s ••• on Today and choose “Repeat on other days…”.">
          {schedules.map((schedule) => (
            <Row
              key={schedule.id}
              label={scheduleName(schedule)}
              detail={`${ruleLabel(schedule)}${isBehindLock(schedule) ? ' · rests while locked' : ''}`}
              value="Stop"
              accessibilityHint="Stops this scheduled note"
              onPress={() => void askToStop(schedule)}
            />
          ))}
        </Section>
      )}
    </GroupedScreen>
  );
}

function NoSchedules() {
  const { colors } = useTheme();
  const font = useUIFont();
  return (
    <Section>
      <Text style={[font('400', 15, 21), { padding: 20, color: colors.secondary }]}>
        No repeating notes yet. Open a note’s ••• on Today and choose “Repeat on other days…” to
        have it come back every day, on weekdays, or whenever you like.
      </Text>
    </Section>
  );
}

async function askToStop(schedule: Schedule): Promise<void> {
  const answer = await ask(
    `Stop “${scheduleName(schedule)}”?`,
    'It won’t come back again. Notes it already made stay where they are.',
    [
      { label: 'Cancel', kind: 'cancel' },
      { label: 'Stop', kind: 'destructive' },
    ],
  );
  if (answer === 'Stop') useNotes.getState().stopSchedule(schedule.id);
}
