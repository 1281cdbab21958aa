import { useEffect, useState } from 'react';
import type { Millis } from '@/model/records';
import { after } from '@/platform/clock';
import { TickBurst } from '@/play/playful';
import { takeTurn } from '@/ui/timing/takeTurn';
import { LuckyBurst } from './LuckyBurst';

type OffTickProps = {
  /** The size of the box. */
  size: number;
  isLucky: boolean;
};

/** After this time, all of it has flown off. */
const GONE_MS: Millis = 800;

/** What flies off a box that was just ticked. The tick shows first, and nothing of this stays. */
export function OffTick({ size, isLucky }: OffTickProps) {
  const [flight, next] = useState<'waits' | 'flies' | 'gone'>('waits');
  useEffect(() => {
    if (flight === 'waits') return takeTurn(() => next('flies'));
    if (flight === 'flies') return after(GONE_MS, () => next('gone'));
  }, [flight]);
  return (
    flight === 'flies' && (
      <>
        {isLucky && <LuckyBurst />}
        <TickBurst size={size} />
      </>
    )
  );
}
