import { Pressable, StyleSheet } from 'react-native';
import { selectionAsync } from '@/ui/haptics';
import { RovingGroup } from '@/ui/roving/RovingGroup';
import { GameText } from './GameText';
import { BEVEL, SKIN, SUNK, ui } from './skin';

type SegmentsProps<Id extends string> = {
  value: Id;
  options: readonly { readonly id: Id; readonly label: string }[];
  onChange: (id: Id) => void;
};

/** The tabs of a place in the game. */
export const Segments = <Id extends string>({ value, options, onChange }: SegmentsProps<Id>) => (
  <RovingGroup role="tablist" style={styles.row}>
    {options.map(({ id, label }) => (
      <Pressable
        key={id}
        role="tab"
        aria-selected={id === value}
        style={[styles.segment, id === value && styles.selected]}
        onPress={() => {
          void selectionAsync();
          onChange(id);
        }}
      >
        <GameText style={[ui.strong, id !== value && { color: SKIN.ink }]} numberOfLines={1}>
          {label}
        </GameText>
      </Pressable>
    ))}
  </RovingGroup>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 4 },
  segment: {
    flex: 1,
    minHeight: 34,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 8,
    backgroundColor: SKIN.soft,
    ...BEVEL,
  },
  selected: { backgroundColor: '#5E4F3C', ...SUNK },
});
