import { Pressable, Text, useWindowDimensions, View } from 'react-native';
import { visibleText } from '@/model/inlineMarks';
import type { ListItem, ListSegment } from '@/model/records';
import { useAccent, useTheme } from '@/theme/useTheme';
import { impactAsync } from '@/ui/haptics';
import { Icon } from '@/ui/Icon';

type MarkerProps = {
  kind: ListSegment['type'];
  /** The item's place in its list, from 0. */
  index: number;
  item: ListItem;
  focused?: boolean;
  onToggle(): void;
};

/** What stands before an item: a box to tick, a bullet or its number. */
export function Marker({ kind, index, item, focused = false, onToggle }: MarkerProps) {
  const { content, colors } = useTheme();
  if (kind === 'checklist') return <CheckBox item={item} focused={focused} onToggle={onToggle} />;
  return (
    <View style={{ minWidth: kind === 'bullets' ? 16 : 26, marginRight: 6 }} aria-hidden>
      <Text style={[content.body, { color: colors.secondary }]}>
        {kind === 'bullets' ? '•' : `${index + 1}.`}
      </Text>
    </View>
  );
}

function CheckBox({ item, focused, onToggle }: Pick<MarkerProps, 'item' | 'focused' | 'onToggle'>) {
  const { content, colors } = useTheme();
  const accent = useAccent();
  const { fontScale } = useWindowDimensions();
  const size = Math.round(22 * Math.min(fontScale, 2.4));
  return (
    <Pressable
      role="checkbox"
      aria-checked={item.done ?? false}
      aria-label={visibleText(item.text).trim() || 'Checklist item'}
      hitSlop={10}
      style={({ pressed }) => ({
        height: content.body.lineHeight * fontScale,
        marginRight: 10,
        justifyContent: 'center',
        opacity: pressed ? 0.6 : 1,
      })}
      onPress={() => {
        void impactAsync('light');
        onToggle();
      }}
    >
      {item.done ? (
        <Icon fallback="checkmark-circle" size={size} color={accent} />
      ) : (
        <Icon fallback="ellipse-outline" size={size} color={focused ? accent : colors.checkDone} />
      )}
    </Pressable>
  );
}
