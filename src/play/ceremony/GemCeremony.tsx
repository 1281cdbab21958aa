import { useEffect, useState } from 'react';
import { whenNotWriting } from '@/state/whenNotWriting';
import { Celebrations } from '../effects/Celebrations';
import { useEffects } from '../effects/effects';
import { Ceremony } from './Ceremony';

/** Celebrates a gem that was just won, once nobody writes. */
export function GemCeremony() {
  const gem = useEffects(({ gemCeremony }) => gemCeremony);
  const [shown, show] = useState(gem);
  useEffect(() => whenNotWriting(() => show(gem)), [gem]);
  // It lies above everything, and so must what flies then.
  if (!gem || shown !== gem) return <Celebrations />;
  return (
    <Ceremony key={gem} gem={gem} onClose={() => useEffects.setState({ gemCeremony: null })} />
  );
}
