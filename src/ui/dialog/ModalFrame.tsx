import { Modal, StyleSheet, View } from 'react-native';
import type { ModalFrameProps } from './modalFrameProps';

/** Holds an alert dialog in the middle of the screen, out of reach of everything behind it. */
export function ModalFrame({ label, onLeave, children }: ModalFrameProps) {
  return (
    <Modal
      transparent
      animationType="fade"
      statusBarTranslucent
      navigationBarTranslucent
      onRequestClose={onLeave}
    >
      <View role="alertdialog" aria-label={label} aria-modal style={styles.behind}>
        {children}
      </View>
    </Modal>
  );
}

const styles = StyleSheet.create({
  behind: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    padding: 24,
    backgroundColor: 'rgba(0, 0, 0, 0.45)',
  },
});
