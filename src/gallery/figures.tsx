import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';

/** A titled group of drawings. */
export function Group({ title, children }: { title: string; children: ReactNode }) {
  const styles = themed(useTheme());
  return (
    <>
      <Text role="heading" style={styles.title}>
        {title}
      </Text>
      <View style={styles.group}>{children}</View>
    </>
  );
}

/** A drawing with its name below it. */
export function Figure({ name, children }: { name: string; children: ReactNode }) {
  const styles = themed(useTheme());
  return (
    <View style={styles.figure}>
      <View style={styles.drawings}>{children}</View>
      <Text style={styles.name}>{name}</Text>
    </View>
  );
}

const themed = makeStyles(({ brand, colors }) => ({
  title: { ...brand.searchTitle, marginTop: 24, marginBottom: 8, color: colors.text },
  group: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    padding: 12,
    borderRadius: 22,
    backgroundColor: colors.cell,
  },
  figure: { width: '33%', minWidth: 104, alignItems: 'center', paddingVertical: 8 },
  drawings: { flexDirection: 'row', alignItems: 'center', minHeight: 36, gap: 4 },
  name: { ...brand.metadata, color: colors.secondary },
}));
