import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { useTheme } from '@/theme/useTheme';
import { selectionAsync } from '../haptics';
import { RovingGroup } from '../roving/RovingGroup';
import { Touchable } from '../Touchable';

type Choice = {
  /** Undefined for the cell that means "none". */
  readonly value: string | undefined;
  readonly label: string;
  readonly face: ReactNode;
};

type ChoiceGridProps = {
  label: string;
  choices: readonly Choice[];
  value: string | undefined;
  onChange: (value: string | undefined) => void;
  /** The corner radius of a cell; 22 makes it a circle. */
  radius?: number;
};

/** Small pictures to choose one of. */
export function ChoiceGrid({ label, choices, value, onChange, radius = 12 }: ChoiceGridProps) {
  const { colors } = useTheme();
  return (
    <RovingGroup role="radiogroup" aria-label={label} style={styles.grid}>
      {choices.map((choice) => {
        const selected = choice.value === value;
        return (
          <Touchable
            key={choice.label}
            role="radio"
            aria-label={choice.label}
            aria-checked={selected}
            onPress={() => {
              void selectionAsync();
              onChange(choice.value);
            }}
            style={[
              styles.cell,
              { borderRadius: radius, borderColor: selected ? colors.accentText : 'transparent' },
            ]}
          >
            {choice.face}
          </Touchable>
        );
      })}
    </RovingGroup>
  );
}

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, paddingVertical: 8 },
  cell: {
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 2,
  },
});
