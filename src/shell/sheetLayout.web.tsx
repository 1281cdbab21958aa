import { StyleSheet, Text, View } from 'react-native';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { SheetFrame } from '@/ui/sheet/SheetFrame';
import { useWide } from '@/ui/window/useWide';
import type { SheetLayout } from './sheetLayoutProps';
import { isChoice } from './sheets';

/** Whether the window has room around a dialog. */
export const useDesk = useWide;

/** In a wide window, renders `choice` sheets as a dialog with its own header. */
export const sheetLayout: SheetLayout = (props) =>
  isChoice(props.route.name) ? <Choice {...props} /> : props.children;

function Choice({ options, children }: Parameters<SheetLayout>[0]) {
  const styles = themed(useTheme());
  if (!useDesk()) return children;
  const { title = '', headerLeft, headerRight } = options;
  return (
    <SheetFrame label={title}>
      <View style={styles.header}>
        <View style={layout.side}>{headerLeft?.({})}</View>
        <Text role="heading" style={styles.title}>
          {title}
        </Text>
        <View style={[layout.side, layout.end]}>{headerRight?.({})}</View>
      </View>
      {children}
    </SheetFrame>
  );
}

const layout = StyleSheet.create({
  side: { flex: 1, alignItems: 'flex-start' },
  end: { alignItems: 'flex-end' },
});

const themed = makeStyles(({ colors }) => ({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 56,
    paddingTop: 8,
    paddingHorizontal: 10,
    backgroundColor: colors.groupedBackground,
  },
  title: { fontSize: 18, lineHeight: 24, fontWeight: '600', color: colors.text },
}));
