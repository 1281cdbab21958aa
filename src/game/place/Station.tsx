import { StyleSheet, View } from 'react-native';
import type { Foe } from '@/model/game/foes';
import type { GameSave } from '@/model/game/gameSave';
import { type MapPlace, skillAt } from '@/model/game/places';
import { isGatherSkill, RESOURCES, type Resource } from '@/model/game/resources';
import type { Millis } from '@/model/records';
import { GameText } from '../kit/GameText';
import { ui } from '../kit/skin';
import { Combat } from '../stations/Combat';
import { Cooking } from '../stations/Cooking';
import { Crafting } from '../stations/Crafting';
import { Drawing } from '../stations/Drawing';
import { Farm } from '../stations/Farm';
import { Fishing } from '../stations/Fishing';
import { FOE_BOX, foeArt } from '../stations/foeArt';
import { Mining } from '../stations/Mining';
import { Woodcutting } from '../stations/Woodcutting';
import type { WorkAt } from './createWork';

type StationViewProps = {
  game: GameSave;
  place: MapPlace;
  /** The resource to gather, or the foe to fight. */
  option: Resource | Foe | undefined;
  work: WorkAt;
  now: Millis;
  paused: boolean;
  /** Whether the hero's level is too low for `option`. */
  isLocked: boolean;
};

/** The small game at a place. */
export function Station({ place, option, work, now, isLocked, ...given }: StationViewProps) {
  const station = { ...given, onMsg: work.say, onStrike: work.swing };
  const busy = { onBusy: work.setBusy };
  switch (place.kind) {
    case 'cooking':
      return <Cooking {...station} {...busy} onDone={work.cook} />;
    case 'crafting':
      return <Crafting {...station} onDone={work.craft} />;
    case 'farming':
      return <Farm {...station} now={now} onPlant={work.plant} onHarvest={work.harvest} />;
  }
  if (!option) return null;
  if ('hp' in option) {
    if (isLocked) return <TooStrong foe={option} />;
    return (
      <Combat
        key={option.id}
        {...station}
        {...busy}
        foe={option}
        onEnd={(bout) => work.fight(option, bout)}
      />
    );
  }
  const skill = skillAt(place);
  if (!isGatherSkill(skill)) return null;
  const Gathering = GATHERING[skill];
  return (
    <Gathering
      key={option.id}
      {...station}
      res={option}
      tier={RESOURCES[skill].indexOf(option)}
      onDone={(quality, hint) => work.gather(option, quality, hint)}
    />
  );
}

const GATHERING = { woodcutting: Woodcutting, fishing: Fishing, mining: Mining } as const;

/** Shown instead of a fight that the hero can't win yet. */
const TooStrong = ({ foe }: { foe: Foe }) => (
  <View style={styles.closed}>
    <View style={styles.foe}>
      <Drawing of={foeArt(foe)} box={FOE_BOX} width={140} />
    </View>
    <GameText style={[ui.strong, styles.words]}>
      {`🔒 ${foe.name}\nCombat level ${foe.level}`}
    </GameText>
  </View>
);

const styles = StyleSheet.create({
  closed: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  foe: { opacity: 0.6 },
  words: { textAlign: 'center' },
});
