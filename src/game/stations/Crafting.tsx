import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue } from 'react-native-reanimated';
import { held } from '@/model/game/belongings';
import { canCraft, forgeOffer, itemsMissing } from '@/model/game/craft';
import { levelOf } from '@/model/game/levels';
import { howMany } from '@/model/text/howMany';
import { impactAsync } from '@/ui/haptics';
import { Target } from '@/ui/Target';
import { Thing } from '../art/Thing';
import { ChipRow } from '../kit/ChipRow';
import { GameChip } from '../kit/GameChip';
import { GameText } from '../kit/GameText';
import { ui } from '../kit/skin';
import type { CraftingProps } from '../kit/station';
import { countOf } from '../kit/words';
import { ANVIL_BOX, anvilOf, HAMMER, HAMMER_BOX } from './anvilArt';
import { Drawing } from './Drawing';
import { jolt } from './motions';

const STRIKES = 3;

/** Crafting: three strikes on the anvil make a piece of gear. */
export function Crafting({ game, onMsg, onStrike, onDone }: CraftingProps) {
  const offer = forgeOffer(game);
  const [{ id, strikes }, setWork] = useState({ id: '', strikes: 0 });
  const recipe = offer.find((one) => one.id === id);
  const swing = useSharedValue(0);

  const strike = () => {
    if (!recipe) return onMsg('Pick something to make first');
    if (levelOf(game.xp.crafting) < recipe.level) {
      return onMsg(`Needs crafting level ${recipe.level}`);
    }
    const missing = itemsMissing(game, recipe).map(({ item, n }) => countOf(n, item));
    if (missing.length > 0) return onMsg(`Still need ${missing.join(', ')}`);
    jolt(swing, 80);
    onStrike();
    void impactAsync('rigid');
    if (strikes + 1 < STRIKES) {
      onMsg(strikes === 0 ? 'Clang!' : 'Clang! Clang!');
      return setWork({ id, strikes: strikes + 1 });
    }
    // Gear that the hero already had stays selected, because the user hammers it again only for experience.
    setWork({ id: game.owned.includes(id) ? id : '', strikes: 0 });
    onDone(id);
  };

  const swinging = useAnimatedStyle(() => ({
    transform: [{ rotate: `${24 - 88 * swing.get()}deg` }],
  }));
  const gear = recipe?.gives;
  return (
    <View style={styles.station}>
      <Target
        isUrgent={strikes > 0}
        aria-label={
          gear
            ? `Anvil. Hammer to make the ${gear.name.toLowerCase()}, ${howMany(STRIKES - strikes, 'strike')}`
            : 'Anvil. Pick something to make'
        }
        style={styles.forge}
        onTap={strike}
      >
        <View style={styles.anvil}>
          {gear && (
            <View style={styles.piece}>
              <Thing id={gear.id} size={44} />
            </View>
          )}
          <Drawing of={anvilOf(strikes, gear !== undefined)} box={ANVIL_BOX} width={136} />
          <Animated.View style={[styles.hammer, swinging]}>
            <Drawing of={HAMMER} box={HAMMER_BOX} width={34} />
          </Animated.View>
        </View>
        <GameText numberOfLines={1} style={ui.strong}>
          {gear ? gear.name : 'What shall it be?'}
        </GameText>
        <View style={styles.needs}>
          {Object.entries(recipe?.needs ?? {}).map(([item, n]) => (
            <View key={item} style={styles.need}>
              <Thing id={item} size={18} />
              <GameText>{`${held(game, item)}/${n}`}</GameText>
            </View>
          ))}
        </View>
      </Target>
      <ChipRow>
        {offer.map((one) => {
          const isReady = canCraft(game, one);
          return (
            <GameChip
              key={one.id}
              title=""
              icon={<Thing id={one.id} size={30} />}
              label={`${one.gives.name}, level ${one.level}${isReady ? ', ready' : ''}`}
              selected={one.id === id}
              faint={!isReady}
              onPress={() => setWork({ id: one.id, strikes: 0 })}
            />
          );
        })}
      </ChipRow>
    </View>
  );
}

const styles = StyleSheet.create({
  station: { flex: 1, justifyContent: 'flex-end', alignItems: 'center', gap: 6, paddingBottom: 8 },
  forge: { flex: 1, alignSelf: 'stretch', alignItems: 'center', justifyContent: 'flex-end' },
  anvil: { marginBottom: 4 },
  needs: { height: 20, flexDirection: 'row', gap: 10 },
  need: { flexDirection: 'row', alignItems: 'center', gap: 3 },
  piece: {
    position: 'absolute',
    top: -35,
    left: 26,
  },
  hammer: { position: 'absolute', left: 96, top: -54, transformOrigin: '50% 96%' },
});
