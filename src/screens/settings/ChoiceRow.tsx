import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { MaterialMenu } from '@/ui/menu/MaterialMenu';
import { Row } from '@/ui/sheet/Row';
import { SettingsIcon } from '@/ui/sheet/SettingsIcon';
import type { SettingsIconKind } from '@/ui/sheet/settingsGlyphs';

type Choice<Id> = { readonly id: Id; readonly label: string };

type ChoiceRowProps<Id> = {
  label: string;
  icon: SettingsIconKind;
  value: Id;
  choices: readonly Choice<Id>[];
  onChange: (id: Id) => void;
};

/** A setting with a few choices, in a menu that drops from the row's end. */
export function ChoiceRow<Id extends string>(row: ChoiceRowProps<Id>) {
  const { label, icon, value, choices, onChange } = row;
  const [open, setOpen] = useState(false);
  const chosen = choices.find(({ id }) => id === value) ?? choices[0];
  const items = choices.map((choice) => ({
    key: choice.id,
    label: choice.label,
    selected: choice.id === value,
    onPress: () => onChange(choice.id),
  }));
  return (
    <View>
      <Row
        label={label}
        value={chosen?.label}
        leading={<SettingsIcon kind={icon} bump={value} />}
        leadingWidth={30}
        onPress={() => setOpen(true)}
      />
      <View style={styles.end}>
        <MaterialMenu open={open} onClose={() => setOpen(false)} items={items}>
          <View style={styles.point} />
        </MaterialMenu>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  end: { position: 'absolute', top: '50%', right: 20, pointerEvents: 'none' },
  point: { width: 1, height: 1 },
});
