import { type Href, useRouter } from 'expo-router';
import type { Settings } from '@/model/settings';
import { useNotes } from '@/state/useNotes';
import { Row, type RowProps, ToggleRow } from '@/ui/sheet/Row';
import { SettingsIcon } from '@/ui/sheet/SettingsIcon';
import type { SettingsIconKind } from '@/ui/sheet/settingsGlyphs';

type SettingRowProps = Pick<RowProps, 'label' | 'detail' | 'accessibilityHint'>;

type LinkRowProps = SettingRowProps &
  Pick<RowProps, 'value' | 'right' | 'leading'> & { icon?: SettingsIconKind; to: Href };

/** Opens another screen of the settings. */
export function LinkRow({ icon, to, ...row }: LinkRowProps) {
  const router = useRouter();
  return (
    <Row
      leading={icon && <SettingsIcon kind={icon} />}
      leadingWidth={30}
      {...row}
      onPress={() => router.push(to)}
    />
  );
}

/** The settings that are either on or off. */
type Switches = { [Name in keyof Settings]: Settings[Name] extends boolean ? Name : never };
type SwitchName = Switches[keyof Settings];

type SwitchRowProps = SettingRowProps & {
  setting: SwitchName;
  icon?: SettingsIconKind;
  /** Called instead of saving the setting, where a change takes more than that. */
  onChange?: (on: boolean) => void;
};

/**
 * Turns one setting on and off.
 *
 *     <SwitchRow setting="haptics" icon="haptics" label="Haptics" />
 */
export function SwitchRow({ setting, icon, onChange, ...row }: SwitchRowProps) {
  const on = useNotes(({ settings }) => settings[setting]);
  const keep = (next: boolean) => useNotes.getState().updateSettings({ [setting]: next });
  return (
    <ToggleRow
      {...row}
      leading={icon && <SettingsIcon kind={icon} bump={on} />}
      leadingWidth={30}
      on={on}
      onChange={onChange ?? keep}
    />
  );
}
