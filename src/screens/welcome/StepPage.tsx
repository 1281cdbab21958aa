import { type ReactNode, useEffect, useEffectEvent, useState } from 'react';
import { type LayoutChangeEvent, ScrollView, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { Inert } from '@/ui/Inert';
import { EdgeFade } from '@/ui/scroll/EdgeFade';
import { CappedText } from '@/ui/text/CappedText';
import { useWide } from '@/ui/window/useWide';
import { fitArt, SMALLEST } from './fitArt';
import { RECOLOURED } from './recoloured';
import type { StepWords } from './steps';
import { useLandscapePhone } from './useLandscapePhone';

type StepPageProps = StepWords & {
  width: number;
  /** Whether this page is on screen. */
  active: boolean;
  /** See `Step`. */
  picture?: string;
  /**
   * The height of the longest text of all steps. Each page reserves it, so that all titles stand in
   * the same place.
   */
  longest: number;
  onWords: (height: number) => void;
  children: ReactNode;
};

/** On a tablet there is room for a larger picture. */
const LARGEST_WIDE = 1.3;
/**
 * The greatest height of picture and words together. In a higher window they stay in the middle.
 */
const TALLEST = 760;

/** A step with a picture and its text. The picture shrinks where there is little room. */
export function StepPage(props: StepPageProps) {
  const { width, active, picture, longest, onWords, children, ...said } = props;
  const theme = useTheme();
  const { colors } = theme;
  const styles = themed(theme);
  const [room, onRoom] = useHeight();
  const [art, onArt] = useHeight();
  const [own, measureWords] = useHeight();
  const tell = useEffectEvent(onWords);
  useEffect(() => tell(own), [own]);

  const isLandscape = useLandscapePhone();
  const largest = useWide() && !isLandscape ? LARGEST_WIDE : 1;
  const words = isLandscape || art * SMALLEST + longest > room ? own : longest;
  const scale = fitArt({ room, art, words: isLandscape ? 0 : words }, largest);
  const needed = isLandscape ? Math.max(art * scale, words) : art * scale + words;
  // Invisible until it is measured, so that nothing jumps.
  const isMeasured = room > 0 && art > 0 && longest > 0;
  const height = Math.max(needed, Math.min(room, TALLEST));
  return (
    <Inert active={!active} style={{ width, height: '100%' }}>
      <ScrollView
        // Focusable, so that the arrow keys scroll it and turn the pages.
        tabIndex={0}
        showsVerticalScrollIndicator={false}
        contentContainerStyle={styles.middle}
        onLayout={onRoom}
      >
        <Animated.View
          style={[
            styles.column,
            isLandscape && styles.row,
            isMeasured ? [styles.seen, { height }] : styles.unseen,
          ]}
        >
          {/* In landscape format the text may be longer than the window. The picture is never higher. */}
          <View style={[styles.frame, isLandscape && room > 0 && { maxHeight: room }]}>
            <View
              {...(picture && { accessible: true, role: 'img', 'aria-label': picture })}
              style={[styles.art, { transform: [{ scale }] }]}
              onLayout={onArt}
            >
              {picture ? <Inert>{children}</Inert> : children}
            </View>
          </View>
          <View style={isLandscape ? styles.beside : { minHeight: words }}>
            <View style={styles.words} onLayout={measureWords}>
              <Words {...said} />
            </View>
          </View>
        </Animated.View>
      </ScrollView>
      {needed > room + 1 && <EdgeFade edge="bottom" color={colors.background} />}
    </Inert>
  );
}

const Title = Animated.createAnimatedComponent(CappedText);

export function Words({ title, text }: StepWords) {
  const styles = themed(useTheme());
  return (
    <>
      <Title role="heading" textBreakStrategy="balanced" style={[styles.title, RECOLOURED]}>
        {title}
      </Title>
      <Animated.Text style={[styles.text, RECOLOURED]}>{text}</Animated.Text>
    </>
  );
}

export function useHeight() {
  const [height, setHeight] = useState(0);
  return [
    height,
    ({ nativeEvent }: LayoutChangeEvent) => setHeight(nativeEvent.layout.height),
  ] as const;
}

/** Better line breaks in the browser. Phones have `textBreakStrategy`. */
const wrapped = (textWrap: 'balance' | 'pretty') => ({ textWrap }) as object;

const themed = makeStyles(({ brand, colors }) => ({
  middle: { flexGrow: 1, justifyContent: 'center' },
  column: { width: '100%', maxWidth: 520, alignSelf: 'center', paddingHorizontal: 24 },
  unseen: { opacity: 0 },
  seen: { opacity: 1, ...({ transitionProperty: 'opacity', transitionDuration: 160 } as object) },
  row: { flexDirection: 'row', alignItems: 'center', gap: 24, maxWidth: 820 },
  beside: { flex: 1 },
  // Scaling doesn't change the layout: the picture keeps its full height, and sticks out evenly at
  // both ends.
  frame: { flex: 1, alignSelf: 'stretch', alignItems: 'center', justifyContent: 'center' },
  art: { minHeight: 300, flexShrink: 0, alignItems: 'center', justifyContent: 'center' },
  words: { paddingTop: 24, paddingBottom: 4 },
  title: {
    ...brand.largeTitle,
    fontSize: 30,
    lineHeight: 36,
    letterSpacing: -0.5,
    color: colors.text,
    ...wrapped('balance'),
  },
  text: {
    ...brand.secondary,
    fontSize: 17,
    lineHeight: 24,
    marginTop: 8,
    color: colors.secondary,
    ...wrapped('pretty'),
  },
}));
