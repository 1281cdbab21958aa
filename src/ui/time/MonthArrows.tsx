import { View } from 'react-native';
import { useTheme } from '@/theme/useTheme';
import type { Ionicon } from '../Icon';
import { IconButton } from '../IconButton';

type MonthArrowsProps = { onTurn: (months: -1 | 1) => void };

/** The two buttons beside the name of a month. */
export function MonthArrows({ onTurn }: MonthArrowsProps) {
  return (
    <View style={{ flexDirection: 'row', gap: 20 }}>
      <Arrow label="Previous month" icon="chevron-back" onPress={() => onTurn(-1)} />
      <Arrow label="Next month" icon="chevron-forward" onPress={() => onTurn(1)} />
    </View>
  );
}

type ArrowProps = { label: string; icon: Ionicon; onPress: () => void };

function Arrow(button: ArrowProps) {
  const { colors } = useTheme();
  return (
    <IconButton
      size={16}
      color={colors.accentText}
      reach={4}
      radius={18}
      style={ARROW}
      {...button}
    />
  );
}

/** Padding makes the small icon easy to hit, and the negative margin keeps it in its place. */
const ARROW = { margin: -10, padding: 10, borderRadius: 18 } as const;
