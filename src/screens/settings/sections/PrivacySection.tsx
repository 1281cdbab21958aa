import { device } from '@/platform/device';
import { useNotes } from '@/state/useNotes';
import { toggleLock } from '@/surfaces/appLock/toggleLock';
import { Section } from '@/ui/sheet/Section';
import { LinkRow, SwitchRow } from '../SettingRow';

export function PrivacySection() {
  const isLocked = useNotes(({ settings }) => settings.lockRuvo);
  return (
    <Section title="Privacy and security">
      <LinkRow
        to="/settings/privacy"
        icon="privacy"
        label="Privacy"
        detail={`What stays ${device.place}`}
      />
      <SwitchRow
        setting="lockRuvo"
        icon="lock"
        label="Lock Vellumary"
        detail="Asks when Vellumary opens"
        onChange={(on) => void toggleLock(on)}
      />
      {isLocked && (
        <SwitchRow
          setting="lockHideOutside"
          icon="lock"
          label="Hide Text Outside the App"
          detail="Notifications and widgets"
        />
      )}
    </Section>
  );
}
