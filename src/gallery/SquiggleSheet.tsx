import { View } from 'react-native';
import Svg from 'react-native-svg';
import { PlayfulWordmark } from '@/brand/PlayfulWordmark';
import { type SquiggleMood, squiggleMood } from '@/brand/tricks/squiggleMood';
import { MARK_VIEW } from '@/brand/useWornMark';
import { WithSquiggle } from '@/brand/WithSquiggle';
import { Wordmark } from '@/brand/Wordmark';
import type { ThemeDef } from '@/theme/catalogue/themeDef';
import { THEMES } from '@/theme/catalogue/themes';
import { makeStyles } from '@/theme/makeStyles';
import { ThemeMark } from '@/theme/marks/ThemeMark';
import { ThemeScope } from '@/theme/ThemeScope';
import { useTheme } from '@/theme/useTheme';
import { GroupedScreen } from '@/ui/sheet/GroupedScreen';
import { Figure, Group } from './figures';
import { SheetLinks } from './SheetLinks';

const MOODS: readonly (readonly [string, SquiggleMood | null])[] = [
  ['New Year', squiggleMood(new Date(2027, 0, 1))],
  ['Pi Day', squiggleMood(new Date(2027, 2, 14))],
  ['Halloween', squiggleMood(new Date(2027, 9, 31))],
  ['Christmas', squiggleMood(new Date(2027, 11, 25))],
  ['Birthday', { decoration: 'partyHat' }],
];

/**
 * The marks that themes have instead of the squiggle: large, after the application's name, and
 * after a text.
 */
export function SquiggleSheet() {
  const styles = themed(useTheme());
  return (
    <GroupedScreen title="Squiggle">
      <SheetLinks current="squiggle" />
      <Group title="Moods">
        {MOODS.map(([name, mood]) => (
          <Figure key={name} name={name}>
            <Wordmark hop size={18} mood={mood} />
          </Figure>
        ))}
      </Group>
      <Group title="Tap it, leave it alone, pull the page">
        <PlayfulWordmark hop />
      </Group>
      <View style={styles.marks}>
        {THEMES.map((def) => def.plus && <InBothTones key={def.id} def={def} />)}
      </View>
    </GroupedScreen>
  );
}

const InBothTones = ({ def }: { def: ThemeDef }) =>
  (def.alwaysDark ? [true] : [false, true]).map((dark) => (
    <ThemeScope key={`${dark}`} def={def} dark={dark}>
      <Worn name={def.name} />
    </ThemeScope>
  ));

function Worn({ name }: { name: string }) {
  const theme = useTheme();
  const styles = themed(theme);
  const { colors, plus } = theme;
  if (!plus) return null;
  return (
    <View style={styles.mark}>
      <Svg width={126} height={96} viewBox={MARK_VIEW}>
        <ThemeMark kind={plus.mark} ink={colors.accent} paper={colors.background} sw={11} />
      </Svg>
      <Wordmark hop />
      <WithSquiggle text={name} style={styles.name} />
    </View>
  );
}

const themed = makeStyles(({ brand, colors }) => ({
  marks: { flexDirection: 'row', flexWrap: 'wrap', marginTop: 24, marginHorizontal: -16 },
  mark: { width: '50%', padding: 16, gap: 8, backgroundColor: colors.background },
  name: { ...brand.address, color: colors.endLine },
}));
