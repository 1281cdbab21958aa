import { StyleSheet, View } from 'react-native';
import Svg from 'react-native-svg';
import { wordFrame } from './art/wordFrame';
import { useDecorations } from './tricks/useDecorations';

/** Above the letters and before them. */
const ROOM = 50;

/** Keeps its place on the first letter while the squiggle hops and turns. */
export function PartyHat({ unit }: { unit: number }) {
  const wardrobe = useDecorations(true);
  return (
    <View style={[styles.over, { left: -ROOM * unit, top: -ROOM * unit }]}>
      <Svg {...wordFrame(unit, { left: -ROOM, wider: ROOM, room: ROOM })}>
        {wardrobe?.PARTY_HAT}
      </Svg>
    </View>
  );
}

const styles = StyleSheet.create({
  over: { position: 'absolute', pointerEvents: 'none' },
});
