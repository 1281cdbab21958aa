import { useShownOnce } from '@/ui/timing/useShownOnce';
import type { RestingTabProps } from './restingTabProps';
import { useFrontTab } from './useFrontTab';
import './restingScreens.css';

/**
 * Tabs that were left stay behind the one in front. The browser keeps them as they stood, and neither
 * styles nor paints them until they come back.
 */
export function RestingTab({ group, children }: RestingTabProps) {
  const isInFront = useFrontTab() === group;
  const wasSeen = useShownOnce();
  const contentVisibility = wasSeen && !isInFront ? 'hidden' : 'visible';
  return <div style={{ ...FILL, contentVisibility }}>{children}</div>;
}

const FILL = { display: 'flex', flexDirection: 'column', flex: 1, minHeight: 0 } as const;
