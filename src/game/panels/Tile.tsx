import type { ReactNode } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import { selectionAsync } from '@/ui/haptics';
import { selectedState } from '@/ui/selectedState';
import { GameText } from '../kit/GameText';
import { BEVEL, SKIN, SUNK } from '../kit/skin';

type TileProps = {
  name: string;
  label: string;
  selected: boolean;
  disabled?: boolean;
  onPress: () => void;
  children: ReactNode;
};

/** A tile for a piece of gear to wear, or a pet to call. */
export const Tile = ({ name, label, selected, disabled, onPress, children }: TileProps) => (
  <Pressable
    role="button"
    {...selectedState(selected)}
    aria-label={label}
    disabled={disabled}
    onPress={() => {
      void selectionAsync();
      onPress();
    }}
    style={[styles.tile, selected && styles.selected, disabled && { opacity: 0.45 }]}
  >
    {children}
    <GameText numberOfLines={2} style={[styles.name, selected && { color: SKIN.title }]}>
      {name}
    </GameText>
  </Pressable>
);

const styles = StyleSheet.create({
  tile: {
    width: 92,
    alignItems: 'center',
    paddingVertical: 6,
    paddingHorizontal: 3,
    borderRadius: 8,
    backgroundColor: SKIN.soft,
    ...BEVEL,
  },
  selected: { backgroundColor: '#5E4F3C', ...SUNK },
  name: { fontSize: 10, lineHeight: 14, textAlign: 'center' },
});
