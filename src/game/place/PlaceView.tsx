import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { eventById } from '@/model/game/events';
import { settleClock } from '@/model/game/farm';
import type { GameSave } from '@/model/game/gameSave';
import { levelOf } from '@/model/game/levels';
import {
  chosenAt,
  foesAt,
  levelMissing,
  type MapPlace,
  resourcesAt,
  skillAt,
} from '@/model/game/places';
import type { Millis } from '@/model/records';
import { now as currentTime } from '@/platform/clock';
import { selectionAsync } from '@/ui/haptics';
import { GameButton } from '../kit/GameButton';
import { GameText } from '../kit/GameText';
import { Segments } from '../kit/Segments';
import { currentSave, save } from '../kit/saved';
import { SKIN, SUNK, ui } from '../kit/skin';
import { skillName } from '../kit/tell';
import { PLACE_ART, PLACE_BOX } from '../map/placeArt';
import { House } from '../panels/House';
import { QuestBoard } from '../panels/QuestBoard';
import { Shop } from '../panels/Shop';
import { Drawing } from '../stations/Drawing';
import { createWork } from './createWork';
import { Options } from './Options';
import { Scene } from './Scene';
import { XpBar } from './XpBar';

type InnTab = 'kitchen' | 'quests';

type PlaceViewProps = {
  game: GameSave;
  place: MapPlace;
  now: Millis;
  isSeen: boolean;
  /** The resource or foe that the user chose here before. */
  chosenId: string | undefined;
  onChoose: (id: string) => void;
  innTab: InnTab;
  onInnTab: (tab: InnTab) => void;
  onBack: () => void;
};

/** The place that the hero has entered. */
export function PlaceView(props: PlaceViewProps) {
  const { game, place, now, isSeen, chosenId, onChoose, innTab, onInnTab, onBack } = props;
  const [work] = useState(() => createWork(place));
  useEffect(() => work.stop, [work]);
  useEffect(() => {
    if (place.kind === 'farming') save(settleClock(currentSave(), currentTime()));
  }, [place]);
  const { message, event } = work.use();

  const skill = skillAt(place);
  const level = skill ? levelOf(game.xp[skill]) : 1;
  const options = [...resourcesAt(place), ...foesAt(place)];
  const option = chosenAt(options, level, chosenId);
  const missing = levelMissing(game, place);
  const isInn = place.kind === 'cooking';
  const isBoard = isInn && innTab === 'quests';
  const isWorking = skill !== null && !isBoard;
  const hint = isBoard ? 'Requests from the innkeeper, new each day' : HINTS[place.kind];
  const needs =
    missing && `🔒 ${option?.name} · ${skillName(missing.skill)} level ${missing.level} needed`;

  return (
    <>
      <View style={styles.bar}>
        <GameButton
          title="‹ Map"
          label="Back to the map"
          onPress={() => {
            void selectionAsync();
            onBack();
          }}
        />
        <Drawing of={PLACE_ART[place.id]} box={PLACE_BOX} width={30} />
        <GameText role="heading" aria-level={3} style={[ui.strong, styles.name]} numberOfLines={1}>
          {place.name}
        </GameText>
        {skill && <GameText style={ui.dim}>{`${skillName(skill)} ${level}`}</GameText>}
      </View>
      {isInn && (
        <Segments
          value={innTab}
          options={INN_TABS}
          onChange={(tab) => {
            // The message was about the other tab.
            if (tab !== innTab) work.say(null);
            onInnTab(tab);
          }}
        />
      )}
      {isWorking ? (
        <Scene
          game={game}
          place={place}
          skill={skill}
          option={option}
          work={work}
          now={now}
          isSeen={isSeen}
          isLocked={missing !== null}
        />
      ) : (
        <ScrollView
          nestedScrollEnabled
          showsVerticalScrollIndicator={false}
          style={styles.panel}
          contentContainerStyle={{ paddingBottom: 8 }}
        >
          {isBoard && <QuestBoard game={game} onMsg={work.say} />}
          {place.kind === 'shop' && <Shop game={game} now={now} onMsg={work.say} />}
          {place.kind === 'house' && <House game={game} />}
        </ScrollView>
      )}
      <View style={styles.message}>
        <GameText aria-live="polite" numberOfLines={3} style={styles.words}>
          {(event && eventById(event.value).title) ?? message ?? needs ?? hint}
        </GameText>
      </View>
      {isWorking && <XpBar game={game} skill={skill} />}
      {isWorking && option && options.length > 1 && (
        <Options
          game={game}
          options={options}
          level={level}
          onChoose={onChoose}
          chosenId={option.id}
        />
      )}
    </>
  );
}

const INN_TABS = [
  { id: 'kitchen', label: 'Kitchen' },
  { id: 'quests', label: 'Quest board' },
] as const;

const HINTS: Readonly<Record<MapPlace['kind'], string>> = {
  woodcutting: 'Chop the tree. Hit it when it’s standing straight for a perfect chop',
  fishing: 'Wait for the float to dip, then tap. Not before!',
  mining: 'Tap the glint on the rock before it moves',
  cooking: 'Pick something to cook, then stop the heat in the golden zone',
  crafting: 'Pick something to make, then hammer the anvil',
  farming: 'Tap a plot to plant. Crops grow while you’re away',
  combat: 'Tap Fight, then tap when the marker’s in the gold. The bright middle is a perfect hit',
  shop: 'Buy today’s shelf, or sell what you’ve gathered',
  house: 'Dress Sir Vuvazeruvud, check the bag, pick a pet',
};

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 40, paddingBottom: 6 },
  name: { flex: 1, fontSize: 13, lineHeight: 18 },
  panel: { flexGrow: 1, flexShrink: 1, flexBasis: 320, marginTop: 4 },
  message: {
    flexGrow: 1,
    minHeight: 52,
    justifyContent: 'center',
    marginVertical: 8,
    paddingHorizontal: 10,
    borderRadius: 10,
    backgroundColor: SKIN.soft,
    ...SUNK,
  },
  words: { textAlign: 'center' },
});
