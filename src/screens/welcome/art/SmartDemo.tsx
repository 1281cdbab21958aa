import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import type { Millis } from '@/model/records';
import { after } from '@/platform/clock';
import { every } from '@/platform/clock/every';
import { useTheme } from '@/theme/useTheme';
import { Icon } from '@/ui/Icon';
import { useReducedMotion } from '@/ui/motion/useReducedMotion';
import { whileIdle } from '@/ui/motion/whileIdle';
import { SMART_DEMOS } from '../smartDemos';
import { artStyles } from './artStyles';
import { Card } from './Card';
import { fadeIn, rise } from './entrances';
import { Item } from './Item';
import { Text } from './Text';

const FIRST_MS: Millis = 500;
const NEXT_MS: Millis = 3200;

/** Shows how typed sentences become lists, one after the other. */
export function SmartDemo({ active }: { active: boolean }) {
  const theme = useTheme();
  const styles = artStyles(theme);
  const reduced = useReducedMotion();
  const index = useDemo(active, reduced);
  const isOn = index >= 0;
  const { typed, title, items } = SMART_DEMOS[index] ?? SMART_DEMOS[0];
  return (
    <View style={sizes.column}>
      <Card style={sizes.typed}>
        <Animated.Text
          allowFontScaling={false}
          key={typed}
          // The first sentence is there without a fade.
          style={[styles.text, !reduced && fadeIn(250)]}
        >
          {typed}
          <View style={sizes.caretRoom}>
            <View style={[sizes.caret, { backgroundColor: theme.colors.accent }]} />
          </View>
        </Animated.Text>
      </Card>
      <Icon fallback="arrow-back" size={18} color={theme.colors.accent} style={sizes.down} />
      <View style={sizes.made}>
        {isOn && (
          <Animated.View key={index} style={!reduced && rise(320, 350)}>
            <Card>
              <Text style={[styles.title, sizes.title]}>{title}</Text>
              {items.map((item) => (
                <Item key={item} text={item} />
              ))}
            </Card>
          </Animated.View>
        )}
      </View>
      {isOn ? <Told reduced={reduced} /> : <View style={sizes.told} />}
    </View>
  );
}

/** The index of the sentence whose list is shown, -1 before the first. */
function useDemo(active: boolean, reduced: boolean): number {
  const [index, setIndex] = useState(-1);
  useEffect(() => {
    if (!active) return;
    const cancelFirst = after(reduced ? 0 : FIRST_MS, () => setIndex(0));
    const next = () => setIndex((last) => (last + 1) % SMART_DEMOS.length);
    const stop = reduced ? undefined : whileIdle(() => every(NEXT_MS, next));
    return () => {
      cancelFirst();
      stop?.();
      setIndex(-1);
    };
  }, [active, reduced]);
  return index;
}

/** Looks like the toast that Smart Format shows. */
function Told({ reduced }: { reduced: boolean }) {
  return (
    <Animated.View
      accessible
      aria-label="Made it a checklist. Undo"
      role="img"
      style={[sizes.told, sizes.pill, reduced ? fadeIn(150) : fadeIn(300, 600)]}
    >
      <Text style={sizes.message}>Made it a checklist</Text>
      <View style={sizes.undo}>
        <Text style={sizes.undoText}>Undo</Text>
      </View>
    </Animated.View>
  );
}

const sizes = StyleSheet.create({
  column: { width: 320, alignItems: 'center', gap: 10 },
  typed: { width: 300, minHeight: 72, justifyContent: 'center', paddingVertical: 14 },
  caretRoom: { width: 4, height: 15, paddingLeft: 2 },
  caret: { width: 2, height: 15, transform: [{ translateY: 3 }] },
  down: { transform: [{ rotate: '-90deg' }] },
  made: { width: 300, height: 176 },
  title: { marginTop: 0 },
  told: { height: 40 },
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingLeft: 16,
    paddingRight: 5,
    borderRadius: 22,
    backgroundColor: '#1E2229',
  },
  message: { fontSize: 14, color: '#FFFFFF' },
  undo: {
    height: 30,
    justifyContent: 'center',
    paddingHorizontal: 12,
    borderRadius: 16,
    backgroundColor: 'rgba(255, 255, 255, 0.14)',
  },
  undoText: { fontSize: 14, fontWeight: '700', color: '#8FB3FF' },
});
