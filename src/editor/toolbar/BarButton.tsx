import type { ReactNode } from 'react';
import { StyleSheet, Text } from 'react-native';
import { BRAND_FONT } from '@/theme/fonts';
import { useTheme } from '@/theme/useTheme';
import { Bouncy } from '@/ui/motion/Bouncy';
import { selectedState } from '@/ui/selectedState';

type BarButtonProps = {
  label: string;
  hint?: string;
  selected?: boolean;
  expanded?: boolean;
  onPress(): void;
  children: ReactNode;
};

/** One button in the capsule of the bar above the keyboard. */
export function BarButton({ label, hint, selected, expanded, onPress, children }: BarButtonProps) {
  const { colors } = useTheme();
  return (
    <Bouncy
      role="button"
      aria-label={label}
      accessibilityHint={hint}
      {...(selected !== undefined && selectedState(selected))}
      aria-expanded={expanded}
      style={[styles.button, selected && { backgroundColor: colors.subtle }]}
      onPress={onPress}
    >
      {children}
    </Bouncy>
  );
}

const styles = StyleSheet.create({
  button: {
    flex: 1,
    minWidth: 33,
    maxWidth: 52,
    height: 36,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 18,
    outlineOffset: 0,
  },
});

/** A button's face made of letters. They stay small enough for the bar at any text size. */
export function BarLetters({ text, size }: { text: string; size: number }) {
  const { colors } = useTheme();
  return (
    <Text
      aria-hidden
      allowFontScaling={false}
      style={{ fontFamily: BRAND_FONT.semibold, fontSize: size, color: colors.text }}
    >
      {text}
    </Text>
  );
}
