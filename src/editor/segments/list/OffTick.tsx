import { TickBurst } from '@/play/playful';
import { LuckyBurst } from './LuckyBurst';

type OffTickProps = {
  /** Of the box. */
  size: number;
  isLucky: boolean;
};

/** What flies off a box that was just ticked. */
export const OffTick = ({ size, isLucky }: OffTickProps) => (
  <>
    {isLucky && <LuckyBurst />}
    <TickBurst size={size} />
  </>
);
