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

type TapToWriteProps = {
  /** Left out for a part of something that assistive technology reads as a whole. */
  a11y?: CardAccess;
  role?: Role;
  /** Said in place of the text. */
  label?: string;
  onTap(event: GestureResponderEvent): void;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
};

/** Held longer, a press lifts the note to drag it. */
const LONGEST_TAP_MS = 300;
const ignore = () => {};

/** In the browser the Tab key reaches a note through its menu, not through each of its lines. */
const STOPS_AT_TEXT = Platform.OS !== 'web';

/** The browser's headings have levels, and the first is that of the day or page. */
const BELOW_THE_DAY = { 'aria-level': 2 };

/** Something of a note that is read and that a tap opens for typing. */
export function TapToWrite({ a11y, role, label, onTap, style, children }: TapToWriteProps) {
  return (
    <Pressable
      {...a11y}
      accessible={a11y !== undefined}
      tabIndex={a11y !== undefined && (role === 'button' || STOPS_AT_TEXT) ? 0 : -1}
      role={role}
      {...(role === 'heading' && BELOW_THE_DAY)}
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
