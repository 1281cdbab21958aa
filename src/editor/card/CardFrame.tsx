import { createContext, type ReactNode, useContext } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import type { ThemeContext } from '@/theme/themeContext';
import { useTheme } from '@/theme/useTheme';
import type { Tone } from './cardMarks';

/** Set while something behind the note is to be seen: the card then has no background. */
export const ClearGround = createContext(false);

type CardFrameProps = { tone: Tone | undefined; children: ReactNode };

/** A note's background, with a tinted frame when the note has marks. */
export function CardFrame({ tone, children }: CardFrameProps) {
  const theme = useTheme();
  const showsBehind = useContext(ClearGround);
  if (!tone) {
    const isClear = (theme.seeThrough || showsBehind) && !theme.gem;
    const ground = { backgroundColor: isClear ? undefined : theme.colors.background };
    return <View style={[ground, theme.gem !== null && styles.gem]}>{children}</View>;
  }
  return (
    <View style={[styles.frame, { borderColor: tone.border }, !theme.gem && tintOf(tone)]}>
      {theme.gem && <GemTint theme={theme} tone={tone} />}
      {children}
    </View>
  );
}

const tintOf = ({ tint }: Tone): ViewStyle => ({ backgroundColor: tint });

/** Gem themes animate something behind the notes, so the tint needs an opaque background. */
function GemTint({ theme, tone }: { theme: ThemeContext; tone: Tone }) {
  const ground = { backgroundColor: theme.colors.background };
  return (
    <View style={[StyleSheet.absoluteFill, styles.inner, ground]}>
      <View style={[StyleSheet.absoluteFill, styles.inner, tintOf(tone)]} />
    </View>
  );
}

const styles = StyleSheet.create({
  frame: {
    marginHorizontal: -12,
    marginVertical: -4,
    padding: 12,
    borderWidth: 1,
    borderRadius: 18,
  },
  inner: { borderRadius: 17 },
  gem: {
    marginHorizontal: -10,
    paddingHorizontal: 10,
    paddingVertical: 8,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: 'rgba(233,200,104,0.35)',
    borderRadius: 18,
  },
});
