import { useEffect, useRef } from 'react';
import { StyleSheet, Text } from 'react-native';
import { jarCount } from '@/model/play/crazyJar';
import { howMany } from '@/model/text/howMany';
import { after } from '@/platform/clock';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { useAccent, useTheme } from '@/theme/useTheme';
import { exactImpactAsync } from '@/ui/haptics';
import { makeKeyframes } from '@/ui/motion/keyframes';
import { useReducedMotion } from '@/ui/motion/useReducedMotion';
import { useTodayKey } from '@/ui/time/useTodayKey';
import { useEffects } from '../effects/effects';
import { Flying } from '../effects/Flying';
import { jarToken } from '../effects/themeEffects';
import { swing, usePlayed } from '../effects/usePlayed';
import { Badge } from './Badge';
import { HeaderToy } from './HeaderToy';
import { JarArt } from './JarArt';

const DROP_MS = 380;

const tilted = (tilt: number) => ({ opacity: 1, degrees: 9 * tilt });
const RATTLE = swing(
  [
    [60, 1],
    [140, -1],
    [220, 1],
  ],
  tilted,
);
/** Rocks the jar when the token lands. */
const ROCK = swing(
  [
    [DROP_MS - 20, 0],
    [DROP_MS + 50, 1],
    [DROP_MS + 140, -0.7],
  ],
  tilted,
);
const DROP = makeKeyframes(10, (progress) => {
  const t = progress ** 2;
  return { opacity: progress > 0 && progress < 1 ? 1 : 0, y: -34 + 42 * t, degrees: 200 * t };
});

/** A jar that fills with a coin for each item ticked today. */
export function CoinJar() {
  const { dark, colors } = useTheme();
  const accent = useAccent();
  const today = useTodayKey();
  const n = useNotes(({ settings }) => jarCount(settings.crazyJar, today));
  const coin = useEffects((effects) => effects.coin);
  const [played, play] = usePlayed();
  const known = useRef(coin);
  useEffect(() => {
    if (coin === known.current) return;
    known.current = coin;
    play(ROCK);
  }, [coin, play]);

  const rattle = () => {
    void exactImpactAsync('light');
    after(80, () => void exactImpactAsync('light'));
    play(RATTLE);
    const message =
      n > 0
        ? `🫙 ${howMany(n, 'tick')} in the jar today`
        : '🫙 Empty. Tick something off to fill it';
    useUI.getState().showToast({ kind: 'fun', message, durationMs: 2200, inPassing: true });
  };
  return (
    <HeaderToy
      label={`Coin jar, ${n} today`}
      played={played}
      onPress={rattle}
      over={
        <>
          <Token coin={coin} />
          {n > 0 && <Badge n={n} bg={accent} ink={colors.onAccent} />}
        </>
      }
    >
      <JarArt n={n} dark={dark} />
    </HeaderToy>
  );
}

/** Falls into the jar for each tick, except those before this was first rendered. */
function Token({ coin }: { coin: number }) {
  const first = useRef(coin).current;
  const reduced = useReducedMotion();
  const emoji = useNotes(({ settings }) => jarToken(settings.theme));
  if (coin === first || reduced) return null;
  return (
    <Flying key={coin} keyframes={DROP} duration={DROP_MS} style={styles.token}>
      <Text allowFontScaling={false} style={styles.emoji}>
        {emoji}
      </Text>
    </Flying>
  );
}

const styles = StyleSheet.create({
  token: {
    position: 'absolute',
    left: 0,
    right: 0,
    top: -6,
    alignItems: 'center',
    pointerEvents: 'none',
  },
  emoji: { fontSize: 14, lineHeight: 18 },
});
