import { StyleSheet, Text, View } from 'react-native';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { NativeSwitch } from './NativeSwitch';

type SheetSwitchProps = {
  label: string;
  detail?: string;
  on: boolean;
  onChange: (next: boolean) => void;
  /** Leaves out the line below the row. */
  last?: boolean;
};

/** A switch with its label, for a sheet without a `Section`. */
export function SheetSwitch({ label, detail, on, onChange, last }: SheetSwitchProps) {
  const styles = themed(useTheme());
  return (
    <View style={[styles.row, !last && styles.line]}>
      <View style={styles.texts}>
        <Text style={styles.label}>{label}</Text>
        {detail && <Text style={styles.detail}>{detail}</Text>}
      </View>
      <NativeSwitch on={on} onChange={onChange} label={label} />
    </View>
  );
}

const themed = makeStyles(({ colors }) => ({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 64,
    paddingVertical: 10,
  },
  line: { borderBottomWidth: StyleSheet.hairlineWidth, borderBottomColor: colors.divider },
  texts: { flex: 1 },
  label: { fontSize: 17, color: colors.text },
  detail: { marginTop: 2, fontSize: 14, color: colors.secondary },
}));
