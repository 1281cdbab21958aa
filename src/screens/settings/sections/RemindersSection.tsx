import { useNotes } from '@/state/useNotes';
import { Section } from '@/ui/sheet/Section';
import { LinkRow } from '../SettingRow';

export function RemindersSection() {
  const count = useNotes(({ settings }) => settings.schedules.length);
  return (
    <Section title="Reminders">
      <LinkRow
        to="/settings/notifications"
        icon="notifications"
        label="Notifications"
        detail="Top of Mind and reminders"
      />
      <LinkRow
        to="/settings/schedules"
        icon="repeating"
        label="Repeating Notes"
        detail={repeatingLine(count)}
        value={count > 0 ? String(count) : undefined}
      />
    </Section>
  );
}

function repeatingLine(count: number): string {
  if (count === 0) return 'Notes that come back on days you pick';
  return count === 1 ? '1 comes back on its days' : `${count} come back on their days`;
}
