import { useMemo, useState } from 'react';
import {
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  useWindowDimensions,
  View,
} from 'react-native';

/** The least width of the column, at the normal text size. */
const NARROWEST = 58;
/** A long label wraps at 40% of the row, to leave room for the text beside it. */
const COLUMN = { flexShrink: 0, maxWidth: '40%', marginRight: 10, textAlign: 'left' } as const;
/** Up to this width a label never wraps: times stay on one line. */
const LONGEST_TIME = 90;

/**
 * The style of a column that is as wide as the widest of its texts. Render the invisible element
 * `measure` somewhere in the view: it measures them.
 */
export function useLabelColumn(texts: readonly string[], style: StyleProp<TextStyle>) {
  const { fontScale } = useWindowDimensions();
  const [widest, setWidest] = useState(0);
  const width = Math.max(NARROWEST * Math.min(fontScale, 1.6), widest);
  const measure = (
    <View style={styles.unseen} aria-hidden importantForAccessibility="no-hide-descendants">
      <Text
        style={[style, styles.labels]}
        // Browsers report whole points, and sometimes round down.
        onLayout={({ nativeEvent }) => setWidest(Math.ceil(nativeEvent.layout.width) + 1)}
      >
        {[...new Set(texts)].join('\n')}
      </Text>
    </View>
  );
  const minWidth = Math.min(width, LONGEST_TIME * fontScale);
  const column = useMemo(() => ({ width, minWidth, ...COLUMN }), [width, minWidth]);
  return { column, measure };
}

const styles = StyleSheet.create({
  unseen: { position: 'absolute', left: -10_000, width: 5000, opacity: 0, pointerEvents: 'none' },
  labels: { alignSelf: 'flex-start', userSelect: 'none' },
});
