import { useLayoutEffect, useMemo, useRef } from 'react';
import type { CardAction } from '../actions/noteActions';
import type { CardAccess } from '../reading/segmentViewProps';

/**
 * What everything in a note that can be tapped says to assistive technology. It stays the same
 * object while the labels stay the same, so that typing re-renders no row that didn't change.
 */
export function useCardAccess(actions: readonly CardAction[], opens: boolean): CardAccess {
  const latest = useRef(actions);
  useLayoutEffect(() => {
    latest.current = actions;
  });

  const spoken = JSON.stringify(actions.map(({ name, label }) => ({ name, label })));
  return useMemo(
    () => ({
      accessibilityActions: JSON.parse(spoken),
      accessibilityHint: opens
        ? 'Opens the day this note is from.'
        : 'Edits this note. More actions are available.',
      onAccessibilityAction: ({ nativeEvent }) =>
        latest.current.find(({ name }) => name === nativeEvent.actionName)?.run(),
    }),
    [spoken, opens],
  );
}
