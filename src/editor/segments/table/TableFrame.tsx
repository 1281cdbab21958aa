import { type ComponentRef, type ReactNode, useRef, useState } from 'react';
import { ScrollView, useWindowDimensions, View } from 'react-native';
import { ScrollView as FirstScrollView } from 'react-native-gesture-handler';
import { canSwipe } from '@/editor/drag/canSwipe';
import { type Sided, startsAtRight } from '@/editor/rows/rowSides';
import type { TableSegment } from '@/model/records';
import { columnCount } from '@/model/rows/tableCells';
import { useTheme } from '@/theme/useTheme';
import { columnWidth, leastWidth } from './columnWidth';
import { tableStyles } from './tableStyles';

type TableFrameProps = {
  seg: TableSegment;
  side: Sided;
  isWritten: boolean;
  children: ReactNode;
};

/** The frame around a table, which scrolls sideways when it is too narrow for the words in it. */
export function TableFrame({ seg, side, isWritten, children }: TableFrameProps) {
  const styles = tableStyles(useTheme());
  const { fontScale } = useWindowDimensions();
  const [room, setRoom] = useState(0);
  const columns = columnCount(seg);
  const minWidth = columns * columnWidth(room, columns, leastWidth(seg.items, fontScale));
  // While a card is read, a swipe moves it, so the table needs the scroll view that goes before
  // other gestures. A written card isn't swiped, nor is any with a mouse, which could select no
  // text in that scroll view.
  const Scroller = isWritten || !canSwipe() ? ScrollView : FirstScrollView;
  const scroller = useRef<ComponentRef<typeof ScrollView>>(null);
  const hasBegun = useRef(false);
  /** A table from the right begins with the column at its end. */
  const begin = () => {
    if (hasBegun.current || !startsAtRight(side) || room === 0) return;
    hasBegun.current = true;
    scroller.current?.scrollToEnd({ animated: false });
  };
  return (
    <View style={styles.frame}>
      <Scroller
        ref={scroller}
        horizontal
        bounces={false}
        keyboardShouldPersistTaps="always"
        onLayout={({ nativeEvent }) => setRoom(nativeEvent.layout.width)}
        onContentSizeChange={begin}
        contentContainerStyle={{ width: '100%', minWidth }}
      >
        <View style={{ flex: 1 }}>{children}</View>
      </Scroller>
    </View>
  );
}
