import { useEffect } from 'react';
import { liveStreak } from '@/model/play/openedOn';
import { flameTier } from '@/model/play/streakLabel';
import { howMany } from '@/model/text/howMany';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { exactImpactAsync } from '@/ui/haptics';
import { type Clip, makeKeyframes } from '@/ui/motion/keyframes';
import { useTodayKey } from '@/ui/time/useTodayKey';
import { swing, usePlayed } from '../effects/usePlayed';
import { Badge } from './Badge';
import { FLAME_LOOKS, FlameArt } from './FlameArt';
import { HeaderToy } from './HeaderToy';
import { SLOT } from './slot';

const HOP = swing([[120, 1]], (hop) => ({ opacity: 1, y: -6 * hop }));
const FLICKER: Clip = {
  duration: 600,
  keyframes: makeKeyframes(12, (progress) => ({
    opacity: 1,
    scale: 1 + 0.05 * Math.sin(Math.PI * progress),
  })),
};

/** A flame with the number of days in a row on which the user has opened the application. */
export function StreakFlame() {
  const today = useTodayKey();
  const n = useNotes(({ settings }) => liveStreak(settings.crazyStreak, today));
  const [played, play] = usePlayed();
  // biome-ignore lint/correctness/useExhaustiveDependencies: it flickers because the number changed.
  useEffect(() => play(FLICKER), [n, play]);
  const tier = flameTier(n);
  if (!tier) return null;

  const hop = () => {
    void exactImpactAsync('medium');
    play(HOP);
    const message =
      n === 1
        ? '🔥 Day 1. Open Vellumary tomorrow to start a streak'
        : `🔥 ${n}-day streak. Come back tomorrow for ${n + 1}`;
    useUI.getState().showToast({ kind: 'fun', message, durationMs: 2400, inPassing: true });
  };
  const { badge, scale } = FLAME_LOOKS[tier];
  return (
    <HeaderToy
      label={`Streak, ${howMany(n, 'day')}`}
      played={played}
      onPress={hop}
      over={<Badge n={n} bg={badge} ink="#FFFFFF" artHeight={SLOT.art * scale} />}
    >
      <FlameArt tier={tier} />
    </HeaderToy>
  );
}
