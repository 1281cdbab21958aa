import { useMemo } from 'react';
import { Pressable, Text, View } from 'react-native';
import { builtInStarters } from '@/model/notes/starters';
import { useNotes } from '@/state/useNotes';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { ChipRow } from '@/ui/ChipRow';
import { PickerTitle } from './PickerTitle';
import { applyStarter } from './pickBlock';
import { PICKER_MARGIN } from './pickerMargin';

/** Ready-made content for a note in which nothing is written yet. */
export function Starters() {
  const styles = themed(useTheme());
  const saved = useNotes((notes) => notes.settings.userStarters);
  const starters = useMemo(() => [...builtInStarters(), ...saved], [saved]);
  return (
    <View>
      <PickerTitle text="STARTERS" />
      <ChipRow margin={PICKER_MARGIN}>
        {starters.map((starter) => (
          <Pressable
            key={starter.id}
            role="button"
            aria-label={`Start from ${starter.name}`}
            style={({ pressed }) => [styles.chip, pressed && styles.pressed]}
            onPress={() => applyStarter(starter)}
          >
            <Text style={styles.name} numberOfLines={1}>
              {starter.name}
            </Text>
          </Pressable>
        ))}
      </ChipRow>
    </View>
  );
}

const themed = makeStyles(({ brand, colors }) => ({
  chip: {
    minHeight: 36,
    justifyContent: 'center',
    paddingHorizontal: 14,
    borderRadius: 18,
    backgroundColor: colors.groupedBackground,
  },
  pressed: { opacity: 0.6 },
  name: { ...brand.secondary, fontSize: 14, color: colors.text },
}));
