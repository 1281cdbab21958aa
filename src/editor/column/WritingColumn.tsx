import {
  type ComponentRef,
  type ReactNode,
  type Ref,
  useCallback,
  useImperativeHandle,
  useRef,
} from 'react';
import { Platform, ScrollView, type ScrollViewProps, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { dismissKeyboard, leavesByTap } from '@/platform/keyboard';
import { useUI } from '@/state/useUI';
import { SPACE } from '@/theme/typeStyles';
import { useTheme } from '@/theme/useTheme';
import { Pullable } from '@/ui/pull/Pullable';
import { EdgeFade } from '@/ui/scroll/EdgeFade';
import { ScrollingColumn, useScrolling } from '@/ui/scroll/nearScreen';
import { OWN_LAYOUT } from '@/ui/scroll/ownLayout';
import { noteScroll } from '@/ui/scroll/scrolled';
import { useOnUnmount } from '@/ui/timing/useOnUnmount';
import { finishEdit } from '../edits/editSession';
import type { Place } from '../reading/Sought';
import { ACCESSORY_HEIGHT } from './accessoryHeight';
import { CaretKeeper, clearBand } from './CaretKeeper';
import { scrollForEnd } from './caretBand';
import { coveredHeight } from './coveredHeight';
import { type ShowEnd, ShowEndContext } from './useClearOfToast';

export type ColumnHandle = {
  /**
   * Scrolls until the view stands at the top of the column. If `place`, which lies in the view,
   * would still be out of sight, that comes to the middle instead.
   */
  reveal(view: Place, place?: Place | null): void;
};

type WritingColumnProps = Pick<ScrollViewProps, 'onScroll' | 'onContentSizeChange'> & {
  ref?: Ref<ColumnHandle>;
  /** Turns scrolling off while a finger drags something in the column. */
  still?: boolean;
  children: ReactNode;
};

/** The air above a revealed view. */
const AIR = 24;

/**
 * For themes that draw behind the notes: Android fades the notes themselves at their upper edge.
 */
const FADING = { start: 22, end: 0 };

/** A longer way than this is jumped, not animated: no eye could follow. */
const FAR = 2000;

/** A scrolling column of notes that keeps what is being written in sight. */
export function WritingColumn({
  ref,
  still = false,
  onScroll,
  onContentSizeChange,
  children,
}: WritingColumnProps) {
  const { colors, seeThrough } = useTheme();
  const scroll = useRef<ComponentRef<typeof ScrollView>>(null);
  const offset = useRef(0);
  const scrolling = useScrolling();

  const scrollBy = useCallback((distance: number) => {
    if (distance === 0) return;
    const animated = Math.abs(distance) < FAR;
    scroll.current?.scrollTo({
      y: Math.max(0, currentScroll(scroll.current, offset.current) + distance),
      animated,
    });
  }, []);
  const insets = useSafeAreaInsets();
  const showEnd = useCallback<ShowEnd>(
    (view) =>
      view.measureInWindow((_x, top, _width, height) => {
        const ui = useUI.getState();
        const band = clearBand(insets, coveredHeight(ui), ui.editing !== null);
        scrollBy(scrollForEnd({ top, bottom: top + height }, band));
      }),
    [insets, scrollBy],
  );
  useOnUnmount(finishEdit);

  useImperativeHandle(ref, () => ({
    reveal: (view, place) =>
      scroll.current?.getNativeScrollRef()?.measureInWindow((_x, columnTop, _width, height) =>
        view.measureInWindow((_left, top) => {
          const toTop = () => scrollBy(top - columnTop - AIR);
          if (!place) return toTop();
          place.measureInWindow((_from, at) => {
            if (at - top < height / 2) toTop();
            else scrollBy(at - columnTop - height / 3);
          });
        }),
      ),
  }));

  return (
    <View style={styles.fill} {...leavesByTap}>
      <Pullable offset={offset}>
        <ScrollView
          ref={scroll}
          role="main"
          style={OWN_LAYOUT}
          scrollEnabled={!still}
          keyboardShouldPersistTaps="handled"
          onScrollBeginDrag={dismissKeyboard}
          onScroll={(event) => {
            offset.current = event.nativeEvent.contentOffset.y;
            scrolling.tell();
            noteScroll();
            onScroll?.(event);
          }}
          onContentSizeChange={(width, height) => {
            scrolling.tell();
            onContentSizeChange?.(width, height);
          }}
          scrollEventThrottle={32}
          fadingEdgeLength={seeThrough ? FADING : undefined}
          contentContainerStyle={styles.grow}
        >
          <ScrollingColumn value={scrolling}>
            <ShowEndContext value={showEnd}>
              <Column>{children}</Column>
            </ShowEndContext>
          </ScrollingColumn>
        </ScrollView>
      </Pullable>
      {!seeThrough && <EdgeFade color={colors.background} height={22} />}
      <CaretKeeper scrollBy={scrollBy} />
    </View>
  );
}

/**
 * How far the column is scrolled now. In the browser, scroll events lag some frames behind: counted
 * from the last one, a column that still moves would stop short of the caret.
 */
function currentScroll(column: ComponentRef<typeof ScrollView> | null, told: number): number {
  if (Platform.OS !== 'web' || !column) return told;
  const { scrollTop } = column.getScrollableNode() as unknown as { scrollTop: number };
  return scrollTop;
}

/** Lets the last note be scrolled clear of whatever covers the bottom of the screen. */
function Column({ children }: { children: ReactNode }) {
  const { bottom } = useSafeAreaInsets();
  const covered = useUI(coveredHeight);
  const writing = useUI((ui) => ui.editing !== null);
  let room = bottom + (writing ? ACCESSORY_HEIGHT + 120 : 180);
  // Leaves room for a toast, too.
  if (covered > 0) room = covered + ACCESSORY_HEIGHT + 100;
  return <View style={[styles.column, { paddingBottom: room }]}>{children}</View>;
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  grow: { flexGrow: 1 },
  column: {
    flexGrow: 1,
    width: '100%',
    maxWidth: SPACE.maxColumn,
    alignSelf: 'center',
    paddingHorizontal: SPACE.pageMargin,
  },
});
