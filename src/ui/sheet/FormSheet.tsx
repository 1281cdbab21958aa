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
  /** The main button. */
  action?: SheetButtonProps;
  /** The button that removes what the sheet edits. */
  remove?: SheetButtonProps;
  /** May be missing, such as when the sheet's page was deleted. */
  children?: ReactNode;
};

/** A small sheet that changes nothing until the user presses one of the buttons at its end. */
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
    // Shows that the content scrolls behind the buttons.
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: colors.divider,
  },
}));
