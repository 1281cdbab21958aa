import { router } from 'expo-router';
import type { ReactNode } from 'react';
import { Pressable } from 'react-native';
import { doneEditing } from '../edits/editSession';

export const showNoteMenu = (blockId: string) =>
  router.push({ pathname: '/note-menu', params: { blockId } });

type NoteMenuProps = {
  blockId: string;
  label?: string;
  /** What is done first: an open swipe row closes. */
  before?: () => void;
  children: ReactNode;
};

/** A button that shows everything that can be done with a note. */
export function NoteMenu({ blockId, label = 'This note', before, children }: NoteMenuProps) {
  return (
    <Pressable
      role="button"
      aria-label={label}
      accessibilityHint="Pin, repeat, share and more"
      hitSlop={4}
      style={{ borderRadius: 16 }}
      onPress={() => {
        before?.();
        doneEditing();
        showNoteMenu(blockId);
      }}
    >
      {children}
    </Pressable>
  );
}
