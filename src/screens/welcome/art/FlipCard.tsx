import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, {
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withSequence,
  withTiming,
} from 'react-native-reanimated';
import Svg from 'react-native-svg';
import { MARK_VIEW } from '@/brand/useWornMark';
import { useNotes } from '@/state/useNotes';
import type { ThemeDef } from '@/theme/catalogue/themeDef';
import { useDrawings } from '@/theme/marks/useDrawings';
import { useTheme } from '@/theme/useTheme';
import { selectionAsync } from '@/ui/haptics';
import { Bouncy } from '@/ui/motion/Bouncy';
import { useReducedMotion } from '@/ui/motion/useReducedMotion';
import { useVoiceOf } from '@/voice/say';
import { CARD_SHADOW } from './Card';
import { Text } from './Text';

type FlipCardProps = {
  def: ThemeDef;
  /** The card's index. */
  index: number;
};

const LEANS = [-6, 5, -3, 7, -5, 4];
const OUT = Easing.out(Easing.cubic);

/** A theme on a card. A tap puts it on, and further taps switch the card between light and dark. */
export function FlipCard({ def, index }: FlipCardProps) {
  const isOdd = index % 2 === 1;
  const [dark, setDark] = useState(isOdd);
  const isWorn = useNotes(({ settings }) => settings.theme === def.id);
  const reduced = useReducedMotion();
  const spin = useSharedValue(0);
  const lean = LEANS[index % 6] ?? 0;
  const turned = useAnimatedStyle(() => {
    const angle = spin.get();
    return {
      transform: [{ rotate: `${lean + angle}deg` }, { scale: 1 - Math.abs(angle) / 120 }],
    };
  });

  const press = () => {
    void selectionAsync();
    if (!isWorn) {
      useNotes.getState().updateSettings({ theme: def.id });
      return;
    }
    setDark(!dark);
    if (reduced) return;
    const away = withTiming(isOdd ? 12 : -12, { duration: 120, easing: OUT });
    spin.set(withSequence(away, withTiming(0, { duration: 260, easing: OUT })));
  };

  const other = dark ? 'light' : 'dark';
  return (
    <Animated.View style={turned}>
      <Bouncy
        role="button"
        aria-label={`${def.name}${isWorn ? `, on. Tap to see it ${other}` : '. Tap to wear it'}`}
        onPress={press}
      >
        <Face def={def} dark={dark} isWorn={isWorn} />
      </Bouncy>
    </Animated.View>
  );
}

function Face({ def, dark, isWorn }: { def: ThemeDef; dark: boolean; isWorn: boolean }) {
  const { brand } = useTheme();
  const colors = dark ? def.dark : def.light;
  const drawings = useDrawings(true);
  const { greetings, itemPlaceholders } = useVoiceOf(def.id, true);
  const [first = '', second = ''] = itemPlaceholders;
  const ground = { backgroundColor: colors.background, borderColor: colors.divider };
  const item = (text: string, done: boolean) => (
    <View style={styles.item}>
      {drawings && def.plus && (
        <drawings.PlusCheck
          style={def.plus.check}
          done={done}
          size={16}
          fill={colors.accent}
          ink={colors.onAccent}
          ring={colors.outline}
        />
      )}
      <Text
        numberOfLines={1}
        style={[brand.secondary, styles.text, { color: done ? colors.doneText : colors.text }]}
      >
        {text}
      </Text>
    </View>
  );
  return (
    <View style={[styles.card, ground, !dark && { boxShadow: CARD_SHADOW }]}>
      <View style={styles.top}>
        <Text
          numberOfLines={1}
          style={[
            brand.secondaryStrong,
            styles.name,
            isWorn && styles.wornName,
            { color: colors.accentText },
          ]}
        >
          {isWorn && '✓ '}
          {def.name}
        </Text>
        <Svg width={30} height={16} viewBox={MARK_VIEW} aria-hidden>
          {drawings && def.plus && (
            <drawings.ThemeMark
              kind={def.plus.mark}
              ink={colors.accent}
              paper={colors.background}
              sw={11}
            />
          )}
        </Svg>
      </View>
      <Text
        numberOfLines={1}
        style={[brand.secondary, styles.greeting, { color: colors.secondary }]}
      >
        {greetings[0]}
      </Text>
      {item(first, true)}
      {item(second, false)}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { width: 158, padding: 12, borderWidth: StyleSheet.hairlineWidth, borderRadius: 18 },
  top: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 6 },
  name: { flexShrink: 1, fontSize: 13, lineHeight: 18 },
  // With its tick, the longest name still has room beside the mark.
  wornName: { fontSize: 12, letterSpacing: -0.4 },
  greeting: { fontSize: 10, lineHeight: 14 },
  item: { flexDirection: 'row', alignItems: 'center', gap: 6, marginTop: 5 },
  text: { flexShrink: 1, fontSize: 11, lineHeight: 16 },
});
