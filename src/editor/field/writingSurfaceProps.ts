import type { ComponentRef, Ref } from 'react';
import type { View, ViewProps } from 'react-native';

/**
 * A part of the screen that belongs to writing: the open note, and the bars that help. Pressing a
 * button in it leaves the keyboard where it is.
 */
export type WritingSurfaceProps = ViewProps & {
  ref?: Ref<ComponentRef<typeof View>>;
  /** False for a note that is only read. */
  active?: boolean;
  /** The note it shows. In the browser photos can be dropped on it. */
  noteId?: string;
};
