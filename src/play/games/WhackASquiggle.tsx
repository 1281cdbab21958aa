import { useEffect, useState } from 'react';
import { type NativeSyntheticEvent, Platform, StyleSheet, Text, View } from 'react-native';
import Animated, { css } from 'react-native-reanimated';
import { useNotes } from '@/state/useNotes';
import { BRAND_FONT } from '@/theme/fonts';
import { Bouncy } from '@/ui/motion/Bouncy';
import { RovingGroup } from '@/ui/roving/RovingGroup';
import { Card } from '../cards/Card';
import type { CardSkin } from '../cards/cardSkin';
import { createWhack, GAME_SECONDS } from './createWhack';
import { Hole } from './Hole';

const SKIN: CardSkin = {
  bg: '#1B0B3A',
  border: '#22D3EE',
  title: '#F0ABFC',
  dim: '#A5B4FC',
  ink: '#E0E7FF',
};

const HOLES = [0, 1, 2, 3, 4, 5, 6, 7, 8];

/** A game of reaction: the user taps the squiggle, which soon moves on to another hole. */
export function WhackASquiggle() {
  const best = useNotes(({ settings }) => settings.crazyWidgets.bests.whack ?? 0);
  const [game] = useState(createWhack);
  const { hole, whacks, left, hit } = game.use();
  useEffect(() => game.stop, [game]);
  const isOn = left > 0;

  // Moving the focus from hole to hole would take too long, so each hole has a digit for users of a keyboard.
  const [byKeys, playByKeys] = useState(false);
  const onKeyDown = ({ nativeEvent: { key } }: NativeSyntheticEvent<{ key: string }>) => {
    playByKeys(true);
    game.whack(Number(key) - 1);
  };

  return (
    <Card
      title="🔨 WHACK-A-SQUIGGLE"
      right={isOn ? `${left}s · ${whacks}` : `Best: ${best}`}
      skin={SKIN}
      radius={16}
    >
      <View {...(Platform.OS === 'web' && { onKeyDown })}>
        <RovingGroup style={styles.board}>
          {HOLES.map((at) => (
            <Hole
              key={at}
              isUp={at === hole}
              hits={at === hit ? whacks : 0}
              digit={byKeys && isOn ? at + 1 : null}
              onHit={() => game.whack(at)}
            />
          ))}
        </RovingGroup>
        <View style={styles.foot}>
          {isOn ? (
            <View style={styles.time} aria-hidden>
              <Animated.View style={[styles.left, animations.left]} />
            </View>
          ) : (
            <Bouncy
              role="button"
              aria-label="Start whack-a-squiggle"
              style={styles.button}
              onPress={game.start}
            >
              <Text style={styles.word}>{whacks > 0 ? `${whacks}! AGAIN?` : 'START'}</Text>
            </Bouncy>
          )}
        </View>
      </View>
    </Card>
  );
}

const RUN_OUT = css.keyframes({
  from: { transform: [{ scaleX: 1 }] },
  to: { transform: [{ scaleX: 0 }] },
});

const animations = css.create({
  left: {
    animationName: RUN_OUT,
    animationDuration: GAME_SECONDS * 1000,
    animationTimingFunction: 'linear',
    animationFillMode: 'forwards',
  },
});

const styles = StyleSheet.create({
  board: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', rowGap: 8 },
  // The same height with and without the button, so that the holes don't move.
  foot: { minHeight: 64, justifyContent: 'flex-end', alignItems: 'center' },
  button: {
    minWidth: 168,
    minHeight: 48,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 20,
    borderRadius: 24,
    backgroundColor: '#22D3EE',
  },
  word: {
    fontFamily: BRAND_FONT.semibold,
    fontSize: 16,
    lineHeight: 22,
    letterSpacing: 1.5,
    color: '#1B0B3A',
  },
  time: {
    alignSelf: 'stretch',
    height: 8,
    marginBottom: 20,
    borderRadius: 4,
    overflow: 'hidden',
    backgroundColor: '#34196B',
  },
  left: {
    flex: 1,
    borderRadius: 4,
    backgroundColor: '#22D3EE',
    transformOrigin: 'left',
  },
});
