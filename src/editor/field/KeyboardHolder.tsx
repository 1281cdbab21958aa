import { type ComponentRef, createRef } from 'react';
import { StyleSheet, TextInput } from 'react-native';
import { after } from '@/platform/clock';
import { useUI } from '@/state/useUI';
import { inputRegistry } from './inputRegistry';

const holder = createRef<ComponentRef<typeof TextInput>>();

/** The requested field normally mounts long before this. */
const LONGEST_HOLD_MS = 300;

/**
 * A phone's keyboard closes with the field that has it, and what is typed meanwhile is lost. So
 * before that field unmounts, the keyboard goes to the one that was requested. While that is still
 * being rendered, this invisible field holds it.
 */
export function KeyboardHolder() {
  return (
    <TextInput
      ref={holder}
      aria-hidden
      multiline
      caretHidden
      disableFullscreenUI
      style={styles.unseen}
      onFocus={() => after(LONGEST_HOLD_MS, () => holder.current?.blur())}
    />
  );
}

/** Called by a field that has the keyboard, right before it unmounts. */
export function passKeyboardOn(): void {
  const { pendingFocus } = useUI.getState();
  if (pendingFocus) (inputRegistry.get(pendingFocus.key) ?? holder.current)?.focus();
}

const styles = StyleSheet.create({
  unseen: { position: 'absolute', bottom: 0, width: 1, height: 1, padding: 0, opacity: 0 },
});
