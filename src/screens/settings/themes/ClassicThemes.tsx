import { StyleSheet, View } from 'react-native';
import { useNotes } from '@/state/useNotes';
import type { ThemeDef } from '@/theme/catalogue/themeDef';
import { THEMES } from '@/theme/catalogue/themes';
import { selectionAsync } from '@/ui/haptics';
import { Row } from '@/ui/sheet/Row';
import { Section } from '@/ui/sheet/Section';
import { PAINTED } from '@/ui/systemColours';
import { wearTheme } from './wearTheme';

const CLASSICS = THEMES.filter(({ classic }) => classic);

/** The themes that are colours only. */
export function ClassicThemes({ dark }: { dark: boolean }) {
  const worn = useNotes(({ settings }) => settings.theme);
  return (
    <Section title="Classic" footer="Every theme has Light and Dark.">
      {CLASSICS.map((def) => {
        const selected = def.id === worn;
        const wear = () => {
          wearTheme(def);
          // A row gives its own haptic only when it wasn't chosen yet.
          if (selected) void selectionAsync();
        };
        return (
          <Row
            key={def.id}
            label={def.name}
            leading={<Swatch def={def} dark={dark} />}
            leadingWidth={32}
            checked={selected}
            accessibilityLabel={selected ? `${def.name}, selected` : def.name}
            onPress={wear}
          />
        );
      })}
    </Section>
  );
}

function Swatch({ def, dark }: { def: ThemeDef; dark: boolean }) {
  const { background, divider, accent } = dark ? def.dark : def.light;
  return (
    <View style={styles.room}>
      <View
        {...PAINTED}
        style={[styles.swatch, { backgroundColor: background, borderColor: divider }]}
      >
        <View style={[styles.dot, { backgroundColor: accent }]} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  room: { width: 32 },
  swatch: {
    width: 28,
    height: 28,
    borderRadius: 8,
    borderWidth: StyleSheet.hairlineWidth,
    alignItems: 'center',
    justifyContent: 'center',
  },
  dot: { width: 12, height: 12, borderRadius: 6 },
});
