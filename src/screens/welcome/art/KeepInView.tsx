import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { cardMarks } from '@/editor/card/cardMarks';
import { useTheme } from '@/theme/useTheme';
import { Icon } from '@/ui/Icon';
import { useReducedMotion } from '@/ui/motion/useReducedMotion';
import { artStyles } from './artStyles';
import { rise } from './entrances';
import { Item } from './Item';
import { LockScreen } from './LockScreen';
import { Text } from './Text';

/** A note that stays at the top, and a list to tick off without unlocking the phone. */
export function KeepInView({ active }: { active: boolean }) {
  const reduced = useReducedMotion();
  const moves = active && !reduced;
  return (
    <View style={sizes.column}>
      <Animated.View key={`pinned ${active}`} style={moves && rise(360)}>
        <PinnedNote />
      </Animated.View>
      <Animated.View key={`locked ${active}`} style={moves && rise(360, 180)}>
        <LockScreen />
      </Animated.View>
    </View>
  );
}

function PinnedNote() {
  const theme = useTheme();
  const styles = artStyles(theme);
  const [mark] = cardMarks({ pinned: true }, undefined, { ...theme, gem: null });
  if (!mark) return null;
  const { text, border, tint } = mark.tone;
  return (
    <View style={[sizes.note, { borderColor: border, backgroundColor: tint }]}>
      <View style={sizes.mark}>
        <Icon fallback={mark.icon} size={10} color={text} />
        <Text style={[styles.kicker, sizes.pinned, { color: text }]}>{mark.text}</Text>
      </View>
      <Text style={[styles.title, sizes.title]}>Gran’s birthday</Text>
      <Item done text="Order the cake" />
      <Item text="Hide it from Pickle" />
    </View>
  );
}

const sizes = StyleSheet.create({
  column: { width: 310, gap: 14 },
  note: { padding: 14, borderWidth: 1, borderRadius: 18 },
  mark: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  pinned: { letterSpacing: 0.8 },
  title: { marginTop: 4 },
});
