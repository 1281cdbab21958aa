import type { ReactNode } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import { GameText } from './GameText';
import { BEVEL, SKIN, ui } from './skin';

type GameButtonProps = {
  title: string;
  icon?: ReactNode;
  /** What screen readers say instead of the title. */
  label?: string;
  disabled?: boolean;
  onPress: () => void;
};

export const GameButton = ({ title, icon, label = title, disabled, onPress }: GameButtonProps) => (
  <Pressable
    role="button"
    aria-label={label}
    disabled={disabled}
    hitSlop={8}
    onPress={onPress}
    style={({ pressed }) => [styles.button, (disabled || pressed) && { opacity: 0.4 }]}
  >
    {icon}
    <GameText style={ui.strong}>{title}</GameText>
  </Pressable>
);

const styles = StyleSheet.create({
  button: {
    minHeight: 32,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    paddingHorizontal: 10,
    borderRadius: 8,
    backgroundColor: SKIN.button,
    ...BEVEL,
    borderTopColor: '#C99A4E',
    borderLeftColor: '#C99A4E',
  },
});
