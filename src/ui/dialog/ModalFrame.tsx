import { Modal, StyleSheet, View } from 'react-native';
import type { ModalFrameProps } from './modalFrameProps';

/** Holds what has to be answered or closed, with everything behind it out of reach. */
export function ModalFrame({ label, whole = false, onLeave, children }: ModalFrameProps) {
  return (
    <Modal
      transparent={!whole}
      animationType="fade"
      statusBarTranslucent
      navigationBarTranslucent
      onRequestClose={onLeave}
    >
      <View
        role={whole ? 'dialog' : 'alertdialog'}
        aria-label={label}
        aria-modal
        style={whole ? styles.whole : styles.behind}
      >
        {children}
      </View>
    </Modal>
  );
}

const styles = StyleSheet.create({
  whole: { flex: 1, backgroundColor: 'black' },
  behind: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    padding: 24,
    backgroundColor: 'rgba(0, 0, 0, 0.45)',
  },
});
