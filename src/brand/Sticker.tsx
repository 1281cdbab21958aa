import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import Animated from 'react-native-reanimated';
import { useDrawings } from '@/theme/marks/useDrawings';
import type { ThemeContext } from '@/theme/themeContext';
import { useAccent, useTheme } from '@/theme/useTheme';
import { Icon, type Ionicon } from '@/ui/Icon';
import { stickOn } from '@/ui/motion/motion';
import { useReducedMotion } from '@/ui/motion/useReducedMotion';
import { Shine } from './Shine';

type StickerProps = {
  /** In capitals. */
  label: string;
  /** In a gem theme, the gem replaces it. */
  icon?: Ionicon;
  small?: boolean;
  /** Blue follows the theme. */
  tone?: 'blue' | 'amber' | 'green' | 'purple';
  /** Animates it when it appears. */
  pop?: boolean;
  /** Its rotation in degrees. */
  tilt?: number;
  style?: StyleProp<ViewStyle>;
};

/** A small label that looks like a sticker. */
export function Sticker({
  label,
  icon,
  small = false,
  tone = 'blue',
  pop = false,
  tilt = small ? 6 : 8,
  style,
}: StickerProps) {
  const theme = useTheme();
  const accent = useAccent();
  const reduced = useReducedMotion();
  const { fill, ink, edge } = coloursOf(tone, theme, accent);
  const size = small ? 10 : 11;
  return (
    <View
      accessible
      role="img"
      aria-label={label.charAt(0) + label.slice(1).toLowerCase()}
      style={[{ alignSelf: 'flex-start', transform: [{ rotate: `${tilt}deg` }] }, style]}
    >
      <Animated.View
        style={[
          styles.box,
          small && styles.small,
          { backgroundColor: fill, boxShadow: `0 2px 3px ${fill}4D` },
          edge !== undefined && [styles.gold, { borderColor: edge }],
          pop && stickOn(reduced),
        ]}
      >
        {edge !== undefined && <Shine period={5000} width={24} strength={0.7} />}
        {edge !== undefined ? (
          <WornGem size={size + 2} />
        ) : (
          icon && <Icon fallback={icon} size={size} color={ink} />
        )}
        <Text
          allowFontScaling={false}
          style={[
            theme.brand.secondaryStrong,
            { fontSize: size, lineHeight: size + 3, letterSpacing: 0.5, color: ink },
          ]}
        >
          {label}
        </Text>
      </Animated.View>
    </View>
  );
}

function WornGem({ size }: { size: number }) {
  const { gem, plus } = useTheme();
  const drawings = useDrawings(gem !== null);
  return drawings && gem && plus && <drawings.SmallGem gem={gem} mark={plus.mark} size={size} />;
}

type Colours = { readonly fill: string; readonly ink: string; readonly edge?: string };

const TONES: Readonly<Record<'amber' | 'green' | 'purple', Colours>> = {
  amber: { fill: '#F5B82E', ink: '#2A1C00' },
  green: { fill: '#16A34A', ink: '#FFFFFF' },
  purple: { fill: '#7C3AED', ink: '#FFFFFF' },
};
const GOLD: Colours = { fill: '#D4AF37', ink: '#2A1C00', edge: '#FFF3B0' };

function coloursOf(
  tone: NonNullable<StickerProps['tone']>,
  { gem, colors }: ThemeContext,
  accent: string,
): Colours {
  if (tone !== 'blue') return TONES[tone];
  return gem ? GOLD : { fill: accent, ink: colors.onAccent };
}

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    paddingVertical: 5,
    paddingHorizontal: 10,
    borderRadius: 8,
  },
  gold: { borderWidth: 1, overflow: 'hidden' },
  small: { paddingVertical: 3, paddingHorizontal: 7, borderRadius: 6 },
});
