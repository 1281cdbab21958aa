import { ScrollView, Text, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { THEMES } from '@/theme/catalogue/themes';
import { makeStyles } from '@/theme/makeStyles';
import { PlusCheck } from '@/theme/marks/PlusCheck';
import { ringPath } from '@/theme/marks/ringPath';
import { strikeShape } from '@/theme/marks/strikeShape';
import { ThemeScope } from '@/theme/ThemeScope';
import { useTheme } from '@/theme/useTheme';
import { Icon } from '@/ui/Icon';
import { SheetLinks } from './SheetLinks';

/** Every theme by day and by night. */
export function ThemesSheet() {
  return (
    <ScrollView role="main" contentContainerStyle={SHEET}>
      <View style={WHOLE_ROW}>
        <SheetLinks current="themes" />
      </View>
      {THEMES.map((theme) => (
        <View key={theme.id} style={PAIR}>
          {[false, true].map((dark) => (
            <ThemeScope key={String(dark)} def={theme} dark={dark}>
              <Sample name={theme.name} />
            </ThemeScope>
          ))}
        </View>
      ))}
    </ScrollView>
  );
}

const SHEET = { flexDirection: 'row', flexWrap: 'wrap', gap: 8, padding: 8 } as const;
const WHOLE_ROW = { width: '100%' } as const;
const PAIR = { flexDirection: 'row', gap: 2 } as const;

/** A note with a bit of everything that a theme colours. */
function Sample({ name }: { name: string }) {
  const theme = useTheme();
  const { colors, plus } = theme;
  const styles = themed(theme);
  const strike = plus && strikeShape(plus.strike, 92);
  return (
    <View style={styles.card}>
      <View style={styles.top}>
        <Text style={styles.name}>{name}</Text>
        <Text style={styles.day}>17</Text>
        {plus && (
          <View style={styles.ring}>
            <Svg width={30} height={27} viewBox="0 0 40 36">
              <Path d={ringPath(plus.ring)} fill="none" stroke={colors.accent} strokeWidth={2} />
            </Svg>
          </View>
        )}
      </View>
      <Text style={styles.title}>Groceries</Text>
      <View style={styles.item}>
        <Box done />
        <Text style={styles.done}>Oat milk, two</Text>
        {strike && (
          <View style={styles.strike}>
            <Svg width={92} height={12}>
              <Path
                d={strike.d}
                fill="none"
                stroke={colors.accent}
                strokeOpacity={strike.opacity}
                strokeWidth={strike.width * 0.8}
                strokeLinecap="round"
              />
            </Svg>
          </View>
        )}
      </View>
      <View style={styles.item}>
        <Box done={false} />
        <Text style={styles.text}>
          Bread at <Text style={styles.highlight}>9:30</Text>
        </Text>
      </View>
      <View style={styles.item}>
        <Text style={styles.secondary}>Added 10:20</Text>
        <Text style={styles.chip}>Friday</Text>
      </View>
      <View style={styles.bar}>
        <Text style={styles.cell}>Row</Text>
        <Text style={styles.button}>Save</Text>
        <View style={styles.pill}>
          <Icon md="calendar-blank" size={14} color={colors.accentText} />
        </View>
      </View>
    </View>
  );
}

function Box({ done }: { done: boolean }) {
  const theme = useTheme();
  const { colors, plus } = theme;
  const styles = themed(theme);
  if (!plus) return <View style={[styles.box, done && styles.ticked]} />;
  return (
    <PlusCheck
      style={plus.check}
      done={done}
      size={18}
      fill={colors.accent}
      ink={colors.onAccent}
      ring={colors.outline}
    />
  );
}

const themed = makeStyles(({ brand, colors }) => {
  const small = { ...brand.metadata, fontSize: 11 };
  const strong = { ...brand.placeName, fontSize: 11, lineHeight: 16 };
  return {
    card: {
      width: 190,
      padding: 10,
      gap: 5,
      borderRadius: 12,
      overflow: 'hidden',
      backgroundColor: colors.background,
    },
    top: { flexDirection: 'row', alignItems: 'center', minHeight: 27 },
    name: { ...strong, flex: 1, fontSize: 13, color: colors.text },
    day: { ...strong, width: 30, fontSize: 9, textAlign: 'center', color: colors.accentText },
    ring: { position: 'absolute', right: 0 },
    title: { ...strong, color: colors.accentText },
    item: { flexDirection: 'row', alignItems: 'center', gap: 6 },
    text: { ...small, color: colors.text },
    done: { ...small, color: colors.doneText },
    strike: { position: 'absolute', left: 21 },
    highlight: { backgroundColor: colors.highlight },
    secondary: { ...small, color: colors.secondary },
    chip: {
      ...small,
      paddingHorizontal: 6,
      borderRadius: 8,
      color: colors.accentSoftText,
      backgroundColor: colors.accentSoft,
    },
    bar: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: 6,
      margin: -10,
      marginTop: 3,
      padding: 8,
      backgroundColor: colors.groupedBackground,
    },
    cell: {
      ...small,
      paddingHorizontal: 8,
      paddingVertical: 3,
      borderRadius: 6,
      color: colors.text,
      backgroundColor: colors.cell,
    },
    button: {
      ...strong,
      paddingHorizontal: 10,
      paddingVertical: 3,
      borderRadius: 11,
      color: colors.onAccent,
      backgroundColor: colors.accent,
    },
    pill: {
      paddingHorizontal: 10,
      paddingVertical: 4,
      borderRadius: 11,
      backgroundColor: colors.navPill,
    },
    box: {
      width: 17,
      height: 17,
      borderRadius: 9,
      borderWidth: 1.6,
      borderColor: colors.outline,
    },
    ticked: { borderColor: colors.accent, backgroundColor: colors.accent },
  };
});
