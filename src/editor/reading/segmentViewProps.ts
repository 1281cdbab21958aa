import type { ViewProps } from 'react-native';
import type { Block, Segment } from '@/model/records';

/** Opens the note for typing in a field, with the caret at an offset in visible characters. */
export type StartEdit = (focusKey?: string, offset?: number) => void;

/** What assistive technology can do with a note: put on everything in it that can be tapped. */
export type CardAccess = Pick<
  ViewProps,
  'accessibilityActions' | 'accessibilityHint' | 'onAccessibilityAction'
>;

/** What the card gives to the view of each of its segments. */
export type SegmentViewProps<S extends Segment = Segment> = {
  readonly block: Block;
  readonly seg: S;
  readonly editing: boolean;
  readonly startEdit: StartEdit;
  readonly a11y: CardAccess;
};
