import { View } from 'react-native';
import { makeStyles } from '@/theme/makeStyles';
import { usePassingAccent, useTheme } from '@/theme/useTheme';
import { circle } from '@/ui/circle';
import { Icon } from '@/ui/Icon';
import { Bouncy } from '@/ui/motion/Bouncy';
import { WaveRule } from '@/ui/WaveRule';
import { waveFor } from '@/ui/waves';

type AddSectionProps = {
  /** Chooses how the line is drawn: the id of the note above it, or the day. */
  waveKey: string;
  /** The name of the note above it. */
  below?: string;
  /** When false, only its space stays, so that nothing jumps under a finger or a caret. */
  shown?: boolean;
  onAdd: () => void;
};

/** The line between two notes, with the button that adds one there. */
export function AddSection({ waveKey, below, shown = true, onAdd }: AddSectionProps) {
  const theme = useTheme();
  const styles = themed(theme);
  return (
    <View
      style={[styles.row, !shown && styles.hidden]}
      pointerEvents={shown ? 'auto' : 'none'}
      aria-hidden={!shown}
      importantForAccessibility={shown ? 'auto' : 'no-hide-descendants'}
    >
      <WaveRule wave={waveFor(waveKey)} color={theme.colors.divider} />
      <Bouncy
        role="button"
        aria-label={below ? `Add block below ${below}` : 'Add block'}
        tabIndex={shown ? 0 : -1}
        hitSlop={6}
        ripple={{ color: theme.colors.subtle, borderless: true, radius: 22 }}
        style={styles.button}
        onPress={onAdd}
      >
        <View style={styles.circle}>
          <Plus />
        </View>
      </Bouncy>
      <WaveRule wave={waveFor(`${waveKey}r`)} color={theme.colors.divider} />
    </View>
  );
}

/**
 * A component of its own: during a party it changes its colour twice a second, and only this
 * re-renders.
 */
function Plus() {
  const { colors } = useTheme();
  return <Icon fallback="add" size={20} color={usePassingAccent() ?? colors.accentSoftText} />;
}

const themed = makeStyles(({ colors }) => ({
  row: { flexDirection: 'row', alignItems: 'center', gap: 4, paddingVertical: 10, zIndex: 1 },
  hidden: { opacity: 0 },
  button: circle(44),
  circle: { ...circle(32), backgroundColor: colors.accentSoft },
}));
