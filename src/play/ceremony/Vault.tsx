import { StyleSheet, useWindowDimensions, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { Shine } from '@/brand/Shine';
import type { GemId } from '@/model/play/gems';
import type { Millis } from '@/model/records';
import { GEM_COLOURS } from '@/theme/catalogue/gemColours';
import { GOLD } from '@/theme/catalogue/gemTiers';
import { circle } from '@/ui/circle';
import { useReducedMotion } from '@/ui/motion/useReducedMotion';
import { useTurn } from '@/ui/timing/useTurn';
import { CutGem } from '../gems/CutGem';
import { opening, spinning } from './ceremonyAnimations';

type VaultProps = { gem: GemId; opensAt: Millis; isGrand: boolean };

const WIDEST = 250;
/** The height that the texts below the vault need. */
const WORDS = 400;

/** A round vault. Its doors slide apart, and the gem spins into view. */
export function Vault({ gem, opensAt, isGrand }: VaultProps) {
  const { height } = useWindowDimensions();
  const size = Math.max(150, Math.min(WIDEST, height - WORDS));
  const reduced = useReducedMotion();
  // Renders the gem a frame later, while the doors are still closed.
  const isCut = useTurn(true);
  return (
    <View
      style={[
        styles.vault,
        isGrand && styles.bright,
        { width: size, height: size, backgroundImage: gemGlow(gem) },
      ]}
      aria-hidden
    >
      <Animated.View style={!reduced && spinning(opensAt)}>
        {isCut && <CutGem gem={gem} size={0.52 * size} />}
      </Animated.View>
      <Shine period={2600} width={60} strength={0.5} delay={1600} />
      {!reduced && (
        <>
          <Animated.View style={[styles.door, styles.left, opening('left', opensAt)]}>
            <View style={[styles.bolt, { top: '30%' }]} />
            <View style={[styles.bolt, { top: '70%' }]} />
          </Animated.View>
          <Animated.View style={[styles.door, styles.right, opening('right', opensAt)]}>
            <View style={styles.wheel}>
              <View style={styles.spoke} />
              <View style={[styles.spoke, { transform: [{ rotate: '60deg' }] }]} />
              <View style={[styles.spoke, { transform: [{ rotate: '120deg' }] }]} />
            </View>
          </Animated.View>
        </>
      )}
    </View>
  );
}

/** A glow in the gem's colour, behind it. */
const gemGlow = (gem: GemId) => {
  const { stone = GOLD, facet = GOLD } = GEM_COLOURS[gem] ?? {};
  const light = gem === 'obsidian' ? facet : stone;
  return `radial-gradient(circle closest-side, ${light}B3, ${light}40 55%, ${light}00)`;
};

const SEAM = { borderColor: '#71717A' };

const styles = StyleSheet.create({
  vault: {
    marginBottom: 28,
    borderRadius: WIDEST / 2,
    borderWidth: 6,
    borderColor: GOLD,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    backgroundColor: '#0B0B0F',
  },
  bright: { borderColor: '#FFF3B0' },
  door: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    width: '50%',
    backgroundImage: 'linear-gradient(160deg, #52525B, #3F3F46 45%, #27272A)',
  },
  left: { left: 0, borderRightWidth: 2, ...SEAM },
  right: { right: 0, borderLeftWidth: 2, ...SEAM },
  bolt: {
    position: 'absolute',
    right: 14,
    width: 12,
    height: 12,
    marginTop: -6,
    borderRadius: 6,
    backgroundImage: 'linear-gradient(160deg, #D4D4D8, #71717A)',
  },
  wheel: {
    position: 'absolute',
    left: 0,
    top: '50%',
    ...circle(64),
    marginTop: -32,
    borderWidth: 6,
    borderColor: GOLD,
  },
  spoke: { position: 'absolute', width: 54, height: 4, borderRadius: 2, backgroundColor: GOLD },
});
