import { Text, View } from 'react-native';
import { mirrored } from '@/editor/rows/mirrored';
import type { Sided } from '@/editor/rows/rowSides';
import { type Amount, formatTotal } from '@/model/text/money';
import { makeStyles } from '@/theme/makeStyles';
import { useAccent, useTheme } from '@/theme/useTheme';
import { WaveRule } from '@/ui/WaveRule';

type SumTotalProps = {
  total: Amount;
  missing: string;
  /** The texts of the rows, which decide on which side the total stands. */
  words: Sided;
};

/** The line drawn under a sum, what it comes to, and which rows aren't in it. */
export function SumTotal({ total, missing, words }: SumTotalProps) {
  const styles = themed(useTheme());
  const accent = useAccent();
  const amount = formatTotal(total);
  return (
    <View
      accessible
      role="note"
      aria-label={[`Total, ${amount}`, missing].filter(Boolean).join('. ')}
    >
      <View style={styles.wave}>
        <WaveRule color={accent} strokeWidth={1.8} />
      </View>
      <View style={mirrored(styles.line, words)}>
        <Text style={styles.bold}>Total</Text>
        <Text style={[styles.bold, mirrored(styles.amount, words)]}>{amount}</Text>
      </View>
      {missing !== '' && <Text style={styles.missing}>{missing}</Text>}
    </View>
  );
}

const themed = makeStyles(({ brand, content, colors }) => ({
  wave: { flexDirection: 'row', paddingTop: 6, paddingBottom: 4 },
  line: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    alignItems: 'center',
  },
  missing: { ...brand.secondary, marginTop: 4, color: colors.secondary },
  bold: { ...content.body, ...content.bodyBold, color: colors.text },
  amount: {
    marginRight: -6,
    paddingHorizontal: 6,
    borderRadius: 4,
    fontVariant: ['tabular-nums'],
    backgroundColor: colors.highlight,
  },
}));
