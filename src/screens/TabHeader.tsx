import { router } from 'expo-router';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { hasTitleMark, TitleMark } from '@/brand/TitleMark';
import { Wordmark } from '@/brand/Wordmark';
import { SPACE } from '@/theme/typeStyles';
import { useTheme } from '@/theme/useTheme';
import { CappedText } from '@/ui/CappedText';
import { Icon } from '@/ui/Icon';
import { Bouncy } from '@/ui/motion/Bouncy';
import { useWide } from '@/ui/useWide';

type TabHeaderProps = {
  /** The tab's name. The first tab has none: the application's own stands there. */
  title?: string;
  /** A control at the right. */
  extra?: ReactNode;
};

/** The top of a tab's own screen. In a wide window the application's name is in the sidebar. */
export function TabHeader({ title, extra }: TabHeaderProps) {
  const { colors } = useTheme();
  const { top } = useSafeAreaInsets();
  const isWide = useWide();
  const air = isWide ? (title ? 8 : 24) : 0;
  return (
    <View style={[styles.header, { paddingTop: top + air, backgroundColor: colors.background }]}>
      {(title || !isWide) && (
        <View style={styles.row}>
          <Title title={title} />
          <View style={styles.controls}>
            {extra}
            {!isWide && <SearchButton />}
          </View>
        </View>
      )}
    </View>
  );
}

function SearchButton() {
  const { colors } = useTheme();
  return (
    <Bouncy
      role="button"
      aria-label="Search"
      hitSlop={4}
      scaleTo={0.86}
      ripple={{ color: colors.subtle, borderless: true, radius: 26 }}
      onPress={() => router.push('/search')}
      style={styles.button}
    >
      <Icon md="magnify" size={26} color={colors.text} />
    </Bouncy>
  );
}

function Title({ title }: { title: string | undefined }) {
  const { brand, colors } = useTheme();
  if (!title) return <Wordmark hop />;
  if (hasTitleMark(title)) return <TitleMark word={title} hop />;
  return (
    <CappedText
      role="heading"
      numberOfLines={1}
      style={[brand.largeTitle, styles.text, { color: colors.text }]}
    >
      {title}
    </CappedText>
  );
}

const styles = StyleSheet.create({
  // Above the screen's content, which may move below it.
  header: { zIndex: 1 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 10,
    alignSelf: 'center',
    width: '100%',
    maxWidth: SPACE.maxColumn,
    height: 64,
    paddingHorizontal: SPACE.pageMargin,
  },
  controls: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  // Its icon stands at the margin.
  button: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 52,
    height: 52,
    marginRight: -12,
    borderRadius: 26,
  },
  text: { flexShrink: 1, fontSize: 32, lineHeight: 40 },
});
