import { StyleSheet } from 'react-native';
import { KeyboardStickyView } from 'react-native-keyboard-controller';
import { KeyboardHolder } from '../field/KeyboardHolder';
import type { KeyboardEdgeProps } from './keyboardEdgeProps';

/** Moves with the keyboard, frame by frame. */
export function KeyboardEdge({ gap, children }: KeyboardEdgeProps) {
  return (
    <KeyboardStickyView
      style={styles.edge}
      offset={{ closed: -gap, opened: -gap }}
      pointerEvents="box-none"
    >
      {children}
      <KeyboardHolder />
    </KeyboardStickyView>
  );
}

const styles = StyleSheet.create({ edge: { position: 'absolute', left: 0, right: 0, bottom: 0 } });
