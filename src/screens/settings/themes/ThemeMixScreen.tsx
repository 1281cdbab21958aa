import { StyleSheet, View } from 'react-native';
import { useNotes } from '@/state/useNotes';
import type { ThemeDef } from '@/theme/catalogue/themeDef';
import { useDrawings } from '@/theme/marks/useDrawings';
import { useTheme } from '@/theme/useTheme';
import { circle } from '@/ui/circle';
import { GroupedScreen } from '@/ui/sheet/GroupedScreen';
import { Row } from '@/ui/sheet/Row';
import { Section } from '@/ui/sheet/Section';
import { mixable } from './offeredThemes';

/** The themes of the user's own mix. */
export function ThemeMixScreen() {
  const themes = mixable(useNotes(({ settings }) => settings.gemsWon));
  const mix = useNotes(({ settings }) => settings.themeMix);
  const row = (def: ThemeDef) => {
    const picked = mix.includes(def.id);
    return (
      <Row
        key={def.id}
        several
        label={def.name}
        leading={<Dot def={def} />}
        leadingWidth={30}
        checked={picked}
        accessibilityLabel={picked ? `${def.name}, in the mix` : def.name}
        onPress={() => toggleInMix(def.id)}
      />
    );
  };
  return (
    <GroupedScreen title="My Mix">
      <Section
        title="Plus"
        footer="Tick two or more. Vellumary wears a different one of them each time it opens."
      >
        {themes.filter(({ classic }) => !classic).map(row)}
      </Section>
      <Section title="Classic">{themes.filter(({ classic }) => classic).map(row)}</Section>
    </GroupedScreen>
  );
}

function toggleInMix(id: string): void {
  const { settings, updateSettings } = useNotes.getState();
  const others = settings.themeMix.filter((other) => other !== id);
  const isIn = others.length < settings.themeMix.length;
  updateSettings({ themeMix: isIn ? others : [...others, id], randomTheme: 'mine' });
}

/** A theme in one round spot: its ground and its tick. */
function Dot({ def }: { def: ThemeDef }) {
  const { colors, dark } = useTheme();
  const own = dark ? def.dark : def.light;
  const drawings = useDrawings(Boolean(def.plus));
  return (
    <View style={[styles.spot, { backgroundColor: own.background, borderColor: colors.divider }]}>
      {def.plus && drawings ? (
        <drawings.PlusCheck
          style={def.plus.check}
          done
          size={16}
          fill={own.accent}
          ink={own.onAccent}
          ring={own.outline}
        />
      ) : (
        <View style={[styles.dot, { backgroundColor: own.accent }]} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  spot: { ...circle(30), borderWidth: StyleSheet.hairlineWidth },
  dot: { width: 12, height: 12, borderRadius: 6 },
});
