import type { ReactNode } from 'react';
import type { Settings } from '@/model/settings';
import { notifications } from '@/platform/notifications';
import { useNotes } from '@/state/useNotes';
import { wantNotices } from '@/surfaces/notices/wantNotices';
import { useTheme } from '@/theme/useTheme';
import { Icon } from '@/ui/Icon';
import { GroupedScreen } from '@/ui/sheet/GroupedScreen';
import { Row, ToggleRow } from '@/ui/sheet/Row';
import { Section } from '@/ui/sheet/Section';
import { TimeChip } from '@/ui/time/TimeChip';

const WHERE_MADE = notifications.onlyWhileOpen
  ? 'Everything is made in this browser, while Vellumary is open in a tab. Nothing is sent from a server.'
  : 'Everything is made on this phone. Nothing is sent from a server.';

const update = (patch: Partial<Settings>) => useNotes.getState().updateSettings(patch);

/** Writes what was switched, and warns whoever switched something on that can't come. */
function change(patch: Partial<Settings>, on: boolean): void {
  update(patch);
  if (on) wantNotices().catch(() => {});
}

/** What Vellumary posts as a notification, and what it shows at a set time of day. */
export function NotificationSettings() {
  const settings = useNotes((notes) => notes.settings);
  const { checkIn, checkInTime, windDown, windDownTime } = settings;
  const { openSettings } = notifications;
  const { colors } = useTheme();
  return (
    <GroupedScreen title="Notifications">
      <Section footer={WHERE_MADE}>
        <ToggleRow
          label="Top of Mind"
          detail="Today’s notes at the top of your notifications"
          on={settings.topOfMind}
          onChange={(on) => change({ topOfMind: on, topOfMindDoneFor: null }, on)}
        />
        <ToggleRow
          label="Reminders"
          detail="For list items with a time, like “Call Mum at 3pm”"
          on={settings.itemReminders}
          onChange={(on) => change({ itemReminders: on }, on)}
        />
        <ToggleRow
          label="Repeating Notes"
          detail="A nudge at 8 am on days one comes back"
          on={settings.scheduleNotices}
          onChange={(on) => change({ scheduleNotices: on }, on)}
        />
      </Section>

      <Section footer="Once a day, only when today’s lists still have things to tick. Tap it to go straight to the list.">
        <ToggleRow
          label="Check In on Open Lists"
          detail="“3 things still open on Shopping”"
          on={checkIn}
          onChange={(on) => change({ checkIn: on }, on)}
        />
        {checkIn && (
          <TimeRow label="Time">
            <TimeChip
              label="Check-in time"
              value={checkInTime}
              fallback="18:00"
              start={NOON}
              onChange={(time) => update({ checkInTime: time })}
            />
          </TimeRow>
        )}
      </Section>

      <Section footer="After this time, Today dims a little and asks if there’s anything for tomorrow.">
        <ToggleRow
          label="Wind-down"
          detail="“Anything for tomorrow?”"
          on={windDown}
          onChange={(on) => update({ windDown: on })}
        />
        {windDown && (
          <TimeRow label="From">
            <TimeChip
              label="Wind-down time"
              value={windDownTime}
              fallback="21:00"
              start={NOON}
              onChange={(time) => update({ windDownTime: time })}
            />
          </TimeRow>
        )}
      </Section>

      {openSettings && (
        <Section>
          <Row
            label="Notification Settings"
            detail="Sounds, banners and the Lock Screen, in your phone’s Settings"
            right={<Icon fallback="chevron-forward" size={16} color={colors.checkDone} />}
            onPress={() => openSettings().catch(() => {})}
          />
        </Section>
      )}
    </GroupedScreen>
  );
}

/** Who types a bare "6" here means the evening. */
const NOON = '12:00';

const TimeRow = ({ label, children }: { label: string; children: ReactNode }) => (
  <Row label={label} right={children} />
);
