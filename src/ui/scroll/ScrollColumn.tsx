import { useRef } from 'react';
import { ScrollView, type ScrollViewProps, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { dismissKeyboard } from '@/platform/keyboard';
import { SPACE } from '@/theme/typeStyles';
import { useTheme } from '@/theme/useTheme';
import { Pullable } from '../pull/Pullable';
import { EdgeFade } from './EdgeFade';
import { OWN_LAYOUT } from './ownLayout';
import { noteScroll } from './scrolled';

/** The height of the fade at the top. The content starts below it. */
const FADE = 20;

/** The scrolling content of a screen, below its header. */
export function ScrollColumn({ children, onScroll, ...scroll }: ScrollViewProps) {
  const { colors } = useTheme();
  const { bottom } = useSafeAreaInsets();
  const offset = useRef(0);
  return (
    <View style={styles.fill}>
      <Pullable offset={offset}>
        <ScrollView
          role="main"
          style={OWN_LAYOUT}
          keyboardShouldPersistTaps="handled"
          onScrollBeginDrag={dismissKeyboard}
          contentContainerStyle={[styles.column, { paddingBottom: bottom + 48 }]}
          {...scroll}
          onScroll={(event) => {
            offset.current = event.nativeEvent.contentOffset.y;
            noteScroll();
            onScroll?.(event);
          }}
        >
          {children}
        </ScrollView>
      </Pullable>
      <EdgeFade color={colors.background} height={FADE} />
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  column: {
    flexGrow: 1,
    width: '100%',
    maxWidth: SPACE.maxColumn,
    alignSelf: 'center',
    paddingTop: FADE,
    paddingHorizontal: SPACE.pageMargin,
  },
});
