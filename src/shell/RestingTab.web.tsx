import { useIsFocused } from 'expo-router';
import type { ReactNode } from 'react';
import { useShownOnce } from '@/ui/useShownOnce';

/**
 * Tabs that were left stay behind the one in front. The browser keeps them as they stood, and neither
 * styles nor paints them until they come back.
 */
export function RestingTab({ children }: { children: ReactNode }) {
  const isInFront = useIsFocused();
  const wasSeen = useShownOnce();
  const contentVisibility = wasSeen && !isInFront ? 'hidden' : 'visible';
  return <div style={{ ...FILL, contentVisibility }}>{children}</div>;
}

const FILL = { display: 'flex', flexDirection: 'column', flex: 1, minHeight: 0 } as const;
