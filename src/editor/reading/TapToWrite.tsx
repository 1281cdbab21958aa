import type { ReactNode } from 'react';
import {
  type GestureResponderEvent,
  Platform,
  Pressable,
  type Role,
  type StyleProp,
  type ViewStyle,
} from 'react-native';
import type { CardAccess } from './segmentViewProps';

export type TapToWriteProps = {
  /** Left out for a part of something that assistive technology reads as a whole. */
  a11y?: CardAccess;
  role?: Role;
  /** The level of a heading. Days and pages have 1. */
  level?: 2 | 3 | 4;
  /** What a screen reader says in place of the text. In a browser this needs a role. */
  label?: string;
  onTap(event: GestureResponderEvent): void;
  /** Called by a long press, for parts that do something else when tapped. */
  onHold?: () => void;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
};

/** Held longer, a press lifts the note to drag it. */
const LONGEST_TAP_MS = 300;
const ignore = () => {};

/** In the browser the Tab key reaches a note through its menu, not through each of its lines. */
export const STOPS_AT_TEXT = Platform.OS !== 'web';

/** A part of a note that a tap opens for typing. */
export function TapToWrite({ a11y, role, level = 2, label, ...rest }: TapToWriteProps) {
  const { onTap, onHold = ignore, style, children } = rest;
  // Only the browser's headings have levels.
  const depth = role === 'heading' && { 'aria-level': level };
  return (
    <Pressable
      {...a11y}
      accessible={a11y !== undefined}
      tabIndex={a11y !== undefined && (role === 'button' || STOPS_AT_TEXT) ? 0 : -1}
      role={role}
      {...depth}
      aria-label={role || STOPS_AT_TEXT ? label : undefined}
      style={style}
      onPress={onTap}
      delayLongPress={LONGEST_TAP_MS}
      onLongPress={onHold}
    >
      {children}
    </Pressable>
  );
}
