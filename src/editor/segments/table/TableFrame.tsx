import type { ReactNode } from 'react';
import { ScrollView, useWindowDimensions, View } from 'react-native';
import { ScrollView as FirstScrollView } from 'react-native-gesture-handler';
import { useTheme } from '@/theme/useTheme';
import { tableStyles } from './tableStyles';

/** Narrower columns break words apart. Three fit on a phone; with more it scrolls, and has room. */
const narrowest = (columns: number) => (columns > 3 ? 140 : 112);

type TableFrameProps = { columns: number; isWritten: boolean; children: ReactNode };

/** The frame around a table, which scrolls sideways when it is too narrow for its columns. */
export function TableFrame({ columns, isWritten, children }: TableFrameProps) {
  const styles = tableStyles(useTheme());
  const { fontScale } = useWindowDimensions();
  // A card that is read would take the finger away to be swiped. One that is written stays.
  const Scroller = isWritten ? ScrollView : FirstScrollView;
  return (
    <View style={styles.frame}>
      <Scroller
        horizontal
        bounces={false}
        keyboardShouldPersistTaps="always"
        contentContainerStyle={{
          width: '100%',
          minWidth: columns * narrowest(columns) * fontScale,
        }}
      >
        <View style={{ flex: 1 }}>{children}</View>
      </Scroller>
    </View>
  );
}
