import { createContext, type ReactNode, useContext } from 'react';
import { Pressable, type PressableProps, StyleSheet } from 'react-native';
import { selectedState } from '@/ui/selectedState';
import { GameText } from './GameText';
import { BEVEL, SKIN, SUNK, ui } from './skin';

/** `ChipRow` provides this. The selected chip calls it with its position, so that the row scrolls there. */
export const Reveal = createContext<(left: number) => void>(() => {});

type GameChipProps = Omit<PressableProps, 'children' | 'style'> & {
  /** May be empty if there is an icon. */
  title: string;
  icon?: ReactNode;
  /** What screen readers say instead of the title. */
  label?: string;
  selected?: boolean;
  /** For something that the user can select, but not get yet. */
  faint?: boolean;
};

/** One chip of a `ChipRow`. Use `disabled` for a locked one. */
export function GameChip({
  title,
  icon,
  label = title,
  selected = false,
  faint,
  ...rest
}: GameChipProps) {
  const reveal = useContext(Reveal);
  return (
    <Pressable
      role="button"
      {...(rest.role === 'tab' ? { 'aria-selected': selected } : selectedState(selected))}
      aria-label={label}
      hitSlop={4}
      onLayout={({ nativeEvent }) => selected && reveal(nativeEvent.layout.x)}
      {...rest}
      style={[
        styles.chip,
        selected && styles.selected,
        rest.disabled && { opacity: 0.45 },
        faint && { opacity: 0.6 },
      ]}
    >
      {icon}
      {title !== '' && (
        <GameText style={[ui.strong, !selected && { color: SKIN.ink }]}>{title}</GameText>
      )}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  chip: {
    minHeight: 32,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 5,
    paddingHorizontal: 9,
    borderRadius: 8,
    outlineOffset: -4, // Inside the chip, because the row clips what is outside.
    backgroundColor: SKIN.soft,
    ...BEVEL,
  },
  selected: { backgroundColor: '#5E4F3C', ...SUNK },
});
