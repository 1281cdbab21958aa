import { useEffect } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import Animated, {
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import Svg, { Path } from 'react-native-svg';
import { type PeelPrize, peelPrize } from '@/model/play/peelPrize';
import type { Millis } from '@/model/records';
import { after } from '@/platform/clock';
import { useNotes } from '@/state/useNotes';
import { BRAND_FONT } from '@/theme/fonts';
import { impactAsync, notificationAsync } from '@/ui/haptics';
import { OVERLAY } from '@/ui/overlay';
import { useTodayKey } from '@/ui/time/useTodayKey';
import { keepWidgets } from '../extras/keepWidgets';
import { CutGem } from '../gems/CutGem';
import { winGem } from '../gems/winGem';
import { Card } from './Card';
import { CardText, SmallText } from './CardText';
import type { CardSkin } from './cardSkin';

const SKIN: CardSkin = {
  bg: '#F5F3FF',
  border: '#8B5CF6',
  title: '#6D28D9',
  dim: '#7C6FA8',
  ink: '#2E1065',
};
const PEEL_MS: Millis = 650;

/** A sticker to peel off once a day, with a prize beneath. */
export function StickerPeel() {
  const today = useTodayKey();
  const isPeeled = useNotes(({ settings }) => settings.crazyWidgets.peelDay === today);
  const prize = peelPrize(today);
  const peel = () => {
    // Read the store: a second tap may come before this component re-renders.
    if (useNotes.getState().settings.crazyWidgets.peelDay === today) return;
    void impactAsync('medium');
    keepWidgets({ peelDay: today });
    after(500, () => void notificationAsync('success'));
    if (prize.kind === 'gem') winGem(prize.gem, 900);
  };
  return (
    <Card
      title="✨ STICKER PEEL"
      right={isPeeled ? 'Back tomorrow' : 'One a day'}
      skin={SKIN}
      radius={22}
    >
      <Pressable
        role="button"
        aria-label={isPeeled ? `Today's prize: ${prizeName(prize)}` : 'Peel today’s sticker'}
        style={styles.box}
        onPress={peel}
      >
        <Prize prize={prize} />
        <Cover key={today} isPeeled={isPeeled} />
      </Pressable>
    </Card>
  );
}

function prizeName(prize: PeelPrize): string {
  if (prize.kind === 'gem') return 'a gem';
  if (prize.kind === 'sticker') return prize.label;
  return prize.kind === 'joke' ? prize.text : `the colour ${prize.name}`;
}

function Prize({ prize }: { prize: PeelPrize }) {
  if (prize.kind === 'sticker') {
    return (
      <View style={styles.sticker}>
        <Text style={styles.label}>{prize.label}</Text>
      </View>
    );
  }
  if (prize.kind === 'colour') {
    return (
      <>
        <View style={[styles.colour, { backgroundColor: prize.hex }]} />
        <SmallText skin={SKIN}>Today’s squiggle colour: {prize.name}</SmallText>
      </>
    );
  }
  return (
    <>
      {prize.kind === 'gem' && <CutGem gem={prize.gem} size={48} />}
      <CardText skin={SKIN} style={styles.text}>
        {prize.kind === 'gem' ? '💎 A gem was under the sticker!' : prize.text}
      </CardText>
    </>
  );
}

/** The sticker, which comes off to the upper right. */
function Cover({ isPeeled }: { isPeeled: boolean }) {
  const lift = useSharedValue(isPeeled ? 1 : 0);
  useEffect(() => {
    const easing = Easing.out(Easing.cubic);
    lift.set(isPeeled ? withTiming(1, { duration: PEEL_MS, easing }) : 0);
  }, [isPeeled, lift]);
  const lifted = useAnimatedStyle(() => ({
    opacity: 1 - lift.get(),
    transform: [
      { translateX: 80 * lift.get() },
      { translateY: -40 * lift.get() },
      { rotate: `${35 * lift.get()}deg` },
    ],
  }));
  return (
    <Animated.View style={[styles.cover, lifted]}>
      <Text style={styles.peel}>PEEL ME</Text>
      <View style={styles.corner}>
        <Svg width={34} height={34} aria-hidden>
          <Path d="M0 34L34 0V34Z" fill={BOX} />
          <Path d="M0 34L34 0C24 6 12 4 8 8S6 24 0 34Z" fill="#EDE4FF" stroke="#A78BFA" />
        </Svg>
      </View>
    </Animated.View>
  );
}

const BOX = '#EDE9FE';

const styles = StyleSheet.create({
  box: {
    height: 120,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    paddingHorizontal: 16,
    borderRadius: 16,
    overflow: 'hidden',
    backgroundColor: BOX,
  },
  cover: { ...OVERLAY, borderRadius: 16, overflow: 'hidden', backgroundColor: '#C4B5FD' },
  corner: { position: 'absolute', right: 0, bottom: 0 },
  peel: { fontFamily: BRAND_FONT.semibold, fontSize: 18, letterSpacing: 5, color: '#4C1D95' },
  sticker: {
    paddingVertical: 10,
    paddingHorizontal: 20,
    borderRadius: 12,
    backgroundColor: '#8B5CF6',
    transform: [{ rotate: '-6deg' }],
  },
  label: { fontSize: 26, lineHeight: 32, fontWeight: '900', color: '#FFFFFF' },
  colour: { width: 54, height: 54, borderRadius: 27 },
  text: { textAlign: 'center' },
});
