import { useRouter } from 'expo-router';
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { UIFontContext } from '@/theme/useUIFont';
import { SheetButton, type SheetButtonProps } from './SheetButton';
import { SheetFrame } from './SheetFrame';

type FormSheetProps = {
  title: string;
  /** What the sheet is for. */
  action?: SheetButtonProps;
  /** Takes away what the sheet is about. */
  remove?: SheetButtonProps;
  /** Without any, such as for a page that is gone, the sheet can still be left. */
  children?: ReactNode;
};

/** A small sheet that changes nothing until one of its last buttons is pressed. */
export function FormSheet({ title, action, remove, children }: FormSheetProps) {
  const styles = themed(useTheme());
  const router = useRouter();
  return (
    <UIFontContext value="system">
      <SheetFrame label={title}>
        <ScrollView
          nestedScrollEnabled
          keyboardShouldPersistTaps="handled"
          style={styles.scroll}
          contentContainerStyle={styles.content}
        >
          <Text role="heading" style={styles.title}>
            {title}
          </Text>
          {children}
        </ScrollView>
        <View style={styles.buttons}>
          {remove && (
            <View style={layout.apart}>
              <SheetButton {...remove} />
            </View>
          )}
          <SheetButton label="Cancel" onPress={() => router.back()} />
          {action && <SheetButton filled {...action} />}
        </View>
      </SheetFrame>
    </UIFontContext>
  );
}

const layout = StyleSheet.create({ apart: { marginRight: 'auto' } });

const themed = makeStyles(({ colors }) => ({
  scroll: { flexGrow: 0, flexShrink: 1 },
  content: { gap: 16, paddingHorizontal: 20, paddingTop: 28, paddingBottom: 8 },
  title: { fontSize: 22, lineHeight: 28, fontWeight: '600', color: colors.text },
  buttons: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'flex-end',
    gap: 8,
    paddingHorizontal: 20,
    paddingVertical: 12,
    // What doesn't fit goes on behind it.
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: colors.divider,
  },
}));
