import { useEffect, useState } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import Animated from 'react-native-reanimated';
import { type Dig, hitsLeft, isOpen } from '@/model/play/dig';
import { GEMS, gemsLabel } from '@/model/play/gems';
import type { GeodeEvent } from '@/model/play/geodes';
import { howMany } from '@/model/text/howMany';
import { useNotes } from '@/state/useNotes';
import { Bouncy } from '@/ui/motion/Bouncy';
import { Card } from '../cards/Card';
import { SmallText } from '../cards/CardText';
import { Steady } from '../cards/Steady';
import { Cluster } from './Cluster';
import { CAVE_SKIN } from './caveSkin';
import { createGeodeGame, shinesThrough } from './createGeodeGame';
import { Find } from './Find';
import { GeodeTest } from './GeodeTest';
import { ROCK, Rock } from './Rock';
import { Shelf } from './Shelf';
import { useRockMoves } from './useRockMoves';
import { WeakSpot } from './WeakSpot';

const STAGE = 132;

/** A game of rocks to crack. Each contains a crystal, or sometimes a gem, which unlocks a theme. */
export function GeodeGame() {
  const won = useNotes(({ settings }) => settings.gemsWon);
  const log = useNotes(({ settings }) => settings.geodes);
  const [game] = useState(createGeodeGame);
  const { dig, line, hint, isReady } = game.use();
  const [width, setWidth] = useState(0);
  const moves = useRockMoves(dig, Math.max(0, width - ROCK.width));
  useEffect(() => game.stop, [game]);

  const { geode } = dig;
  const { event, find } = geode;
  const opened = isOpen(dig);
  const left = hitsLeft(dig);

  const crack = () => {
    const feel = game.crack();
    if (feel) moves.shake(feel);
    else game.next();
  };
  const beside = () => {
    if (opened) return game.next();
    const missed = MISSED[event.kind];
    if (missed) game.miss(missed);
  };
  const thunk = () => {
    if (opened) return game.next();
    moves.thunk();
    game.miss('Thunk. Find the weak spot ✨');
  };
  const openedLabel = `Opened. ${line ?? ''}${isReady ? ' Tap for the next geode' : ''}`;

  const gem = shinesThrough(geode);
  const spot = event.kind === 'weakspot' && !opened ? event.spots[dig.hits[0] ?? 0] : undefined;

  return (
    <Card title="💎 GEODES" right={gemsLabel(won)} skin={CAVE_SKIN}>
      <GeodeTest put={game.put} />
      <Pressable
        accessible={false}
        tabIndex={-1}
        style={styles.stage}
        onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
        onPress={beside}
      >
        <Animated.View
          style={[
            styles.glow,
            { backgroundColor: GEMS.find(({ id }) => id === gem)?.ink },
            moves.glowing,
          ]}
        />
        {event.kind === 'cluster' ? (
          <>
            {width > 0 && (
              <Cluster
                dig={dig}
                rocks={event.rocks}
                width={width}
                height={STAGE}
                onCrack={game.crack}
              />
            )}
            {opened && (
              <Pressable
                role="button"
                aria-label={openedLabel}
                style={styles.rock}
                onPress={game.next}
              >
                <Find find={find} split={moves.split} />
              </Pressable>
            )}
          </>
        ) : (
          <Animated.View style={[styles.rock, moves.style]}>
            {opened && <Find find={find} split={moves.split} />}
            <Bouncy
              role="button"
              aria-label={opened ? openedLabel : closedLabel(event.kind, howMany(left, 'more tap'))}
              style={styles.rock}
              onPress={event.kind === 'weakspot' ? thunk : crack}
            >
              <Rock taps={dig.hits[0] ?? 0} hardness={geode.hardness} split={moves.split} />
            </Bouncy>
            {spot && <WeakSpot x={spot.x * ROCK.width} y={spot.y * ROCK.height} onPress={crack} />}
          </Animated.View>
        )}
      </Pressable>
      <Steady lines={2} lineHeight={16}>
        <SmallText aria-live="polite" skin={CAVE_SKIN} style={styles.line}>
          {opened
            ? [line, isReady && 'Tap for the next one'].filter(Boolean).join('\n')
            : (hint ?? line ?? progressLine(dig, left))}
        </SmallText>
      </Steady>
      <Shelf log={log} />
    </Card>
  );
}

type Kind = GeodeEvent['kind'];

const BEGINNINGS: Readonly<Record<Kind, string>> = {
  none: 'Tap the rock to crack it open. What’s inside?',
  roll: 'This one rolls. Keep up! 🙃',
  weakspot: 'Tough one. Hit the weak spot ✨',
  cluster: 'A cluster! Crack every little one 👆',
};

/** Hints for taps beside the rock. */
const MISSED: Readonly<Partial<Record<Kind, string>>> = {
  roll: 'Missed! It rolled 🙃',
  cluster: 'Crack every little one 👆',
};

const progressLine = ({ geode, hits }: Dig, left: number) =>
  hits.some((taken) => taken > 0) ? `Crack! ${left} more…` : BEGINNINGS[geode.event.kind];

const closedLabel = (kind: Kind, left: string) =>
  kind === 'weakspot'
    ? `Geode with a weak spot. Tap the glint, ${left}`
    : `Geode. Tap to crack it, ${left}`;

const styles = StyleSheet.create({
  stage: { height: STAGE, alignItems: 'center', justifyContent: 'center' },
  glow: {
    position: 'absolute',
    width: 150,
    height: 110,
    borderRadius: 60,
    filter: 'blur(14px)',
    pointerEvents: 'none',
  },
  rock: { width: ROCK.width, height: ROCK.height },
  line: { fontSize: 11, lineHeight: 16, textAlign: 'center', color: CAVE_SKIN.ink },
});
