import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg from 'react-native-svg';
import type { GameSkill } from '@/model/game/gameSave';
import type { AreaId } from '@/model/game/places';
import { Shapes } from '../art/Shapes';
import { BACKDROPS, LIGHTS } from './backdropArt';

type BackdropProps = { skill: GameSkill; area: AreaId };

/** Where the hero works. It stays dim, so that what is to be tapped stands out. */
export const Backdrop = memo(({ skill, area }: BackdropProps) => (
  <View aria-hidden style={styles.backdrop}>
    <Svg width="100%" height="100%" viewBox="0 -45 340 250" preserveAspectRatio="xMidYMax slice">
      <Shapes of={BACKDROPS[skill]} />
      <Shapes of={LIGHTS[area]} />
    </Svg>
  </View>
));

const styles = StyleSheet.create({
  backdrop: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
});
