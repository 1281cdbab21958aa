import { StyleSheet, View } from 'react-native';
import Svg from 'react-native-svg';
import { wordFrame } from './art/wordFrame';
import { useDecorations } from './tricks/useDecorations';

/** The space for the hat above and before the letters. */
const ROOM = 50;

/** A hat on the first letter. Not a part of the squiggle, so that it stays in place while that moves. */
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
