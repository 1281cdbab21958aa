import { useMemo } from 'react';
import { Pressable, ScrollView, Text, View } from 'react-native';
import { useNotes } from '@/model/store/useNotes';
import { builtInStarters } from '@/segments/starters';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { applyStarter } from './pickBlock';

/** Ready-made content for a note in which nothing is written yet. */
export function Starters() {
  const styles = themed(useTheme());
  const saved = useNotes((notes) => notes.settings.userStarters);
  const starters = useMemo(() => [...builtInStarters(), ...saved], [saved]);
  return (
    <View>
      <Text role="heading" style={styles.title}>
        STARTERS
      </Text>
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        keyboardShouldPersistTaps="always"
        contentContainerStyle={styles.chips}
      >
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
      </ScrollView>
    </View>
  );
}

const themed = makeStyles(({ brand, colors }) => ({
  title: {
    ...brand.secondaryStrong,
    fontSize: 12,
    letterSpacing: 1,
    marginBottom: 8,
    color: colors.secondary,
  },
  chips: { gap: 8 },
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
