import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import Animated from 'react-native-reanimated';
import type { Colour } from '@/theme/colour';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { useUIFont } from '@/theme/useUIFont';
import { circle } from '@/ui/circle';
import { popIn } from '@/ui/motion/motion';
import { useReducedMotion } from '@/ui/motion/useReducedMotion';
import { useFewWords } from '@/ui/window/useNarrow';

type SettingsHeroProps = {
  badge: ReactNode;
  tint: Colour;
  title: string;
  line?: string;
  children?: ReactNode;
};

/** The large badge and title at the top of a settings screen. */
export function SettingsHero({ badge, tint, title, line, children }: SettingsHeroProps) {
  const styles = themed(useTheme());
  const font = useUIFont();
  const reduced = useReducedMotion();
  const lines = useFewWords() ? undefined : 2;
  return (
    <View style={styles.hero}>
      <View
        accessible
        role="heading"
        aria-level={2}
        aria-label={line ? `${title}. ${line}` : title}
        style={styles.words}
      >
        <Animated.View style={[styles.badge, { backgroundColor: tint }, popIn(reduced)]}>
          {badge}
        </Animated.View>
        <Text numberOfLines={lines} style={[font('700', 24, 30), styles.title]}>
          {title}
        </Text>
        {line && (
          <Text numberOfLines={lines} style={[font('400', 15, 21), styles.line]}>
            {line}
          </Text>
        )}
      </View>
      {children}
    </View>
  );
}

const themed = makeStyles(({ colors }) => ({
  hero: { alignItems: 'center', gap: 14, marginTop: 20, paddingHorizontal: 20 },
  words: { alignItems: 'center', gap: 4 },
  badge: { ...circle(88), marginBottom: 8 },
  title: { color: colors.text, textAlign: 'center' },
  line: { color: colors.secondary, textAlign: 'center' },
}));
