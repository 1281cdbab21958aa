import type { ReactNode } from 'react';
import {
  type GestureResponderEvent,
  Pressable,
  type StyleProp,
  type ViewStyle,
} from 'react-native';
import type { CardAccess } from './segmentViewProps';

type TapToWriteProps = {
  a11y: CardAccess;
  /** Said in place of the text, for what reads like a button. */
  label?: string;
  onTap(event: GestureResponderEvent): void;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
};

/** Held longer, a press lifts the note to drag it. */
const LONGEST_TAP_MS = 300;
const ignore = () => {};

/** Something of a note that is read and that a tap opens for typing. */
export function TapToWrite({ a11y, label, onTap, style, children }: TapToWriteProps) {
  return (
    <Pressable
      {...a11y}
      role={label ? 'button' : undefined}
      aria-label={label}
      style={style}
      onPress={onTap}
      delayLongPress={LONGEST_TAP_MS}
      onLongPress={ignore}
    >
      {children}
    </Pressable>
  );
}
