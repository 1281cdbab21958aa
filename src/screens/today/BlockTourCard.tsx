import { useRouter } from 'expo-router';
import { useEffect, useState } from 'react';
import { Text, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { MiniSquiggle } from '@/brand/MiniSquiggle';
import { doneEditing } from '@/editor/edits/editSession';
import type { Millis } from '@/model/records';
import { useShare } from '@/people/useShare';
import { after } from '@/platform/clock';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { makeStyles } from '@/theme/makeStyles';
import { useAccent, useTheme } from '@/theme/useTheme';
import { useLateFade } from '@/ui/motion/useLateFade';
import { Touchable } from '@/ui/Touchable';
import { markTipSeen } from '@/voice/markTipSeen';
import { blockTourOffer, TIP_TEXT } from '@/voice/tips';
import { useSettled } from '../days/useSettled';

/** Offers new users a tour of what a note can hold, until they take it or put it off. */
export function BlockTourCard() {
  const isOffered = useNotes(({ settings }) => blockTourOffer(settings));
  // Not together with invites.
  const isInvited = useShare(({ invites }) => invites.length > 0);
  return useShown(useSettled(isOffered && !isInvited)) && <Offer />;
}

const DELAY_MS: Millis = 500;

/**
 * When the user begins to write before the card has appeared, as when the application opens to
 * typing, the card waits. Once it is visible it stays, so that the note doesn't move.
 */
function useShown(isDue: boolean): boolean {
  const isWriting = useUI((ui) => ui.editing !== null);
  const [isSeen, setSeen] = useState(false);
  useEffect(() => {
    if (!isSeen && isDue && !isWriting) return after(DELAY_MS, () => setSeen(true));
  }, [isSeen, isDue, isWriting]);
  return isDue && (isSeen || !isWriting);
}

function Offer() {
  const styles = themed(useTheme());
  const accent = useAccent();
  const router = useRouter();
  const answer = () => {
    // Ends the edit first: while a note is written, the card would stay, so that the note doesn't
    // move.
    doneEditing();
    markTipSeen('blocks');
  };
  return (
    <Animated.View {...useLateFade(DELAY_MS)} style={styles.card}>
      <View style={styles.head}>
        <Text role="heading" aria-level={2} style={styles.title}>
          Block tour
        </Text>
        <MiniSquiggle />
      </View>
      <Text style={styles.text}>{TIP_TEXT.blocks}</Text>
      <View style={styles.buttons}>
        <Touchable
          role="button"
          aria-label="Show me the block tour"
          ripple="rgba(255,255,255,0.25)"
          style={[styles.button, { backgroundColor: accent }]}
          onPress={() => {
            answer();
            router.push({ pathname: '/blocks-guide', params: { page: '0' } });
          }}
        >
          <Text style={styles.show}>Show me</Text>
        </Touchable>
        <Touchable role="button" hitSlop={8} style={styles.button} onPress={answer}>
          <Text style={styles.later}>Maybe later</Text>
        </Touchable>
      </View>
    </Animated.View>
  );
}

const themed = makeStyles(({ brand, colors }) => ({
  card: {
    marginBottom: 22,
    padding: 16,
    gap: 6,
    borderRadius: 18,
    backgroundColor: colors.accentSoft,
    userSelect: 'none',
  },
  head: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  title: { ...brand.searchTitle, color: colors.accentSoftText },
  text: { ...brand.secondary, lineHeight: 21, color: colors.accentSoftText },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, marginTop: 6 },
  button: { minHeight: 40, justifyContent: 'center', paddingHorizontal: 16, borderRadius: 20 },
  show: { ...brand.secondaryStrong, color: colors.onAccent },
  later: { ...brand.secondaryStrong, color: colors.accentSoftText },
}));
