import { useEffect } from 'react';
import { ScrollView, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { Shine } from '@/brand/Shine';
import type { GemId } from '@/model/play/gems';
import { after } from '@/platform/clock';
import { useNotes } from '@/state/useNotes';
import { GOLD, TIERS } from '@/theme/catalogue/gemTiers';
import { themeById } from '@/theme/catalogue/themeById';
import { BRAND_FONT } from '@/theme/fonts';
import { ModalFrame } from '@/ui/dialog/ModalFrame';
import { gemSignature, impactAsync, notificationAsync } from '@/ui/haptics';
import { Bouncy } from '@/ui/motion/Bouncy';
import { useReducedMotion } from '@/ui/motion/useReducedMotion';
import { Celebrations } from '../effects/Celebrations';
import { setOff } from '../effects/effects';
import { GEM_HAPTICS } from '../gems/gemHaptics';
import { flashing, rising } from './ceremonyAnimations';
import { type CeremonySteps, ceremonySteps } from './ceremonySteps';
import { Rays } from './Rays';
import { Vault } from './Vault';

type CeremonyProps = { gem: GemId; onClose: () => void };

/** Shows a newly won gem: a vault opens, the gem's name appears, and the user can choose its theme. */
export function Ceremony({ gem, onClose }: CeremonyProps) {
  const reduced = useReducedMotion();
  const { name, gem: rarity = 'common' } = themeById(gem);
  const steps = ceremonySteps(rarity);
  const tier = TIERS[rarity];
  useEffect(() => {
    gemSignature(GEM_HAPTICS[gem]);
    return reduced ? undefined : playSteps(ceremonySteps(rarity));
  }, [gem, rarity, reduced]);

  const wear = () => {
    useNotes.getState().updateSettings({ theme: gem });
    onClose();
  };
  return (
    <ModalFrame label={`You found ${name}`} onLeave={onClose}>
      <View style={styles.veil} />
      {steps.hasRays && <Rays color={tier.colour} opensAt={steps.doors} />}
      <ScrollView style={styles.scroll} contentContainerStyle={styles.column}>
        <Text style={[styles.tier, { color: tier.colour, borderColor: tier.colour }]}>
          {tier.label.toUpperCase()}
        </Text>
        <Vault gem={gem} opensAt={steps.doors} isGrand={steps.flashes} />
        <Animated.View style={[styles.words, !reduced && rising(steps.doors)]}>
          <Text role="heading" style={styles.kicker}>
            YOU FOUND
          </Text>
          <Name name={name.toUpperCase()} />
          <Text style={styles.line}>The {name} theme is yours now, and yours to keep.</Text>
          <Bouncy role="button" style={styles.wear} onPress={wear}>
            <Shine period={3000} width={40} strength={0.6} />
            <Text style={styles.wearLabel}>Wear {name} now</Text>
          </Bouncy>
          <Bouncy role="button" hitSlop={10} style={styles.later} onPress={onClose}>
            <Text style={styles.laterLabel}>Later</Text>
          </Bouncy>
        </Animated.View>
      </ScrollView>
      {steps.flashes && !reduced && (
        <Animated.View style={[styles.flash, flashing(steps.doors)]} aria-hidden />
      )}
      <Celebrations />
    </ModalFrame>
  );
}

/** The gem's name, as large as fits in one line. This is easy to calculate, because the font is monospaced. */
function Name({ name }: { name: string }) {
  const { width } = useWindowDimensions();
  const fontSize = Math.min(44, (width - 2 * SIDE) / (0.76 * name.length));
  return (
    <Text
      allowFontScaling={false}
      style={[styles.name, { fontSize, letterSpacing: 0.136 * fontSize }]}
    >
      {name}
    </Text>
  );
}

/** Plays the ceremony's haptics and fireworks. */
function playSteps({ rumble, bursts }: CeremonySteps): () => void {
  const burst = () => {
    setOff('fireworks', 'confetti');
    void notificationAsync('success');
  };
  const timers = [
    ...rumble.map((ms) => after(ms, () => void impactAsync('heavy'))),
    ...bursts.map((ms) => after(ms, burst)),
  ];
  return () => {
    for (const cancel of timers) cancel();
  };
}

/** The padding of `ModalWindow` at each side. */
const SIDE = 24;
const strong = { fontFamily: BRAND_FONT.semibold };

const styles = StyleSheet.create({
  veil: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(5,5,10,0.92)' },
  scroll: { flexGrow: 0, maxHeight: '100%', width: '100%' },
  column: { alignItems: 'center' },
  tier: {
    ...strong,
    marginBottom: 16,
    paddingHorizontal: 12,
    paddingVertical: 4,
    borderWidth: 1.5,
    borderRadius: 12,
    fontSize: 12,
    letterSpacing: 3,
  },
  words: { alignItems: 'center', width: '100%' },
  kicker: { ...strong, color: '#FFF3B0', fontSize: 13, letterSpacing: 4 },
  name: { ...strong, marginTop: 4, color: GOLD },
  line: { maxWidth: 300, marginTop: 10, color: '#E4E4E7', fontSize: 15, textAlign: 'center' },
  wear: {
    marginTop: 24,
    paddingHorizontal: 28,
    paddingVertical: 14,
    borderRadius: 18,
    overflow: 'hidden',
    backgroundColor: GOLD,
  },
  wearLabel: { color: '#1C1406', fontSize: 17, fontWeight: '800', textAlign: 'center' },
  later: { marginTop: 14, padding: 4 },
  laterLabel: { color: '#A1A1AA', fontSize: 15, fontWeight: '600' },
  flash: { ...StyleSheet.absoluteFill, backgroundColor: '#FFFFFF', pointerEvents: 'none' },
});
