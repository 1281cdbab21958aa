import { useEffect, useState } from 'react';
import { whenNotWriting } from '@/state/whenNotWriting';
import { Celebrations } from '../effects/Celebrations';
import { useEffects } from '../effects/effects';
import { Ceremony } from './Ceremony';

/** Celebrates a newly won gem, as soon as the user isn't writing. */
export function GemCeremony() {
  const gem = useEffects(({ gemCeremony }) => gemCeremony);
  const [shown, show] = useState(gem);
  useEffect(() => whenNotWriting(() => show(gem)), [gem]);
  // `Ceremony` is a modal above everything, so it renders `Celebrations` itself.
  if (!gem || shown !== gem) return <Celebrations />;
  return (
    <Ceremony key={gem} gem={gem} onClose={() => useEffects.setState({ gemCeremony: null })} />
  );
}
