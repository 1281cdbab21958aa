import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { Millis } from '@/model/records';
import { after } from '@/platform/clock';
import { circle } from '@/ui/circle';
import { impactAsync } from '@/ui/haptics';
import { Bouncy } from '@/ui/motion/Bouncy';
import { RovingGroup } from '@/ui/roving/RovingGroup';
import { BUBBLE_SKIN } from './bubbleSkin';

const BUBBLES = Array.from({ length: 12 }, (_, index) => index);
const NEW_SHEET_MS: Millis = 700;

/** A sheet of bubbles to pop. When all are popped, a new sheet follows. */
export function BubbleWrap() {
  const [popped, setPopped] = useState<ReadonlySet<number>>(new Set());
  const isUsedUp = popped.size === BUBBLES.length;
  useEffect(
    () => (isUsedUp ? after(NEW_SHEET_MS, () => setPopped(new Set())) : undefined),
    [isUsedUp],
  );
  const pop = (bubble: number) => {
    if (popped.has(bubble)) return;
    void impactAsync('rigid');
    setPopped((before) => new Set(before).add(bubble));
  };
  return (
    <RovingGroup role="group" aria-label="Bubble wrap" style={styles.sheet}>
      {BUBBLES.map((bubble) => {
        const isPopped = popped.has(bubble);
        return (
          <Bouncy
            key={bubble}
            role="button"
            aria-label={isPopped ? 'Popped' : 'Bubble'}
            scaleTo={0.8}
            hitSlop={4}
            style={[styles.bubble, isPopped && styles.popped]}
            onPress={() => pop(bubble)}
          >
            {isPopped ? <Text style={styles.cross}>✕</Text> : <View style={styles.gloss} />}
          </Bouncy>
        );
      })}
    </RovingGroup>
  );
}

const styles = StyleSheet.create({
  sheet: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'center',
    alignSelf: 'center',
    maxWidth: 6 * 38 + 5 * 8,
    gap: 8,
  },
  bubble: {
    ...circle(38),
    borderWidth: 1.5,
    borderColor: BUBBLE_SKIN.accent,
    backgroundColor: BUBBLE_SKIN.soft,
  },
  popped: { opacity: 0.35, backgroundColor: 'transparent' },
  cross: { fontSize: 14, lineHeight: 18, color: BUBBLE_SKIN.dim },
  gloss: {
    position: 'absolute',
    left: 8,
    top: 6,
    width: 12,
    height: 7,
    borderRadius: 6,
    backgroundColor: 'rgba(255,255,255,0.9)',
    transform: [{ rotate: '-30deg' }],
  },
});
