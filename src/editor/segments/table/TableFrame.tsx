import type { ReactNode } from 'react';
import { useWindowDimensions, View } from 'react-native';
import { ScrollView } from 'react-native-gesture-handler';
import { useTheme } from '@/theme/useTheme';
import { tableStyles } from './tableStyles';

/** Narrower columns break words apart. Three fit on a phone; with more it scrolls, and has room. */
const narrowest = (columns: number) => (columns > 3 ? 140 : 112);

/** The frame around a table, which scrolls sideways when it is too narrow for its columns. */
export function TableFrame({ columns, children }: { columns: number; children: ReactNode }) {
  const styles = tableStyles(useTheme());
  const { fontScale } = useWindowDimensions();
  return (
    <View style={styles.frame}>
      <ScrollView
        horizontal
        bounces={false}
        keyboardShouldPersistTaps="always"
        contentContainerStyle={{
          width: '100%',
          minWidth: columns * narrowest(columns) * fontScale,
        }}
      >
        <View style={{ flex: 1 }}>{children}</View>
      </ScrollView>
    </View>
  );
}
