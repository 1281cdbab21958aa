import { useEffect, useRef, useState } from 'react';
import type { PlacePoint } from '@/model/plans/travelLegs';
import { openAppSettings } from '@/platform/links';
import { position } from '@/platform/position';

export type Locating = 'idle' | 'busy' | 'denied' | 'failed';

type Here = {
  /** The user's position, once they have asked for it. */
  readonly here: PlacePoint | null;
  readonly state: Locating;
  readonly locate: () => Promise<void>;
};

/** Where the user is, for as long as the view is shown. */
export function useHere(): Here {
  const [here, setHere] = useState<PlacePoint | null>(null);
  const [state, setState] = useState<Locating>('idle');
  const shown = useRef(false);
  useEffect(() => {
    shown.current = true;
    return () => {
      shown.current = false;
    };
  }, []);

  const locate = async () => {
    if (state === 'denied' && openAppSettings) {
      // The user may allow it there, and then asks again.
      setState('idle');
      return openAppSettings().catch(() => {});
    }
    setState('busy');
    const found = await findMe();
    if (!shown.current) return;
    if (typeof found === 'string') return setState(found);
    setHere(found);
    setState('idle');
  };
  return { here, state, locate };
}

async function findMe(): Promise<PlacePoint | 'denied' | 'failed'> {
  try {
    if (!(await position.allow())) return 'denied';
    const { latitude, longitude } = await position.here();
    return { name: 'Here', latitude, longitude };
  } catch {
    return 'failed';
  }
}
