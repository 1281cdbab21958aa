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
  return (
    <div
      data-resting={isInFront ? undefined : ''}
      style={{ ...FILL, ...(!isInFront && (wasSeen ? LEFT : AHEAD)) }}
    >
      {children}
    </div>
  );
}

const LEFT = { contentVisibility: 'hidden' } as const;
/** Drawn before anybody was there, it is styled and laid out, but nobody shall find it. */
const AHEAD = { visibility: 'hidden' } as const;

const FILL = { display: 'flex', flexDirection: 'column', flex: 1, minHeight: 0 } as const;
