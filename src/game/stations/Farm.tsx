import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { held } from '@/model/game/belongings';
import { growth, type Plot, plotsOf } from '@/model/game/farm';
import { levelOf } from '@/model/game/levels';
import { packetOf, seedById, seedsInBag } from '@/model/game/seeds';
import { howMany } from '@/model/text/howMany';
import { Thing } from '../art/Thing';
import { ChipRow } from '../kit/ChipRow';
import { GameChip } from '../kit/GameChip';
import { SKIN } from '../kit/skin';
import type { FarmProps } from '../kit/station';
import { Drawing } from './Drawing';
import { PLOT_BOX, plotOf } from './plotArt';

/** Farming: the user plants seeds, and harvests them later. */
export function Farm({ game, now, onPlant, onHarvest, onMsg }: FarmProps) {
  const seeds = seedsInBag(game);
  const [chosen, setChosen] = useState('');
  const seed = seeds.find(({ id }) => id === chosen) ?? seeds[0];

  const tap = (plot: Plot, index: number) => {
    const crop = seedById(plot.seed);
    const grown = growth(plot, now);
    if (crop && grown >= 1) return onHarvest(index);
    if (crop) {
      const left = Math.ceil((1 - grown) * crop.minutes);
      return onMsg(`${crop.name} still growing. About ${howMany(left, 'minute')} to go`);
    }
    if (!seed) return onMsg('No seeds. Odds & Bobs sells them');
    if (levelOf(game.xp.farming) < seed.level) {
      return onMsg(`${seed.name} needs farming level ${seed.level}`);
    }
    onPlant(index, seed.id);
  };

  return (
    <View style={styles.station}>
      <View style={styles.plots}>
        {plotsOf(game).map((plot, index) => (
          <PlotView
            // biome-ignore lint/suspicious/noArrayIndexKey: plots are identified by their place
            key={index}
            plot={plot}
            grown={growth(plot, now)}
            onPress={() => tap(plot, index)}
          />
        ))}
      </View>
      <ChipRow>
        {seeds.map(({ id, name }) => {
          const count = held(game, packetOf(id));
          return (
            <GameChip
              key={id}
              title={`${count}`}
              icon={<Thing id={id} size={20} />}
              label={`${name} seeds, ${count}`}
              selected={id === seed?.id}
              onPress={() => setChosen(id)}
            />
          );
        })}
      </ChipRow>
    </View>
  );
}

type PlotProps = { plot: Plot; grown: number; onPress: () => void };

function PlotView({ plot, grown, onPress }: PlotProps) {
  const crop = seedById(plot.seed);
  const percent = Math.round(100 * grown);
  const isRipe = crop !== undefined && grown >= 1;
  const state = isRipe ? 'ready to pick' : `${percent}% grown`;
  return (
    <Pressable
      role="button"
      aria-label={crop ? `${crop.name}, ${state}` : 'Empty plot. Tap to plant'}
      style={({ pressed }) => [styles.plot, pressed && { transform: [{ scale: 0.94 }] }]}
      onPress={onPress}
    >
      <Drawing of={plotOf(crop ? grown : null)} box={PLOT_BOX} width={SIZE} />
      {isRipe && (
        <View style={styles.crop}>
          <Thing id={crop.id} size={42} />
        </View>
      )}
      {crop && !isRipe && (
        <View style={styles.track}>
          <View style={[styles.grown, { width: `${percent}%` }]} />
        </View>
      )}
    </Pressable>
  );
}

const SIZE = 58;

const styles = StyleSheet.create({
  station: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: 12,
    paddingBottom: 12,
  },
  plots: {
    width: 3 * SIZE + 14,
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'center',
    gap: 6,
  },
  plot: { width: SIZE, height: SIZE, alignItems: 'center', justifyContent: 'center' },
  crop: { position: 'absolute', borderRadius: 21, boxShadow: `0 0 10px ${SKIN.title}66` },
  track: {
    position: 'absolute',
    left: 8,
    right: 8,
    bottom: 6,
    height: 5,
    borderRadius: 3,
    backgroundColor: '#00000066',
  },
  grown: { height: 5, borderRadius: 3, backgroundColor: '#86EFAC' },
});
