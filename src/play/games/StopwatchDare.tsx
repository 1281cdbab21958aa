import { useEffect, useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { stopwatchVerdict } from '@/model/play/stopwatchVerdict';
import type { Millis } from '@/model/records';
import { announce } from '@/platform/announce';
import { uptime } from '@/platform/clock';
import { every } from '@/platform/clock/every';
import { useNotes } from '@/state/useNotes';
import { BRAND_FONT } from '@/theme/fonts';
import { impactAsync, notificationAsync } from '@/ui/haptics';
import { Bouncy } from '@/ui/motion/Bouncy';
import { useAtOnce } from '@/ui/useAtOnce';
import { Card } from '../cards/Card';
import { CardText } from '../cards/CardText';
import type { CardSkin } from '../cards/cardSkin';
import { Steady } from '../cards/Steady';
import { keepBest } from '../extras/keepWidgets';
import { keepAwake } from '../screensaver/keepAwake';

const SKIN: CardSkin = {
  bg: '#0F172A',
  border: '#84CC16',
  title: '#BEF264',
  dim: '#94A3B8',
  ink: '#ECFCCB',
};

const inSeconds = (ms: Millis) => (ms / 1000).toFixed(2);

/** A stopwatch to stop at exactly ten seconds. It hides its time after the start. */
export function StopwatchDare() {
  const best = useNotes(({ settings }) => settings.crazyWidgets.bests.stopwatch);
  const [startedAt, setStartedAt] = useState<Millis | null>(null);
  const [stopped, setStopped] = useState<{ elapsed: Millis; line: string } | null>(null);
  const isRunning = startedAt !== null;

  const start = () => {
    setStartedAt(uptime());
    setStopped(null);
    void impactAsync('medium');
  };
  const stop = (since: Millis) => {
    const elapsed = uptime() - since;
    const { off, line } = stopwatchVerdict(elapsed);
    setStartedAt(null);
    setStopped({ elapsed, line });
    announce(`${inSeconds(elapsed)} seconds. ${line}`);
    if (best !== undefined && off >= best) return void impactAsync('heavy');
    keepBest('stopwatch', off);
    void notificationAsync('success');
  };
  // Stops on touch, but starts on release, so that scrolling doesn't start it.
  const press = useAtOnce(() => (isRunning ? stop(startedAt) : start()), isRunning);

  return (
    <Card
      title="⏱️ STOPWATCH DARE"
      right={best === undefined ? 'Stop at 10.00' : `Best: ±${inSeconds(best)}s`}
      skin={SKIN}
      radius={18}
    >
      {isRunning ? (
        <RunningDigits since={startedAt} />
      ) : (
        <Digits text={inSeconds(stopped?.elapsed ?? 0)} />
      )}
      <Bouncy
        role="button"
        aria-label={isRunning ? 'Stop the stopwatch' : 'Start the stopwatch'}
        style={[styles.button, isRunning ? styles.stop : styles.start]}
        {...press}
      >
        <Text style={[styles.word, isRunning && styles.stopWord]}>
          {isRunning ? 'STOP' : 'START'}
        </Text>
      </Bouncy>
      <Steady lines={2} lineHeight={22}>
        <CardText skin={SKIN} style={styles.line}>
          {stopped?.line ?? 'Stop it at exactly 10.00 seconds. No peeking.'}
        </CardText>
      </Steady>
    </Card>
  );
}

const TICK_MS: Millis = 31;
const SEEN_MS: Millis = 1500;

/** The running time. In a component of its own, because it re-renders many times a second until the time is hidden. */
function RunningDigits({ since }: { since: Millis }) {
  const [elapsed, setElapsed] = useState(0);
  const isHidden = elapsed > SEEN_MS;
  useEffect(keepAwake, []);
  useEffect(() => {
    if (isHidden) return;
    return every(TICK_MS, () => setElapsed(uptime() - since));
  }, [since, isHidden]);
  return <Digits text={isHidden ? '?.??' : inSeconds(elapsed)} />;
}

/** Hidden from screen readers: the result is announced when the watch stops. */
const Digits = ({ text }: { text: string }) => (
  <Text aria-hidden allowFontScaling={false} style={styles.digits}>
    {text}
  </Text>
);

const styles = StyleSheet.create({
  digits: {
    fontFamily: BRAND_FONT.semibold,
    fontSize: 52,
    lineHeight: 64,
    textAlign: 'center',
    color: '#D9F99D',
  },
  button: {
    alignSelf: 'center',
    minWidth: 168,
    minHeight: 52,
    alignItems: 'center',
    justifyContent: 'center',
    marginVertical: 10,
    borderRadius: 26,
  },
  start: { backgroundColor: '#A3E635' },
  stop: { backgroundColor: '#DC2626' },
  word: {
    fontFamily: BRAND_FONT.semibold,
    fontSize: 17,
    lineHeight: 24,
    letterSpacing: 2,
    color: '#1A2E05',
  },
  stopWord: { color: '#FFFFFF' },
  line: { textAlign: 'center' },
});
