import { StyleSheet, View } from 'react-native';
import { progressOf } from '@/model/game/gainXp';
import type { GameSave, GameSkill } from '@/model/game/gameSave';
import { GameText } from '../kit/GameText';
import { SKIN, SUNK, ui } from '../kit/skin';
import { skillName } from '../kit/tell';

/** The progress to the next level of a skill. */
export function XpBar({ game, skill }: { game: GameSave; skill: GameSkill }) {
  const { level, into, span } = progressOf(game.xp[skill]);
  const share = span === 0 ? 100 : Math.round((100 * into) / span);
  const rest = span === 0 ? 'maxed' : `${into} of ${span} XP to the next`;
  return (
    <View
      accessible
      role="img"
      aria-label={`${skillName(skill)} level ${level}, ${rest}`}
      style={styles.row}
    >
      <View style={styles.track}>
        <View style={[styles.gained, { width: `${share}%` }]} />
      </View>
      <GameText style={ui.dim}>{span === 0 ? 'MAX' : `${into}/${span} XP`}</GameText>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  track: { flex: 1, height: 12, borderRadius: 6, backgroundColor: SKIN.on, ...SUNK },
  gained: { height: '100%', borderRadius: 4, backgroundColor: SKIN.title },
});
