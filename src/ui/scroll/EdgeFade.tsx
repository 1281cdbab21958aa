import { memo, useId } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Defs, LinearGradient, Rect, Stop } from 'react-native-svg';

type EdgeFadeProps = {
  color: string;
  edge?: 'top' | 'bottom';
  height?: number;
  /** The part of the height, next to the edge, that is opaque. */
  solid?: number;
};

/** A gradient over the edge of a list, into which the content fades when it scrolls away. */
export const EdgeFade = memo(function EdgeFade({
  color,
  edge = 'top',
  height = 28,
  solid = 0,
}: EdgeFadeProps) {
  const id = useId();
  return (
    <View style={[styles.fade, { [edge]: 0 }]} aria-hidden>
      <Svg width="100%" height={height}>
        <Defs>
          <LinearGradient id={id} x1="0" x2="0" {...DIRECTIONS[edge]}>
            <Stop offset={solid / height} stopColor={color} stopOpacity={1} />
            <Stop offset="1" stopColor={color} stopOpacity={0} />
          </LinearGradient>
        </Defs>
        <Rect width="100%" height={height} fill={`url(#${id})`} />
      </Svg>
    </View>
  );
});

const DIRECTIONS = { top: { y1: '0', y2: '1' }, bottom: { y1: '1', y2: '0' } };

const styles = StyleSheet.create({
  fade: { position: 'absolute', left: 0, right: 0, pointerEvents: 'none' },
});
