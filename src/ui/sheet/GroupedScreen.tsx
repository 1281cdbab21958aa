import type { ReactElement, ReactNode } from 'react';
import { ScrollView, type ScrollViewProps, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { makeStyles } from '@/theme/makeStyles';
import { SPACE } from '@/theme/typeStyles';
import { useTheme } from '@/theme/useTheme';
import { EdgeFade } from '../scroll/EdgeFade';
import { CappedText } from '../text/CappedText';
import { useNarrow } from '../window/useNarrow';

export type GroupedScreenProps = {
  /** A text or a drawing. */
  title?: string | ReactElement;
  /** Stays fixed above the scrolling part, together with the title. */
  pinned?: ReactNode;
  /** Props of `useBatches` for a long list, or a `tabIndex` so that keys can scroll a screen without controls. */
  scroll?: Pick<
    ScrollViewProps,
    'onScroll' | 'onContentSizeChange' | 'scrollEventThrottle' | 'tabIndex'
  >;
  maxWidth?: number;
  children?: ReactNode;
};

/**
 * A screen of settings or choices.
 *
 *     <GroupedScreen title="Privacy">
 *       <Section title="Lock">
 *         <ToggleRow label="Lock Vellumary" on={on} onChange={setOn} />
 *       </Section>
 *     </GroupedScreen>
 */
export function GroupedScreen(props: GroupedScreenProps) {
  const { title, pinned, scroll, maxWidth = SPACE.maxColumn, children } = props;
  const theme = useTheme();
  const styles = themed(theme);
  const { bottom } = useSafeAreaInsets();
  const isNarrow = useNarrow();

  const heading =
    typeof title === 'string' ? (
      <CappedText
        role="heading"
        maxScale={1.3}
        style={[styles.title, styles.words, isNarrow && layout.smallWords]}
      >
        {title}
      </CappedText>
    ) : (
      title && <View style={styles.title}>{title}</View>
    );

  const content = (
    <ScrollView
      {...scroll}
      role="main"
      style={styles.screen}
      contentContainerStyle={{ paddingBottom: bottom + 32 }}
      keyboardShouldPersistTaps="handled"
    >
      <View style={[layout.column, { maxWidth }]}>
        {!pinned && heading}
        {children}
      </View>
    </ScrollView>
  );
  if (!pinned) return content;

  return (
    <View style={styles.screen}>
      <View style={[layout.column, layout.top, { maxWidth }]}>
        {heading}
        {pinned}
      </View>
      <View style={layout.fill}>
        {content}
        <EdgeFade color={theme.colors.groupedBackground} />
      </View>
    </View>
  );
}

const layout = StyleSheet.create({
  fill: { flex: 1 },
  column: {
    width: '100%',
    alignSelf: 'center',
    paddingHorizontal: 16,
    paddingTop: 8,
  },
  smallWords: { fontSize: 24, lineHeight: 30 },
  top: { paddingTop: 4, paddingBottom: 10, zIndex: 1 },
});

const themed = makeStyles(({ colors }) => ({
  screen: { flex: 1, backgroundColor: colors.groupedBackground },
  title: { marginTop: 8, marginBottom: 4, paddingHorizontal: 4 },
  words: { fontSize: 32, lineHeight: 40, color: colors.text },
}));
