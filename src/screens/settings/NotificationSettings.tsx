import type { Settings } from '@/model/settings';
import { openAppSettings } from '@/platform/links';
import { notifications } from '@/platform/notifications';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { HOW_TO_ALLOW, wantNotices } from '@/surfaces/notices/wantNotices';
import { Chevron } from '@/ui/sheet/Chevron';
import { GroupedScreen } from '@/ui/sheet/GroupedScreen';
import { Row } from '@/ui/sheet/Row';
import { Section } from '@/ui/sheet/Section';
import { TimeChip } from '@/ui/time/TimeChip';
import { SwitchRow } from './SettingRow';

const WHERE_MADE = notifications.onlyWhileOpen
  ? 'Everything is made in this browser, while Vellumary is open in a tab. Nothing is sent from a server.'
  : 'Everything is made on this phone. Nothing is sent from a server.';

const update = (patch: Partial<Settings>) => useNotes.getState().updateSettings(patch);

/**
 * Saves the setting. When something was switched on that the system doesn't allow, warns the user.
 */
function change(patch: Partial<Settings>, on: boolean): void {
  update(patch);
  if (on) wantNotices().catch(() => {});
}

/** What Vellumary posts as a notification, and what it shows at a set time of day. */
export function NotificationSettings() {
  const checkIn = useNotes(({ settings }) => settings.checkIn);
  const windDown = useNotes(({ settings }) => settings.windDown);
  const isRefused = useUI((ui) => ui.noticesRefused);
  return (
    <GroupedScreen title="Notifications">
      <Section footer={isRefused ? `Notifications are off. ${HOW_TO_ALLOW}` : WHERE_MADE}>
        <SwitchRow
          setting="topOfMind"
          label="Top of Mind"
          detail="Today’s notes at the top of your notifications"
          onChange={(on) => change({ topOfMind: on, topOfMindDoneFor: null }, on)}
        />
        <SwitchRow
          setting="itemReminders"
          label="Reminders"
          detail="For list items with a time, like “Call Mum at 3pm”"
          onChange={(on) => change({ itemReminders: on }, on)}
        />
        <SwitchRow
          setting="scheduleNotices"
          label="Repeating Notes"
          detail="A nudge at 8 am on days one comes back"
          onChange={(on) => change({ scheduleNotices: on }, on)}
        />
      </Section>

      <Section footer="Once a day, only when today’s lists still have things to tick. Tap it to go straight to the list.">
        <SwitchRow
          setting="checkIn"
          label="Check In on Open Lists"
          detail="“3 things still open on Shopping”"
          onChange={(on) => change({ checkIn: on }, on)}
        />
        {checkIn && (
          <TimeRow label="Time" name="Check-in time" setting="checkInTime" fallback="18:00" />
        )}
      </Section>

      <Section footer="After this time, Today dims a little and asks if there’s anything for tomorrow.">
        <SwitchRow setting="windDown" label="Wind-down" detail="“Anything for tomorrow?”" />
        {windDown && (
          <TimeRow label="From" name="Wind-down time" setting="windDownTime" fallback="21:00" />
        )}
      </Section>

      <PhoneSettings />
    </GroupedScreen>
  );
}

type TimeRowProps = {
  label: string;
  /** What a screen reader calls the time. */
  name: string;
  setting: 'checkInTime' | 'windDownTime';
  fallback: string;
};

function TimeRow({ label, name, setting, fallback }: TimeRowProps) {
  const time = useNotes(({ settings }) => settings[setting]);
  return (
    <Row
      label={label}
      right={
        <TimeChip
          label={name}
          value={time}
          fallback={fallback}
          // A time without a half of the day, such as "6", means the evening here.
          start="12:00"
          onChange={(chosen) => update({ [setting]: chosen })}
        />
      }
    />
  );
}

function PhoneSettings() {
  const open = openAppSettings;
  if (!open) return null;
  return (
    <Section>
      <Row
        label="Notification Settings"
        detail="Sounds, banners and the Lock Screen, in your phone’s Settings"
        right={<Chevron />}
        onPress={() => open().catch(() => {})}
      />
    </Section>
  );
}
