import { Children, type ReactNode } from 'react';
import { Text, View } from 'react-native';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { Touchable, type TouchableProps } from '@/ui/Touchable';

/** The title of a group of rows, with a control at its end. */
export function ListHeader({ title, extra }: { title: string; extra?: ReactNode }) {
  const styles = themed(useTheme());
  return (
    <HeaderLine>
      <Text role="heading" aria-level={2} style={styles.title}>
        {title}
      </Text>
      {extra}
    </HeaderLine>
  );
}

/** The layout of a group's title, for one that can be pressed. */
export function HeaderLine({ children }: { children: ReactNode }) {
  return <View style={themed(useTheme()).header}>{children}</View>;
}

/** Rows under each other on one card. */
export function ListGroup({ children }: { children: ReactNode }) {
  const styles = themed(useTheme());
  return (
    <View style={styles.group}>
      {Children.map(children, (row, index) => (
        <View style={index > 0 && styles.divided}>{row}</View>
      ))}
    </View>
  );
}

/** A row of a `ListGroup`. */
export function ListRow({ style, ...row }: TouchableProps) {
  const styles = themed(useTheme());
  return <Touchable role="button" style={[styles.row, style]} {...row} />;
}

const themed = makeStyles(({ brand, colors }) => ({
  header: {
    flexDirection: 'row',
    // In large type, the button beside a title needs a line of its own.
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    columnGap: 12,
    minHeight: 32,
    marginTop: 22,
    marginBottom: 6,
  },
  title: { ...brand.secondaryStrong, fontSize: 12, letterSpacing: 1, color: colors.secondary },
  group: {
    borderWidth: 1,
    borderColor: colors.divider,
    borderRadius: 18,
    backgroundColor: colors.cell,
    overflow: 'hidden',
  },
  divided: { borderTopWidth: 1, borderTopColor: colors.divider },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 52,
    paddingHorizontal: 14,
    paddingVertical: 8,
  },
}));
