import { useIsFocused } from 'expo-router';
import { useState } from 'react';

/** False until the screen first comes to the front: a tab draws its heavy content only then. */
export function useShownOnce(): boolean {
  const focused = useIsFocused();
  const [shown, setShown] = useState(focused);
  if (focused && !shown) setShown(true);
  return shown || focused;
}
