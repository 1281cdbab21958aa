import { withoutCrazyStyle } from '@/model/settings/crazyStyle';
import { useNotes } from '@/state/useNotes';
import { Section } from '@/ui/sheet/Section';
import { SwitchRow } from '../SettingRow';

export function AccessibilitySection() {
  return (
    <Section title="Accessibility">
      <SwitchRow
        setting="lowSensory"
        icon="lowSensory"
        label="Low Sensory"
        detail="Black and white, calm, nothing extra"
        onChange={(on) => calmDown('lowSensory', on)}
      />
      <SwitchRow
        setting="focusMode"
        icon="focus"
        label="Focus Mode"
        detail="While you write, only that note shows"
      />
      <SwitchRow
        setting="reduceMotion"
        icon="motion"
        label="Reduce Motion"
        detail="Fades instead of springs and hops"
        onChange={(on) => calmDown('reduceMotion', on)}
      />
      <SwitchRow
        setting="haptics"
        icon="haptics"
        label="Haptics"
        detail="Little taps you can feel"
      />
    </Section>
  );
}

/** Turns Crazy Style off for good, since it is neither calm nor still. */
function calmDown(setting: 'lowSensory' | 'reduceMotion', on: boolean): void {
  const { settings, updateSettings } = useNotes.getState();
  updateSettings({ ...(on && withoutCrazyStyle(settings)), [setting]: on });
}
