import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import type { ThemeDef } from '@/theme/catalogue/themeDef';
import { THEMES } from '@/theme/catalogue/themes';
import { useTheme } from '@/theme/useTheme';
import { useReducedMotion } from '@/ui/motion/useReducedMotion';
import { RECOLOURED } from '../recoloured';
import { artStyles } from './artStyles';
import { rise } from './entrances';
import { FlipCard } from './FlipCard';

const SHOWN = ['rose', 'gamer', 'surfer', 'cat', 'bigdog'];

/** Decorated themes that are there all year. */
const isPlus = ({ plus, seasonal }: ThemeDef) => Boolean(plus) && !seasonal;

/** Cards as if dealt by hand: each theme can be put on, and turned over. */
export function PlusThemes({ active }: { active: boolean }) {
  const styles = artStyles(useTheme());
  const reduced = useReducedMotion();
  const moves = active && !reduced;
  const plus = THEMES.filter(isPlus);
  const shown = SHOWN.flatMap((id) => plus.find((theme) => theme.id === id) ?? []);
  const others = plus.length - shown.length;
  return (
    <View style={sizes.column}>
      <View style={sizes.grid}>
        {shown.map((theme, index) => (
          <Animated.View
            key={`${theme.id} ${active}`}
            style={[{ top: OFFSETS[index % 6] }, moves && rise(320, index * 80)]}
          >
            <FlipCard def={theme} index={index} />
          </Animated.View>
        ))}
      </View>
      <Animated.Text style={[styles.text, sizes.more, styles.secondary, RECOLOURED]}>
        {`Tap one to wear it now, again to see it dark · + ${others} more in Settings › Theme`}
      </Animated.Text>
    </View>
  );
}

const OFFSETS = [0, 14, -6, 8, -4, 12];

const sizes = StyleSheet.create({
  column: { width: 330, gap: 22, paddingTop: 12 },
  grid: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'center',
    columnGap: 10,
    rowGap: 14,
  },
  more: { fontSize: 13, lineHeight: 18, textAlign: 'center' },
});
