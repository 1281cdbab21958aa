import { StyleSheet, Text, View } from 'react-native';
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
  const { content, colors } = useTheme();
  if (kind === 'checklist') return <TickBox {...box} />;
  return (
    <View
      style={kind === 'bullets' ? styles.bullet : styles.number}
      aria-hidden={!spoken || kind === 'bullets'}
    >
      <Text style={[content.body, { color: colors.secondary }]}>
        {kind === 'bullets' ? '•' : `${index + 1}.`}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  bullet: { minWidth: 16, marginRight: 6 },
  // Wide enough for two digits, so that the texts of a list stand under each other.
  number: { minWidth: 32, marginRight: 2 },
});
