import { useFocusEffect } from 'expo-router';
import { useCallback, useState } from 'react';
import { device } from '@/platform/device';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { currentAppIcon } from '@/surfaces/appIcon/currentAppIcon';
import { wornTheme } from '@/theme/catalogue/themeById';
import { fontById } from '@/theme/fonts';
import { THEME_MIXES } from '@/theme/themeMixes';
import { Section } from '@/ui/sheet/Section';
import { ChoiceRow } from '../ChoiceRow';
import { AppIconTile } from '../icon/AppIconTile';
import { LinkRow, SwitchRow } from '../SettingRow';

const APPEARANCES = [
  { id: 'system', label: 'System' },
  { id: 'light', label: 'Light' },
  { id: 'dark', label: 'Dark' },
] as const;

export function LookSection() {
  const appearance = useNotes(({ settings }) => settings.appearance);
  const font = useNotes(({ settings }) => settings.font);
  const { updateSettings } = useNotes.getState();
  return (
    <Section title="Look and feel">
      <ThemeRow />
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
      <LinkRow to="/settings/font" icon="font" label="Writing Font" value={fontById(font).name} />
      {device.hasHomeScreen && <AppIconRow />}
    </Section>
  );
}

function ThemeRow() {
  const name = useNotes(({ settings }) => wornTheme(settings.theme, settings.gemsWon).name);
  const mode = useNotes(({ settings }) => settings.randomTheme);
  const mix = THEME_MIXES.find(({ id }) => id === mode)?.label ?? 'On';
  return (
    <LinkRow
      to="/settings/theme"
      icon="theme"
      label="Theme"
      detail={mode === 'off' ? 'Colours, ticks and voices' : `Theme Mix: ${mix}`}
      value={name}
    />
  );
}

function AppIconRow() {
  const [icon, setIcon] = useState(currentAppIcon);
  // The icon may have changed on the screen that this row opens.
  useFocusEffect(useCallback(() => setIcon(currentAppIcon()), []));
  return (
    <LinkRow
      to="/settings/icon"
      icon="appIcon"
      label="App Icon"
      value={icon.name}
      right={<AppIconTile icon={icon} size={29} />}
    />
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
