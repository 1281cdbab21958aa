import { memo, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { PlayfulWordmark } from '@/brand/PlayfulWordmark';
import { hasTitleMark, TitleMark } from '@/brand/TitleMark';
import { useFlingStyle } from '@/brand/tricks/moves';
import { useCramped } from '@/editor/column/useCramped';
import { HeaderToys, WordmarkGleam } from '@/play/playful';
import { SPACE } from '@/theme/typeStyles';
import { useTheme } from '@/theme/useTheme';
import { CappedText } from '@/ui/text/CappedText';
import { useWide } from '@/ui/window/useWide';
import { HeaderButtons } from './HeaderButtons';

/** How large the application's name is. */
const NAME = 28;

type TabHeaderProps = {
  /** The tab's name. The first tab has none: the application's own stands there. */
  title?: string;
  /** A control at the right. */
  extra?: ReactNode;
  /** Has no background, so that a theme's drawing behind the screen shows. */
  seeThrough?: boolean;
};

/** The top of a tab's own screen. In a wide window the application's name is in the sidebar. */
export const TabHeader = memo(function TabHeader({
  title,
  extra,
  seeThrough = false,
}: TabHeaderProps) {
  const { colors } = useTheme();
  const { top } = useSafeAreaInsets();
  const isWide = useWide();
  const isCramped = useCramped();
  const air = isWide ? (title ? 8 : 24) : 0;
  const backgroundColor = seeThrough ? undefined : colors.background;
  return (
    <View style={[styles.header, { paddingTop: top + air, backgroundColor }]}>
      {(title || !isWide) && !isCramped && (
        <View style={styles.row}>
          {isWide ? (
            <Title title={title} />
          ) : (
            <Flung>
              <Title title={title} />
            </Flung>
          )}
          <View style={styles.controls}>
            {extra}
            {!title && <HeaderToys />}
            {!isWide && <HeaderButtons />}
          </View>
        </View>
      )}
    </View>
  );
});

/** A pull that is held for long flings the title away, and it comes back. */
const Flung = ({ children }: { children: ReactNode }) => (
  <Animated.View style={[styles.title, useFlingStyle()]}>{children}</Animated.View>
);

function Title({ title }: { title: string | undefined }) {
  const { brand, colors } = useTheme();
  if (!title) {
    return (
      <View>
        <PlayfulWordmark hop size={NAME} />
        <WordmarkGleam size={NAME} />
      </View>
    );
  }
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
    // Where the window is very narrow, the buttons stand below the title.
    flexWrap: 'wrap',
    columnGap: 10,
    alignSelf: 'center',
    width: '100%',
    maxWidth: SPACE.maxColumn,
    minHeight: 64,
    paddingVertical: 6,
    paddingHorizontal: SPACE.pageMargin,
  },
  title: { flexShrink: 1, zIndex: 1 },
  controls: { flexDirection: 'row', alignItems: 'center', gap: 10, marginLeft: 'auto' },
  text: { flexShrink: 1, fontSize: 32, lineHeight: 40 },
});
