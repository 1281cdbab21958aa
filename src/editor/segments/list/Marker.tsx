import { StyleSheet, Text, View } from 'react-native';
import { FROM_RIGHT_MARK } from '@/editor/reading/sideOf';
import { mirrored } from '@/editor/rows/mirrored';
import { startsAtRight } from '@/editor/rows/rowSides';
import type { ListItem, ListSegment } from '@/model/records';
import { useTheme } from '@/theme/useTheme';
import { TickBox } from './TickBox';

type MarkerProps = {
  kind: ListSegment['type'];
  /** The item's place in its list, from 0. */
  index: number;
  item: ListItem;
  focused?: boolean;
  fontScale: number;
  /** Whether a screen reader that goes through the page reads the number. */
  spoken?: boolean;
  onToggle(): void;
};

/** What stands before an item: a box to tick, a bullet or its number. */
export function Marker({ kind, index, spoken = false, ...box }: MarkerProps) {
  const { item } = box;
  const { content, colors } = useTheme();
  if (kind === 'checklist') return <TickBox {...box} />;
  return (
    <View
      style={mirrored(kind === 'bullets' ? styles.bullet : styles.number, item)}
      aria-hidden={!spoken || kind === 'bullets'}
    >
      <Text style={[content.body, { color: colors.secondary }]}>
        {kind === 'bullets' ? '•' : `${startsAtRight(item) ? FROM_RIGHT_MARK : ''}${index + 1}.`}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  bullet: { flexDirection: 'row', minWidth: 16, marginRight: 6 },
  // Wide enough for two digits, so that the texts of a list stand under each other.
  number: { flexDirection: 'row', minWidth: 32, marginRight: 2 },
});
