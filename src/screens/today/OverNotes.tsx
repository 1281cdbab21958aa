import { Screensaver } from '@/play/playful';
import { PullTick } from './PullTick';
import { WindDownDim } from './WindDownDim';

/** The layers over all of Today, from the lowest up. None of them takes touches. */
export const OverNotes = () => (
  <>
    <Screensaver />
    <WindDownDim />
    <PullTick />
  </>
);
