import { View } from 'react-native';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { WithSquiggle } from './WithSquiggle';

type EndLineProps = {
  text: string;
  /** The gap above it. */
  top?: number;
  /** If false, it is invisible but keeps its place. */
  shown?: boolean;
};

/** A decorative line at the end of a list, hidden from screen readers. */
export function EndLine({ text, top = 28, shown = true }: EndLineProps) {
  const styles = themed(useTheme());
  return (
    <View
      style={[styles.end, { marginTop: top }, !shown && styles.hidden]}
      aria-hidden
      importantForAccessibility="no-hide-descendants"
    >
      <WithSquiggle text={text} style={styles.text} />
    </View>
  );
}

const themed = makeStyles(({ brand, colors }) => ({
  end: { alignItems: 'center', userSelect: 'none' },
  hidden: { opacity: 0 },
  text: { ...brand.address, color: colors.endLine, textAlign: 'center' },
}));
