import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { Section } from '@/ui/sheet/Section';
import { ChoiceRow } from '../ChoiceRow';
import { SwitchRow } from '../SettingRow';

const APPEARANCES = [
  { id: 'system', label: 'System' },
  { id: 'light', label: 'Light' },
  { id: 'dark', label: 'Dark' },
] as const;

export function LookSection() {
  const appearance = useNotes(({ settings }) => settings.appearance);
  const { updateSettings } = useNotes.getState();
  return (
    <Section title="Look and feel">
      <SwitchRow
        setting="funExtras"
        icon="fun"
        label="Fun Extras"
        detail="Surprises and theme voices"
        onChange={setFunExtras}
      />
      <ChoiceRow
        icon="appearance"
        label="Appearance"
        value={appearance}
        choices={APPEARANCES}
        onChange={(id) => updateSettings({ appearance: id })}
      />
    </Section>
  );
}

function setFunExtras(funExtras: boolean): void {
  useNotes.getState().updateSettings({ funExtras });
  useUI.getState().showToast({
    kind: 'info',
    message: funExtras ? 'Fun’s back on ✨' : 'Serious mode. Fair enough.',
    durationMs: 2200,
  });
}
