import { Modal, StyleSheet, View } from 'react-native';
import type { ModalWindowProps } from './modalWindowProps';

/** A modal window: nothing behind it can be used until it is closed. */
export function ModalWindow({ label, whole = false, onLeave, children }: ModalWindowProps) {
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
