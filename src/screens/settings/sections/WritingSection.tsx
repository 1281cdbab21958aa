import { device } from '@/platform/device';
import { useNotes } from '@/state/useNotes';
import { Section } from '@/ui/sheet/Section';
import { LinkRow, SwitchRow } from '../SettingRow';

export function WritingSection() {
  const smartFormat = useNotes(({ settings }) => settings.smartFormat);
  return (
    <Section title="Writing">
      <LinkRow
        to="/settings/smart"
        icon="smart"
        label="Smart Format"
        detail="Tidies notes when you finish"
        value={smartFormat ? 'On' : 'Off'}
      />
      <SwitchRow
        setting="openToTyping"
        icon="typing"
        label="Open to Typing"
        detail={
          device.hasTouch ? 'Keyboard up when you come back' : 'Ready to type when you come back'
        }
      />
      <SwitchRow
        setting="showTimestamps"
        icon="times"
        label="Show Times"
        detail="For the “when did I write that?” moments"
      />
      <SwitchRow
        setting="weeklyRecap"
        icon="notes"
        label="Weekly Recap"
        detail={`On Sundays, a look back at your week. Stays ${device.place}`}
      />
    </Section>
  );
}
