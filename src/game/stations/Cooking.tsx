import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { cancelAnimation, useSharedValue } from 'react-native-reanimated';
import { held } from '@/model/game/belongings';
import { COOK_CENTRE, cookResult, cookZone } from '@/model/game/cook';
import { type Cookable, dishesInBag } from '@/model/game/dishes';
import { itemInfo } from '@/model/game/items';
import { levelOf } from '@/model/game/levels';
import { after } from '@/platform/clock';
import { selectionAsync } from '@/ui/haptics';
import { Target } from '@/ui/Target';
import { EMPTY_JAR, ITEM_BOX } from '../art/itemArt';
import { Thing } from '../art/Thing';
import { ChipRow } from '../kit/ChipRow';
import { GameChip } from '../kit/GameChip';
import type { CookingProps } from '../kit/station';
import { Drawing } from './Drawing';
import { run } from './motions';
import { PAN_BOX, panOf } from './panArt';
import { TimingBar } from './TimingBar';
import { useBusy } from './useBusy';

const HEAT_MS = 2400;
const BURNT_MS = 2900;
const NARROW = 0.14;

/** Cooking: the user must take the pan off the fire while its heat is in the golden zone. */
export function Cooking({ game, paused, onBusy, onMsg, onDone }: CookingProps) {
  const level = levelOf(game.xp.cooking);
  const dishes = dishesInBag(game);
  const [chosen, setChosen] = useState<string | null>(null);
  /** The dish on the fire. Choosing another one has no effect until this is done. */
  const [hot, setHot] = useState<Cookable | null>(null);
  const dish = hot ?? dishes.find(({ raw }) => raw === chosen) ?? dishes[0];
  const zone = dish ? cookZone(level, dish.level) : NARROW;
  const heat = useSharedValue(0);
  // The user can't see the pan, so take the dish off the fire, still raw.
  if (paused && hot) setHot(null);
  useBusy(hot !== null, onBusy);

  const burn = useEffectEvent(() => {
    if (!hot) return;
    setHot(null);
    onDone(hot.raw, 'miss');
  });
  useEffect(() => {
    if (!hot) return;
    run(heat, HEAT_MS);
    const stopBurning = after(BURNT_MS, () => burn());
    return () => {
      stopBurning();
      cancelAnimation(heat);
    };
  }, [hot, heat]);

  const tap = () => {
    if (!dish) {
      return onMsg('Nothing to cook. Catch fish, grow potatoes, or buy sausages at Odds & Bobs');
    }
    if (level < dish.level) return onMsg(`${dish.name} needs cooking level ${dish.level}`);
    if (!hot) {
      onMsg('Sizzle… tap in the golden zone!');
      return setHot(dish);
    }
    setHot(null);
    const result = cookResult(heat.get(), zone);
    if (result !== 'early') return onDone(dish.raw, result === 'burnt' ? 'miss' : result);
    void selectionAsync();
    onMsg(`Too soon, still raw ${itemInfo(dish.raw).emoji} Try again and wait for the gold`);
  };

  const label = dish ? `Cook ${dish.name}` : 'Nothing to cook';
  return (
    <View style={styles.station}>
      <Target
        isUrgent={hot !== null}
        aria-label={hot ? 'Cooking. Tap in the golden zone' : label}
        style={styles.stove}
        onTap={tap}
      >
        <View style={styles.food}>
          {dish ? (
            <Thing id={dish.raw} size={46} />
          ) : (
            <Drawing of={EMPTY_JAR} box={ITEM_BOX} width={46} />
          )}
        </View>
        <View style={styles.pan}>
          <Drawing of={panOf(hot !== null)} box={PAN_BOX} width={150} />
        </View>
        <TimingBar
          width={160}
          zones={[{ middle: COOK_CENTRE, size: zone, colour: '#F2D16B' }]}
          place={heat}
        />
      </Target>
      <ChipRow>
        {dishes.map(({ raw }) => {
          const { name } = itemInfo(raw);
          return (
            <GameChip
              key={raw}
              title={`${held(game, raw)}`}
              icon={<Thing id={raw} size={20} />}
              label={`${name}, ${held(game, raw)}`}
              selected={raw === dish?.raw}
              onPress={() => setChosen(raw)}
            />
          );
        })}
      </ChipRow>
    </View>
  );
}

const styles = StyleSheet.create({
  station: { flex: 1, alignItems: 'center', justifyContent: 'flex-end', gap: 10, paddingBottom: 8 },
  stove: { flex: 1, alignSelf: 'stretch', alignItems: 'center', justifyContent: 'flex-end' },
  food: { marginBottom: -14, marginRight: 40, zIndex: 1 },
  pan: { marginLeft: 2, marginBottom: 10 },
});
