import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg from 'react-native-svg';
import type { GameSkill } from '@/model/game/gameSave';
import type { AreaId } from '@/model/game/places';
import { Shapes } from '../art/Shapes';
import { SCENE_H } from '../kit/skin';
import { BACKDROP_W, BACKDROPS, LIGHTS } from './backdropArt';

type BackdropProps = { skill: GameSkill; area: AreaId };

/**
 * The background of a scene, in dim colours, so that what the user can tap stands out. A wide scene shows more of the
 * drawing. If the drawing were scaled up instead, it would be cropped to bare ground.
 */
export const Backdrop = memo(({ skill, area }: BackdropProps) => (
  <View aria-hidden style={styles.backdrop}>
    <Svg
      width={BACKDROP_W}
      height={SCENE_H}
      viewBox={`0 ${205 - SCENE_H} ${BACKDROP_W} ${SCENE_H}`}
    >
      <Shapes of={BACKDROPS[skill]} />
      <Shapes of={LIGHTS[area]} />
    </Svg>
  </View>
));

const styles = StyleSheet.create({
  backdrop: { position: 'absolute', left: 0, bottom: 0, pointerEvents: 'none' },
});
