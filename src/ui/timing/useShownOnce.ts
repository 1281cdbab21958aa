import { useIsFocused } from 'expo-router';
import { useState } from 'react';

/** Whether the screen has been in front. For a tab that renders its heavy content only then. */
export function useShownOnce(): boolean {
  const focused = useIsFocused();
  const [shown, setShown] = useState(focused);
  if (focused && !shown) setShown(true);
  return shown || focused;
}
