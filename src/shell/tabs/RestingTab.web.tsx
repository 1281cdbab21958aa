import { useShownOnce } from '@/ui/timing/useShownOnce';
import type { RestingTabProps } from './restingTabProps';
import { useFrontTab } from './useFrontTab';
import './restingScreens.css';

/**
 * Keeps a tab rendered behind the one in front. `content-visibility` lets the browser skip its styles, layout and
 * painting until the user returns.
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
/** For a tab rendered before it is first opened: the browser calculates its styles and layout, but doesn't show it. */
const AHEAD = { visibility: 'hidden' } as const;

const FILL = { display: 'flex', flexDirection: 'column', flex: 1, minHeight: 0 } as const;
