import { Pressable, StyleSheet, View } from 'react-native';
import type { GameSave } from '@/model/game/gameSave';
import { levelMissing, type MapPlace } from '@/model/game/places';
import { FIRST_STOP } from '@/ui/roving/types';
import { GameText } from '../kit/GameText';
import { SKIN, ui } from '../kit/skin';
import { skillName } from '../kit/tell';
import { Drawing } from '../stations/Drawing';
import { MAP_H } from './Land';
import { PLACE_ART, PLACE_BOX } from './placeArt';

type PinProps = {
  game: GameSave;
  place: MapPlace;
  /** The width of the map. */
  width: number;
  /** Whether the hero stands here: it is the place that he last entered. */
  isHere: boolean;
  onPress: () => void;
};

/** A place on the map. If the user can't do anything there yet, it shows the level they need. */
export function Pin({ game, place, width, isHere, onPress }: PinProps) {
  const missing = levelMissing(game, place);
  const needs = missing && `${skillName(missing.skill)} ${missing.level}`;
  return (
    <Pressable
      role="button"
      aria-label={`Go to ${place.name}${needs ? `, needs ${needs}` : ''}`}
      {...(isHere && FIRST_STOP)}
      onPress={onPress}
      style={[styles.pin, { left: place.x * width - WIDTH / 2, top: place.y * MAP_H - 30 }]}
    >
      <View style={needs ? styles.locked : undefined}>
        <Drawing of={PLACE_ART[place.id]} box={PLACE_BOX} width={60} />
      </View>
      <View style={[styles.sign, isHere && { borderColor: SKIN.title }]}>
        <GameText style={[ui.strong, styles.name]}>{place.name}</GameText>
        {needs && <GameText style={[styles.name, { color: SKIN.ink }]}>{`🔒 ${needs}`}</GameText>}
      </View>
    </Pressable>
  );
}

const WIDTH = 86;

const styles = StyleSheet.create({
  pin: { position: 'absolute', width: WIDTH, alignItems: 'center' },
  locked: { opacity: 0.55 },
  sign: {
    marginTop: -3,
    paddingHorizontal: 4,
    borderWidth: 1,
    borderRadius: 5,
    borderColor: 'transparent',
    backgroundColor: '#2A2219D9',
  },
  name: { fontSize: 9, lineHeight: 12, textAlign: 'center' },
});
